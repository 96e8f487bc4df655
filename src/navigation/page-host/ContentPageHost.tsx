/**
 * The page behind the newer content screens: news, posts, channels, static pages, web-component plugins and the
 * pages about the app. It finds the screen for its address, and lets it speak to the navigation.
 */
import type { ComponentType, ReactNode } from "react";
import type { Channel, Installation, MenuNode, Post } from "../../core/api/records";
import { App } from "../../core/config/App";
import { findMenuItem } from "../../core/menu/findMenuItem";
import { navigationMgr } from "../../core/page/navigationMgr";
import { NavigationCancelError, type NavigationData } from "../../core/page/Page";
import { authMgr } from "../../core/session/authMgr";
import { AccessibilityHelper } from "../../ui-kit/focus/AccessibilityHelper";
import { BasePage } from "../frame/BasePage";
import { isInFolder } from "../menu/isInFolder";
import { findRoute, type FoundRoute, loadNextScreen } from "./contentRoutes";
import { createPageHeader, describablePage } from "./describablePage";
import { matchPath, RoutePattern } from "./matchPath";
import { PageContext, type PageContextValue, type RefreshablePage } from "./PageContext";
import { RouteContext } from "./RouteContext";
import "./content-page.css";

/** Channels that are opened from a feed, else from the menu, whose links end in "/page". */
const channelAboveFeed = new RegExp(`^/content/news/(${RoutePattern.CHANNEL_PAGE_MODE})/(?!.*/page$)`, "i");
/**
 * Matching stops at the id, so an address that goes on with "/comments" still counts as that
 * post's.
 */
const post = `/content/news/:type(${RoutePattern.POST_TYPE})/:id(${RoutePattern.OBJECT_ID})`;

/**
 * An instance goes through `beforeShow`, which loads the screen and settles the overlay flag, then
 * `show` and `render`. The address can change during its life, through `open` or
 * `#pushHistoryEntry`, so the route is a field that is replaced and not a constant of the
 * instance.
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
  protected override staysOpenBelow = ["bookmarks", "editor"];
  /**
   * Filled by the screen through the context; null until one registers, so every call through it
   * is optional.
   */
  readonly refreshRef: { current: RefreshablePage | null } = { current: null };
  readonly #description = describablePage(this);
  #route: FoundRoute;
  #Screen?: ComponentType;

  constructor(
    public url: string,
    public routingData: NavigationData = {},
  ) {
    super("page", true);
    this.#route = findRoute(url);
    const { menuItemID } = routingData;
    if (typeof menuItemID === "string") this.menuItemID = menuItemID;
  }

  /** A post that is open already needs no second page, whichever part of it is asked for, such as its comments. */
  static open(url: string, data: NavigationData): ContentPageHost {
    const navigation = navigationMgr();
    const { history = [], page } = navigation ?? {};
    // Phones look through the whole history, latest first; wide windows consider only the current
    // page.
    const shown = (App.isMobile ? history : [page])
      .filter((open) => open instanceof ContentPageHost)
      .findLast((open) => open.#showsSamePost(url) && !navigation?.isClosing(open));
    if (!shown) return new ContentPageHost(url, data);
    // The open host takes over the new address, data and route but is not drawn here. Asked for a
    // post's "/comments" while the post is open, the caller gets the same instance back with the
    // longer address.
    shown.url = url;
    shown.routingData = data;
    shown.#route = findRoute(url);
    return shown;
  }

  #showsSamePost(url: string): boolean {
    const id = matchPath(post, url)?.id;
    // Without the check for undefined, two addresses that are no posts would count as the same
    // one. The type is not compared, so "article" and "post" with one id are equal.
    return id !== undefined && id === matchPath(post, this.url)?.id;
  }

  /** Names the overlay for screen readers. */
  get headerTitle(): string {
    return this.title;
  }

  async beforeShow(data: NavigationData): Promise<void> {
    // Comes first, so that a cancelled opening creates no header and fetches nothing.
    this.#stopIfOnTop(data);
    this.header ??= createPageHeader();
    this.#route.prefetch?.(this.#route.params);
    // The prefetch above is not awaited and runs alongside these two. If either fails, the screen
    // and the overlay flag keep their former values.
    const [Screen, menuItem] = await Promise.all([
      this.#route.load(),
      this.menuItemID ? findMenuItem(this.menuItemID) : undefined,
    ]);
    this.#Screen = Screen;
    this.isOverlay = this.#opensAsOverlay(menuItem);
  }

  /** Phones: whoever asks for the page on top has it already. */
  #stopIfOnTop({ url }: NavigationData): void {
    const navigation = navigationMgr();
    const top = navigation?.getPage();
    // A host that `open` has reused may itself be on top and already carry the new address;
    // without `top === this` it would cancel its own opening.
    if (!App.isMobile || !url || !top || top === this || navigation?.isClosing(top)) return;
    // A page may have one address or a list of them; `flat` makes both a list.
    if ([top.url].flat().includes(url as string)) {
      top.callAgain?.();
      throw new NavigationCancelError("Stop navigation as it's already fulfilled!");
    }
  }

  callAgain(): void {
    this.#route.prefetch?.(this.#route.params);
    this.refreshRef.current?.callAgain?.();
  }

  #opensAsOverlay(menuItem?: MenuNode): boolean {
    if (!App.isMobile) return false;
    if (this.routingData.forceOverlay === true || navigationMgr()?.hasSearchOverlay()) return true;
    // "/content/news/archive/" with an id and "/posts/0" matches and opens above; with "/page" at
    // its end the lookahead refuses it, and the menu entry decides.
    return channelAboveFeed.test(this.url) || isInFolder(menuItem);
  }

  override async show(data?: NavigationData): Promise<void> {
    // Has to be read before `super.show`, to tell a first showing from a repeated one. Only a
    // screen that was open already is told that it was called again.
    const isOpen = this.widget !== null;
    await super.show(data);
    if (!isOpen) return;
    if (this.isOverlay) this.uncover();
    this.refreshRef.current?.callAgain?.();
  }

  render(): ReactNode {
    const Screen = this.#Screen;
    return (
      <PageContext value={this.#context()}>
        <RouteContext value={this.#route}>{Screen && <Screen />}</RouteContext>
      </PageContext>
    );
  }

  #context(): PageContextValue {
    // Built anew for each render, so data and route replaced in the meantime reach the screen with
    // the next one.
    return {
      header: this.header,
      locationSearch: this.routingData.search,
      hash: this.routingData.hash,
      isOverlay: this.isOverlay,
      isMainPage: this.isMainPage(),
      setTitle: this.#setTitle,
      ...this.#description,
      refreshRef: this.refreshRef,
      ...(App.isMobile && { pushHistoryEntry: this.#pushHistoryEntry }),
    };
  }

  /** Stays within the user's gesture, as phones open the keyboard for nothing else. */
  #pushHistoryEntry = (path: string): void => {
    // Query and hash must go, since a pattern's last segment has to end at a slash or at the end
    // of the path.
    const route = findRoute(path.replace(/[?#].*/, ""));
    // Routes that share a load function share a screen, which can then be drawn at once; awaiting
    // the import would leave the gesture.
    if (route.load === this.#route.load) this.#showRoute(route, this.#Screen);
    else route.load().then((Screen) => this.#showRoute(route, Screen), reportError);
  };

  /**
   * Route and screen change together, so that a render never gives one screen the parameters of
   * another. Without a widget both are kept but nothing is drawn.
   */
  #showRoute(route: FoundRoute, Screen?: ComponentType): void {
    this.#route = route;
    this.#Screen = Screen;
    if (this.widget) this.initUI().catch(reportError);
  }

  /**
   * An arrow function, because the context hands it out detached from the page. The title is
   * stored first, as the navigation manager receives the page itself.
   */
  #setTitle = (title: string): void => {
    this.title = title;
    this.widget?.setAttribute("aria-label", title);
    navigationMgr()?.updateTitle(this);
  };

  afterShow(): void {
    // Fetches the next screen's code 2.5 seconds later. A failure is dropped, because nothing on
    // display depends on it.
    setTimeout(() => loadNextScreen().catch(() => undefined), 2500);
  }

  isMainPage(): boolean {
    const home = authMgr.getHomeMenuItem()?.id;
    // With no home entry and no menu entry here, comparing alone would find undefined equal to
    // undefined and report a main page.
    return Boolean(home) && home === this.menuItemID;
  }

  refresh(): unknown {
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
    // Lets a later `beforeShow` create a new header, which it does only when the field is empty.
    this.header = null;
  }
}
