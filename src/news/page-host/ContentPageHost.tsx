/**
 * The page behind the newer content screens: news, posts, channels, static pages, web-component plugins and the
 * pages about the app. It finds the screen for its address, and lets it speak to the navigation.
 */
import type { ReactNode } from "react";
import type { Channel, Installation, MenuNode, Post } from "../../core/api/records";
import { App } from "../../core/config/App";
import { navigationMgr } from "../../core/page/navigationMgr";
import { NavigationCancelError, type NavigationData, type Page } from "../../core/page/Page";
import { authMgr } from "../../core/session/authMgr";
import { cacheAll, cacheMenuItem, selectorMenuItemById } from "../../core/state/menuSlice";
import { store } from "../../core/state/store";
import { AccessibilityHelper } from "../../ui-kit/focus/AccessibilityHelper";
import { BasePage } from "../../ui-kit/page/BasePage";
import { PageContext, type PageContextValue, type RefreshablePage } from "../post-link/PageContext";
import { type OpenedRoute, openRoute } from "./contentRoutes";
import { matchPath, RoutePattern } from "./matchPath";
import { RouteContext } from "./RouteContext";
import "./content-page.css";

/** Classes by which the navigation moves overlays. */
const overlayClasses = ["overlay", "show-overlay", "after-show-overlay"];
/**
 * Matches addresses of posts only, so showsSamePost is false for channels, static pages and the
 * rest.
 */
const post = `/content/news/:type(${RoutePattern.POST_TYPE})/:id(${RoutePattern.OBJECT_ID})`;

/**
 * The route found in beforeShow is what render draws. The screen gets this page's functions
 * through PageContext and uses them to change its title, classes and attributes without knowing
 * the host.
 */
export class ContentPageHost extends BasePage {
  title = "";
  header: HTMLElement | null = null;
  menuItemID?: string;
  menuItemData?: Partial<MenuNode>;
  channelID?: string;
  channelData?: Partial<Channel>;
  installationID?: string;
  installationData?: Partial<Installation>;
  post?: Partial<Post>;
  /**
   * The object stays the same for the life of the page, and only its current value changes, so it
   * can be handed out in each context.
   */
  readonly refreshRef: { current: RefreshablePage | null } = { current: null };
  /**
   * Unset until beforeShow has found it; render draws nothing before that.
   */
  #route?: OpenedRoute;

  constructor(
    public url: string,
    public routingData: NavigationData = {},
  ) {
    super("page", true);
    const { menuItemID } = routingData;
    if (typeof menuItemID === "string") this.menuItemID = menuItemID;
  }

  /** Large screens: another part of the post that is shown already, such as its comments, needs no new page. */
  static open(url: string, data: NavigationData): ContentPageHost {
    const shown = navigationMgr()?.page;
    // On mobile, or when another post or another kind of page is shown, a new host is made.
    // Otherwise the caller gets back the very page that is on screen, with its address and data
    // replaced.
    if (App.isMobile || !(shown instanceof ContentPageHost) || !shown.showsSamePost(url)) {
      return new ContentPageHost(url, data);
    }
    shown.url = url;
    shown.routingData = data;
    return shown;
  }

  showsSamePost(url: string): boolean {
    const id = matchPath(post, url)?.id;
    // Without the check for undefined, two addresses that are both no posts would count as the
    // same post.
    return id !== undefined && id === matchPath(post, this.url)?.id;
  }

  /** Names the overlay for screen readers. */
  get headerTitle(): string {
    return this.title;
  }

  async beforeShow(data: NavigationData): Promise<void> {
    // Comes first, so that a cancelled navigation neither creates a header nor loads anything.
    this.checkIfPageIsAlreadyOpenedOnTop(data);
    this.header ??= createHeader();
    // Route and menu item are loaded side by side. A menu item that fails is passed over, but a
    // rejection by openRoute rejects beforeShow too.
    const [route] = await Promise.all([openRoute(this.url), this.withMenuItem(this.updateIsOverlay)]);
    this.#route = route;
  }

  private checkIfPageIsAlreadyOpenedOnTop({ url }: NavigationData): void {
    if (!App.isMobile || !url) return;
    const top = navigationMgr()?.getPage() as { url?: unknown } | null | undefined;
    // The address may be a single string or a list of them; wrapping and flattening turns both
    // into a list.
    if ([top?.url].flat().includes(url)) {
      throw new NavigationCancelError("Stop navigation as it's already fulfilled!");
    }
  }

  /** An item that cannot be loaded is passed over: its screen tells the user. */
  private async withMenuItem(callback: () => void): Promise<void> {
    const id = this.menuItemID;
    if (id) {
      const held = authMgr.getMenuItem(id);
      // getIsOverlay looks in the store, so an item that the session holds has to be put there
      // before the callback runs.
      if (held) store.dispatch(cacheAll([held]));
      else if (!selectorMenuItemById(store.getState(), id)) {
        try {
          await store.dispatch(cacheMenuItem(id));
        } catch {
          // Leaves without the callback, so isOverlay keeps the value it had.
          return;
        }
      }
    }
    // Also reached without a menu item id, because forced and search overlays do not depend on
    // one.
    callback();
  }

  /**
   * An arrow function, as it is passed on as a bare callback and would otherwise lose its this.
   */
  private updateIsOverlay = (): void => {
    this.isOverlay = this.getIsOverlay();
    // Writes the classes anew so that the open mode fits the new isOverlay; without a widget this
    // does nothing.
    this.setClassName([]);
  };

  private getIsOverlay(): boolean {
    if (!App.isMobile) return false;
    if (this.routingData.forceOverlay === true || navigationMgr()?.hasSearchOverlay()) return true;
    const menuItem = this.menuItemID && selectorMenuItemById(store.getState(), this.menuItemID);
    if (!menuItem) return false;
    // An item without a parent is no overlay, nor is one directly below the current branch. If the
    // branch has id A, parent A gives false and parent B gives true.
    return Boolean(menuItem.parentID) && menuItem.parentID !== authMgr.getBranch(true)?.id;
  }

  render(): ReactNode {
    if (!this.#route) return null;
    const { path, params, Screen } = this.#route;
    return (
      <PageContext value={this.#context()}>
        <RouteContext value={{ path, params }}>
          <Screen />
        </RouteContext>
      </PageContext>
    );
  }

  /**
   * The object is built anew for each render, but the functions in it are fields and stay the
   * same, so effects in a screen can depend on them.
   */
  #context(): PageContextValue {
    return {
      header: this.header,
      locationSearch: this.routingData.search,
      hash: this.routingData.hash,
      isOverlay: this.isOverlay,
      isMainPage: this.isMainPage(),
      setTitle: this.setTitle,
      setClassName: this.setClassName,
      setAttribute: this.setAttribute,
      setPageProperty: this.setPageProperty,
      updatePageIdentifierInfo: this.updatePageIdentifierInfo,
      refreshRef: this.refreshRef,
      ...(App.isMobile && { pushHistoryEntry: this.pushHistoryEntry }),
    };
  }

  private pushHistoryEntry = async (path: string): Promise<void> => {
    // Routes match paths only, so everything from the first ? or # on is cut: /a/b?x=1#c becomes
    // /a/b.
    this.#route = await openRoute(path.replace(/[?#].*/, ""));
    // Without a widget there is nothing to draw into, and the new route waits for the next render.
    if (this.widget) await this.initUI();
  };

  private setTitle = (title: string): void => {
    this.title = title;
    this.widget?.setAttribute("aria-label", title);
    navigationMgr()?.updateTitle(this);
  };

  private setClassName = (classes: string[]): void => {
    if (!this.widget) return;
    const { classList } = this.widget;
    // The assignment below replaces all classes, so those that move the overlay must be carried
    // over. Other classes from an earlier call are dropped unless they are passed again.
    const kept = overlayClasses.filter((name) => classList.contains(name));
    const openMode = this.isOverlay ? [this.overlayOpenMode] : [];
    this.widget.className = ["page", ...kept, ...openMode, ...classes].join(" ");
  };

  private setAttribute = (name: string, value?: string | number): void => {
    // Zero is a real value and is written as "0", while undefined or an empty string removes the
    // attribute.
    if (value || value === 0) this.widget?.setAttribute(name, String(value));
    else this.widget?.removeAttribute(name);
  };

  private setPageProperty = <Name extends keyof Page>(name: Name, value: Page[Name]): void => {
    (this as Page)[name] = value;
  };

  /** The document tells about the page on top only, and learns of that one when it is shown. */
  private updatePageIdentifierInfo = (): void => {
    const navigation = navigationMgr();
    if (navigation?.history.at(-1) === this) navigation.showPageIdentifierToDocRootEl(this);
  };

  isMainPage(): boolean {
    const home = authMgr.getHomeMenuItem()?.id;
    // Without the first check, a missing home item and a page without a menu item would be equal,
    // both being undefined.
    return Boolean(home) && home === this.menuItemID;
  }

  refresh(): unknown {
    // Does nothing while no screen has put its refresh into the ref.
    return this.refreshRef.current?.refresh();
  }

  setFocus(): void {
    if (this.elementToFocus) this.elementToFocus.focus();
    else if (App.isIOS) AccessibilityHelper.focusHeader(this.widget);
    else this.widget?.focus();
  }

  override dispose(): void {
    super.dispose();
    this.header?.remove();
    // Lets a later beforeShow create a new header, as its ??= would otherwise keep the removed
    // one.
    this.header = null;
  }
}

function createHeader(): HTMLElement {
  const header = document.createElement("div");
  header.className = "page-header-wrapper";
  return header;
}
