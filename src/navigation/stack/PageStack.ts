/**
 * Pages and overlays on screen. One page is shown at a time; overlays lie above it, and phones close them when the
 * page changes. Pages reach this at the end of their `show`, and again when they close.
 */
import type { EventEmitter } from "eventemitter3";
import { getRuntimeAdapter } from "../../core/adapters/runtime";
import { App } from "../../core/config/App";
import { type NavigationEvents, navigationMgr } from "../../core/page/navigationMgr";
import { closeAllLayers } from "../../core/page/openLayers";
import type { CloseOptions, Page } from "../../core/page/Page";
import { authMgr } from "../../core/session/authMgr";
import { getHomeLink } from "../../core/session/homeLink";
import { AccessibilityHelper } from "../../ui-kit/focus/AccessibilityHelper";
import { blur } from "../../ui-kit/focus/inputFocus";
import {
  getBranchStatusBarStyle,
  resetStatusBarStyle,
  setStatusBarStyle,
} from "../../ui-kit/theme/statusBar";
import type { Sidebar } from "../shellParts";
import { getOpenDialogs } from "../urls/DialogHistoryUtil";
import type { HeaderBar } from "./HeaderBar";
import { ignoreStrayTaps } from "./ignoreStrayTaps";
import { closeOverlay, endOverlay, isShownAsOverlay, openOverlay, overlayMotion } from "./overlayMotion";
import { pageMarks } from "./pageMarks";
import { disposePullToRefresh } from "./pullToRefresh";
import { focusPage, hideFromReaders, markLandmark, showToReaders } from "./screenReader";
import "../shell.css";

interface Transition {
  method: "showOverlay" | "hideOverlay";
  page: Page;
}

export class PageStack {
  /** The current page, overlays aside. */
  page?: Page;
  /** The current page while it is the home page. */
  mainPage: Page | null = null;
  prevPage?: Page;
  /** Pages and overlays, the lowest first. */
  history: Page[] = [];
  /** The overlay that opens or closes at the moment. */
  isTransitioning: Transition | null = null;

  pageContainer: HTMLElement = document.getElementById("wrapper") ?? document.body;
  overlayContainer = document.body;

  clientSidebar?: Sidebar;
  hasSidebar?: boolean;

  /** Pages that nobody waits for any more: they come too late. */
  readonly refusedPages = new WeakSet<Page>();

  /** What had the focus when an overlay opened, and gets it back. */
  readonly #openers = new WeakMap<Page, Element | null>();
  readonly #events: EventEmitter<NavigationEvents>;
  readonly #headerBar: HeaderBar;
  #nextPage?: Page;
  /** Ends the running transition at once. */
  #finishTransition?: () => void;

  constructor(events: EventEmitter<NavigationEvents>, headerBar: HeaderBar) {
    this.#events = events;
    this.#headerBar = headerBar;
  }

  async show(page: Page): Promise<void> {
    if (page.isOverlay) this.showOverlay(page);
    else await this.showPage(page);
  }

  async showPage(page?: Page | null): Promise<void> {
    if (!page || this.refusedPages.has(page)) return;
    page.widget ??= page.getWidget?.();
    this.#turnIntoPage(page);
    this.#nextPage = page;
    await this.hidePage(page);
    if (page !== this.#nextPage) return;

    const former = this.page;
    const { widget } = page;
    markLandmark(page);
    if (widget) {
      this.#headerBar.place(page);
      if (App.isMobile && this.hasSidebar && former) this.clientSidebar?.setDragElement(widget);
      widget.style.display = "";
      if (widget.parentElement !== this.pageContainer) {
        if (App.isMinimalUI) this.pageContainer.prepend(widget);
        else this.pageContainer.append(widget);
      }
    }
    if (authMgr.isControlPanel()) {
      document.documentElement.classList.add(`page-${page.id}`);
      pageMarks.adjustBannerClass(page);
    }
    if (!this.history.includes(page)) this.history.splice(this.#placeBelowOverlays(), 0, page);
    if (former?.widget && former !== page) former.widget.style.display = "none";
    if (App.isMobile) ignoreStrayTaps(former && former !== page ? widget : undefined);
    page.afterShow?.();
    this.#setCurrentPage(page, former);
  }

  /** Overlays stay above it that were opened before the first page, or hold something unsaved. */
  #placeBelowOverlays(): number {
    const place = this.history.findIndex((shown) => isShownAsOverlay(shown) && !this.isClosing(shown));
    return place < 0 ? this.history.length : place;
  }

  #setCurrentPage(page: Page, former: Page | undefined): void {
    this.prevPage = former;
    this.page = page;
    pageMarks.showPageIdentifierToDocRootEl(page);
    this.mainPage = this.isMainPage(page) ? page : null;
    this.markMainPage();
    if (former) this._ariaFocusPage(page);
  }

  markMainPage(): void {
    this.pageContainer.classList.toggle("on-main-page", Boolean(this.mainPage));
  }

  /** A page object that is open as overlay goes on as page: its closing must not take the page away. */
  #turnIntoPage(page: Page): void {
    if (page === this.page || !this.history.includes(page)) return;
    this.#remove(page);
    if (this.isTransitioning?.page === page) this.isTransitioning = null;
    if (page.widget) endOverlay(page, page.widget);
    page.widget?.removeAttribute("role");
    this._ariaShowTopMostOverlay();
  }

  /** Retires the current page before `newPage` is shown. */
  async hidePage(newPage?: Page | null): Promise<void> {
    pageMarks.removeUniqueIdentifier();
    const { page } = this;
    if (!page) return;
    if (App.isMobile) {
      await this.#adjustSidebar(newPage);
      this.#finishTransition?.();
      this.hideAllOverlays(null, { skipTransition: "allExceptLast" });
    }
    this.hideAllDialogs();
    if (newPage === page) {
      pageMarks.adjustBannerClass(page);
      return;
    }
    if (!this.history.includes(page)) return;

    // First: an element that is removed with the focus in it costs a layout of what is left.
    blur();
    if (!App.isMobile) page.header?.remove();
    disposePullToRefresh(page);
    page.dispose?.();
    if (authMgr.isPrivilegedArea()) document.documentElement.classList.remove(`page-${page.id}`);
    this.#remove(page);
    if (!App.isMobile) window.scrollTo(0, 0);
  }

  /** Pages of a native view stand beside the open sidebar; all others close it. */
  async #adjustSidebar(newPage?: Page | null): Promise<void> {
    if (!this.hasSidebar || !this.clientSidebar) return;
    if (newPage?.requiresNativeView) {
      await this.clientSidebar.open();
      this.clientSidebar.disableDrawer();
    } else {
      this.clientSidebar.enableDrawer();
      void this.clientSidebar.close();
    }
  }

  #remove(page: Page): void {
    this.history = this.history.filter((shown) => shown !== page);
  }

  /** Whoever opens another overlay does not wait for one that is still moving. */
  showOverlay(page?: Page | null): void {
    if (!page || this.refusedPages.has(page)) return;
    this.#finishTransition?.();
    if (this.history.includes(page)) return;
    const widget = (page.widget ??= page.getWidget?.());
    if (!widget) return;

    const finish = this.#startTransition("showOverlay", page, () => {
      page.afterShow?.();
      if (this.#coversSignIn()) setStatusBarStyle(getBranchStatusBarStyle());
      this.#endTransition(widget);
      this._ariaFocusPage(page);
      this._setPageVisibility(false);
    });
    markLandmark(page);
    pageMarks.showPageIdentifierToDocRootEl(page);
    widget.setAttribute("role", "dialog");
    widget.setAttribute("aria-label", page.headerTitle ?? page._headerTitle ?? "");
    (page.scroller ?? page.content ?? widget).setAttribute("tabindex", "0");
    this.#openers.set(page, document.activeElement);
    blur();

    const below = this.getAllOverlays().at(-1);
    if (widget !== this.overlayContainer.lastElementChild) {
      this._ariaHideAllOverlays();
      // It stays in sight until the new one has covered it.
      below?.widget?.removeAttribute("hidden");
      this.overlayContainer.append(widget);
    }
    widget.style.display = "";
    widget.classList.add("overlay");
    this.history.push(page);
    ignoreStrayTaps(widget);
    this.#events.emit("onOverlayOpened");
    openOverlay(page, widget, overlayMotion(widget), finish);
  }

  raiseOverlay(page: Page): void {
    this.#finishTransition?.();
    if (!page.widget || !this.history.includes(page)) return;
    this.#remove(page);
    endOverlay(page, page.widget);
    page.widget.removeAttribute("hidden");
    showToReaders(page.widget);
    this.showOverlay(page);
  }

  /** `done` runs once: after the motion, or earlier when something else cannot wait for it. */
  #startTransition(method: Transition["method"], page: Page, done: () => void): () => void {
    const transition = { method, page };
    this.isTransitioning = transition;
    this.#finishTransition = () => {
      if (this.isTransitioning === transition) done();
    };
    return this.#finishTransition;
  }

  #coversSignIn(): boolean {
    return authMgr.isClient() && App.isIOS && this.page?.id === "login" && !this.page.header;
  }

  /** Ignored while another overlay opens or closes, unless there is no time for motions. */
  hideOverlay(page: Page, options?: CloseOptions | null): void {
    const { method, page: moving } = this.isTransitioning ?? {};
    const isOpening = moving === page && method === "showOverlay";
    if (isOpening || options?.skipTransition === true) this.#finishTransition?.();
    if (!this.history.includes(page)) return;
    const widget = (page.widget ??= page.getWidget?.());
    if (!widget || this.isTransitioning) return;

    const finish = this.#startTransition("hideOverlay", page, () => this.#overlayClosed(page, widget));
    pageMarks.removeUniqueIdentifier();
    page.beforeClose?.();
    if (authMgr.isClient() && this.history.length === 2 && this.history[0]?.id === "login") {
      resetStatusBarStyle();
    }
    blur();
    const motion = options?.skipTransition ? "none" : overlayMotion(widget);
    closeOverlay(page, widget, motion, finish);
    ignoreStrayTaps();
    this._setPageVisibility(true);
  }

  #overlayClosed(page: Page, widget: HTMLElement): void {
    endOverlay(page, widget);
    widget.style.display = "none";
    page.afterClose?.();
    disposePullToRefresh(page);
    page.dispose?.();
    this.#endTransition(widget);
    this.#remove(page);
    const top = this.history.at(-1);
    if (top) {
      pageMarks.showPageIdentifierToDocRootEl(top);
      markLandmark(top);
    }
    // Below an overlay that the app was opened with, there is no page yet.
    else navigationMgr()?.goTo(getHomeLink());
    this._ariaShowTopMostOverlay();
    const opener = this.#openers.get(page);
    // A field would open the keyboard.
    if (document.activeElement === document.body && !opener?.matches("input, textarea")) {
      AccessibilityHelper.attemptFocus(opener);
    }
    this.#events.emit("onOverlayClosed");
  }

  isClosing(page: Page): boolean {
    return this.isTransitioning?.method === "hideOverlay" && this.isTransitioning.page === page;
  }

  #endTransition(widget: HTMLElement): void {
    this.isTransitioning = null;
    if (!App.isIOS || !App.isMobile) return;
    // Makes iOS paint the widget anew.
    widget.classList.add("transition-done");
    setTimeout(() => widget.classList.remove("transition-done"), 1);
  }

  /** Closes every overlay; as only one can move at a time, that takes an option that skips transitions. */
  hideAllOverlays(except?: Page | Page[] | null, options: CloseOptions = {}): void {
    const kept = [except].flat();
    const closing = this.getAllOverlays().filter((overlay) => overlay._onClose && !kept.includes(overlay));
    for (const overlay of closing) {
      const animated = options.skipTransition === "allExceptLast" && overlay === closing.at(-1);
      overlay._onClose?.(null, animated ? {} : options);
    }
  }

  hideTopMostOverlay(): void {
    const top = this.getAllOverlays().at(-1);
    if (top) this.hideOverlay(top);
  }

  hideNotificationsOverlay(): void {
    const notifications = this.getAllOverlays().find(({ id }) => id === "notifications");
    if (notifications) this.hideOverlay(notifications, { skipTransition: true });
  }

  /** At one that holds something unsaved the user is asked first, unless nobody may see it any more. */
  hideAllDialogs({ noAnimations = false }: { noAnimations?: boolean } = {}): void {
    closeAllLayers();
    for (const dialog of getOpenDialogs().reverse()) {
      if (noAnimations) dialog.options = { ...dialog.options, noAnimations };
      else if (dialog.hasUnsaved) {
        dialog.leave();
        return;
      }
      dialog.cancel();
    }
  }

  hideAllTabs(): void {
    void getRuntimeAdapter().closeAllTabs();
  }

  /** Top of the stack; on phones the sidebar while it is open over a page. */
  getPage(): Page | null {
    const top = this.history.at(-1) ?? null;
    const { clientSidebar } = this;
    if (App.isMobile && clientSidebar && !clientSidebar.isClosed() && !(top && isShownAsOverlay(top))) {
      return clientSidebar;
    }
    return top;
  }

  getAllOverlays(): Page[] {
    return this.history.filter(isShownAsOverlay);
  }

  isPageShown(id: string | string[]): Page | false {
    const ids = [id].flat();
    return this.history.findLast((page) => ids.includes(page.id)) ?? false;
  }

  /** Without a page below it, the search waits for one and not for another overlay. */
  hasSearchOverlay(): boolean {
    if (!App.isMobile || !this.page || authMgr.isPrivilegedArea()) return false;
    return this.getAllOverlays().some(({ widget }) => widget?.matches(".searchResult, .search-widget"));
  }

  isMainPage(page?: Page | null): boolean {
    if (!page) return false;
    if (page.isMainPage) return page.isMainPage();
    const home = authMgr.getHomeMenuItem();
    if (!home || home.id !== page.menuItemID) return false;
    if (page.id === "feed" || page.id === "menuPage") return home.nodeType === "folder";
    return ["network", "plugin", "staticPage"].includes(page.id);
  }

  refreshTopMostPage(id?: string | string[]): void {
    const page = id === undefined ? this.getPage() : this.isPageShown(id);
    if (page) page.refresh?.();
  }

  refreshAllPages(): void {
    for (const page of this.history) page.refresh?.();
  }

  /** The photo viewer, too, calls this when it covers everything, and the next one when it closes. */
  _ariaHideAllOverlays(): void {
    hideFromReaders(this.pageContainer, this.getAllOverlays());
  }

  _ariaShowTopMostOverlay(): void {
    const overlay = this.getAllOverlays().at(-1);
    showToReaders(overlay?.widget ?? this.pageContainer);
    if (!overlay && App.isMobile) this.clientSidebar?.updateAriaSettings();
  }

  _ariaFocusPage(page: Page): void {
    if (!authMgr.isClient()) return;
    focusPage(page, this.getAllOverlays().length > 0, () => {
      if (App.isMobile) this.clientSidebar?.updateAriaSettings(true);
    });
  }

  /** Phones: only the two upper overlays stay in the document's flow, so that the lower is there when one closes. */
  _setPageVisibility(visible: boolean): void {
    if (!App.isMobile || !this.page) return;
    const overlays = this.getAllOverlays().map(({ widget }) => widget);
    if (visible && overlays.length <= 1) this.page.widget?.removeAttribute("hidden");
    if (!visible) for (const widget of overlays.slice(0, -1)) widget?.setAttribute("hidden", "true");
    overlays.at(-2)?.removeAttribute("hidden");
  }
}
