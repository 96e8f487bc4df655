/** Shows one folder of the menu: its picture, its description and its entries, each of which leads on. */
import { api } from "../../core/api/api";
import type { Id, MenuNode } from "../../core/api/records";
import type { ServerCall } from "../../core/api/serverCall";
import { App } from "../../core/config/App";
import { i18n } from "../../core/i18n/i18n";
import { navigationMgr } from "../../core/page/navigationMgr";
import type { CloseOptions, NavigationData, Page } from "../../core/page/Page";
import { razo } from "../../core/razo";
import { authMgr } from "../../core/session/authMgr";
import { getHomeLink } from "../../core/session/homeLink";
import { type UnreadChange, UnreadMgr } from "../../core/state/UnreadMgr";
import { ErrorBlankSlate } from "../../ui-kit/blank-slate/ErrorBlankSlate";
import { renderInto, unmountSafely } from "../../ui-kit/dom/renderToFragment";
import { defaultOnError } from "../../ui-kit/errors/defaultOnError";
import { toErrorRecord } from "../../ui-kit/errors/errorText";
import { AccessibilityHelper } from "../../ui-kit/focus/AccessibilityHelper";
import { Header } from "../../ui-kit/header/Header";
import { getPublicLoginHint } from "../../ui-kit/links/publicLogin";
import { Spinner } from "../../ui-kit/spinner/Spinner";
import { openMenuLink } from "../menu/openMenuLink";
import { createFolderList } from "./createFolderList";
import { headerButtons } from "./headerButtons";
import "./menu-folder.css";

/** Folders as they were last loaded, and what they told of those below them: a page starts with that. */
const knownFolders = new Map<Id, MenuNode>();
authMgr.on("menuChanged", () => knownFolders.clear());

export class MenuFolderPage implements Page {
  readonly id = "menuPage";
  menuItemID?: Id;
  menuItemData?: MenuNode;
  isOverlay = false;
  title = "";
  headerTitle = "";

  widget: HTMLElement | null = null;
  content: HTMLElement | null = null;
  scroller: HTMLElement | null = null;
  header: HTMLElement | null = null;
  _onClose?: Page["_onClose"];

  #header?: Header;
  #call?: ServerCall<MenuNode>;

  show(data: NavigationData = {}): unknown {
    const { menuItemID, forceOverlay } = data;
    if (typeof menuItemID !== "string" || !menuItemID) {
      return setTimeout(() => navigationMgr()?.goTo(getHomeLink()), 10);
    }
    const held = authMgr.getMenuItem(menuItemID);
    const isComplete = hasEntries(held);
    const node = isComplete ? held : (knownFolders.get(menuItemID) ?? held);
    this.menuItemID = menuItemID;
    this.menuItemData = node;
    if (App.isMobile) {
      const isTopLevel = held && !held.parent;
      this.isOverlay = !isTopLevel || Boolean(forceOverlay || navigationMgr()?.hasSearchOverlay());
    }
    if (this.isOverlay) this._onClose = this.#close;

    this.widget ??= this.#createElements();
    if (!this.header) this.refreshHeader();
    if (node) this.#draw(node);
    if (!isComplete) void this.#load();
    return navigationMgr()?.show(this);
  }

  #close = (event?: Event | null, options?: CloseOptions): void => {
    if (App.isIOS && !App.isNative) event?.stopPropagation();
    navigationMgr()?.hideOverlay(this, options);
  };

  #createElements(): HTMLElement {
    const widget = document.createElement("div");
    widget.classList.add("page", "menuPage", `menupage-${this.menuItemID}`);
    if (this.isOverlay) widget.classList.add(App.isIOS ? "slide-right" : "slide-bottom");
    this.scroller = document.createElement("div");
    this.scroller.className = "scroller";
    this.scroller.addEventListener("click", openMenuLink);
    this.content = document.createElement("div");
    this.content.className = "page-content scrolling";
    this.content.append(this.scroller);
    widget.append(this.content);
    UnreadMgr.on("hasUnreadsChanged", this.#onUnreadChange);
    return widget;
  }

  /** The first report after the app's start is no change. */
  #onUnreadChange = ({ oldValue }: UnreadChange): void => {
    if (oldValue) void this.#load();
  };

  refresh(): Promise<void> {
    this.#fill();
    return this.#load();
  }

  refreshOnPull(): Promise<void> {
    return this.#load();
  }

  /** Loads the folder with its entries. What is on screen stays until the new ones are there. */
  async #load(): Promise<void> {
    api.abortCall(this.#call);
    const call = api.getMenuItem(this.menuItemID ?? "");
    this.#call = call;
    const place = this.scroller?.querySelector(".item") ? undefined : this.scroller;
    const spinner = place && new Spinner({ parent: place });
    try {
      this.#receive(await call);
    } catch (error) {
      this.#showFailure(error);
    }
    spinner?.hide();
    if (this.#call === call) this.#call = undefined;
  }

  #receive(node?: MenuNode): void {
    if (!hasEntries(node)) {
      this.#fill();
      this.#showFailure({});
      return;
    }
    this.menuItemData = node;
    for (const child of node.children.data) {
      if (!knownFolders.has(child.id)) knownFolders.set(child.id, child);
    }
    knownFolders.set(node.id, node);
    if (node.unreadMarker) UnreadMgr.discoveredUnreadMarker(node.unreadMarker);
    this.#draw(node);
    this.refreshHeader();
    navigationMgr()?.showPageIdentifierToDocRootEl(this);
    navigationMgr()?.updateTitle(this);
  }

  #draw(node: MenuNode): void {
    this.#fill(createFolderList(node));
    if (App.isMobile && App.isPublic) this.scroller?.prepend(getPublicLoginHint());
  }

  #fill(...content: Element[]): void {
    for (const child of this.scroller?.children ?? []) unmountSafely(child);
    this.scroller?.replaceChildren(...content);
  }

  /** Entries that are on screen stay: they still lead on. */
  #showFailure(error: unknown): void {
    const failure = toErrorRecord(error);
    if (failure.type === "req-abort-by-user") return;
    const message = i18n.get("menuPage.error");
    if (!this.scroller?.querySelector(".item")) {
      const place = document.createElement("div");
      renderInto(place, <ErrorBlankSlate errorMessage={message} onReloadClick={() => this.refresh()} />);
      this.#fill(place);
    }
    defaultOnError(failure.type ? failure : message);
  }

  refreshHeader(): void {
    const navigation = navigationMgr();
    const titles = navigation?.getPageTitles(this, this.menuItemData?.config?.localization);
    Object.assign(this, titles);
    if (this.isOverlay) this.widget?.setAttribute("aria-label", this.headerTitle);
    this.#header?.dispose();
    this.header?.remove();
    this.#header = new Header({
      title: { text: this.headerTitle },
      buttons: headerButtons(this._onClose),
      withLogo: !this.isOverlay,
      asOverlay: this.isOverlay,
    });
    this.header = this.#header.getWidget();
    if (App.isMobile) this.widget?.prepend(this.header);
    else navigation?.updatePageHeader(this);
    AccessibilityHelper.focusHeader(this.header);
  }

  dispose(): void {
    UnreadMgr.off("hasUnreadsChanged", this.#onUnreadChange);
    this.#call = api.abortCall(this.#call);
    this.#fill();
    this.widget?.remove();
    this.#header?.dispose();
    this.header?.remove();
    this.widget = this.content = this.scroller = this.header = null;
  }
}

function hasEntries(node?: MenuNode): node is MenuNode & { children: { data: MenuNode[] } } {
  return Boolean(node?.children?.data?.length);
}

razo.setModule("yq.ui.menuPage", MenuFolderPage);
