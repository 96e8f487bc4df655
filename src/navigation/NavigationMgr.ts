/**
 * The one navigation manager. Every move from one screen to another is a `goTo` on it: it finds the page through
 * the route table, runs the page's life, and on desktops keeps the browser's address and history in step.
 */
import { setNavigationAdapter } from "../core/adapters/navigation";
import { App } from "../core/config/App";
import { i18n } from "../core/i18n/i18n";
import {
  type LoadPage,
  type NavigationManager,
  provideNavigationMgr,
  type RouteFunction,
} from "../core/page/navigationMgr";
import { photoViewer } from "../core/page/photoViewer";
import { NavigationCancelError, type NavigationData, type Page } from "../core/page/Page";
import { getLogger } from "../core/reporting/loggers";
import { authMgr } from "../core/session/authMgr";
import { isChunkFailure, showChunkFailure } from "../core/failures/chunkFailure";
import { yq } from "../core/yq";
import { browserHistory, type HistoryState } from "./history/browserHistory";
import { forgetOldSteps } from "./history/forgetOldSteps";
import { restoreScroll } from "./history/scrollMemory";
import { getMicroFrontendRegistry } from "./microFrontends";
import { NavigationShell } from "./NavigationShell";
import { shellParts } from "./shellParts";
import { getDialogSegmentCount, getOpenDialogs, getTopDialog } from "./urls/DialogHistoryUtil";
import {
  DIALOG_SEGMENTS_REGEX,
  EDGE_SLASHES_REGEX,
  getPagePath,
  parseUrl,
  splitNavigationUrl,
  toRelativeUrl,
} from "./urls/UrlPathUtil";

/** How long a marker of an own history change waits for that change. */
const MARKER_LIFETIME = 200;
const DIALOG_DELAY = 50;

const logger = getLogger("NavigationMgr");

type Marker = "_inAppStateChange" | "_correctionalStateChange";

export class NavigationMgr extends NavigationShell implements NavigationManager {
  isLoggedIn = false;
  applyNavigationRules?: RouteFunction;
  initialNavigationCallback?: () => unknown;
  beforeNavigation?: NavigationManager["beforeNavigation"];
  /** Paths that desktops show without a step in the history. */
  preventStateChangeURLs = ["/settings/groups"];
  _inAppStateChange: unknown = false;
  _correctionalStateChange: unknown = false;
  _currentUrl = "";
  _currentData?: NavigationData;

  #initialized?: Promise<void>;
  /** The target before the current one: a navigation that is called off goes back to it. */
  #formerTarget: { url: string; data?: NavigationData } = { url: "" };
  /** Keys of the history's states whose page has been shown. */
  #seenStates = new Set<string>();
  /** The state whose place in the history the current one has taken. */
  #replacedState?: HistoryState;

  /** Reads session and layout, so it runs when the start-up has them; later calls change nothing. */
  initialize(): Promise<void> {
    this.#initialized ??= this.#initialize();
    return this.#initialized;
  }

  async #initialize(): Promise<void> {
    this.isLoggedIn = authMgr.hasUser();
    if (this.useHistory && !App.isMinimalUI) {
      browserHistory.start();
      browserHistory.on("statechange", (isByUser) => void this._onStateChange(isByUser));
    }
    this._initializeSidebarAndMenu();
    this.bindListeners();
  }

  /** Shows the first page. Settles when its navigation has begun. */
  async init(route: RouteFunction, afterFirstPage: () => unknown): Promise<void> {
    await this.initialize();
    const { classList } = this.docRootEl;
    if (this.embedMode) classList.add("embed-mode", `embed-env-${this.embedMode}`);
    classList.add(authMgr.hasUser() ? "loggedin" : "loggedout");
    const userID = authMgr.getUser()?.id;
    if (userID) classList.add(`user-${userID}`);

    // The first page does not wait for it.
    shellParts.sidebar().then(
      (sidebar) => (this.clientSidebar ??= sidebar),
      () => undefined,
    );
    await authMgr.getMenuAsync();
    this.applyNavigationRules = route;
    this.initialNavigationCallback = afterFirstPage;
    if (this.useHistory) await this._onStateChange();
    else this.loadInitialPageWithoutHistory();
  }

  /** The address bar of a phone shows the area's root from now on. */
  loadInitialPageWithoutHistory(): void {
    const { path, data } = splitNavigationUrl(parseUrl(window.location.href), {});
    if (!App.isNative) {
      const area = { control: "control/", access: "access/", admin: "", client: "" }[yq.component];
      const shownPath = App.isMinimalUI ? path.replace(EDGE_SLASHES_REGEX, "") : "";
      window.history.replaceState({}, "", `/${area}${shownPath}`);
    }
    this._navigate(path, data);
    if (!App.isNative) document.title = i18n.get("app.title");
  }

  goTo(url: string, data: NavigationData = {}): void {
    const target = parseUrl(url);
    if (this.beforeNavigation?.(target.href, data) === false) return;
    const { path, data: targetData } = splitNavigationUrl(target, data);
    if (!this.useHistory || (!App.isMobile && this.preventStateChangeURLs.includes(path))) {
      this._navigate(path, targetData);
      return;
    }
    browserHistory.whenSettled(() => {
      this.#mark("_inAppStateChange");
      this.#enterState(path, targetData);
    });
  }

  /**
   * Only pages that were seen are worth a step back: another page takes the place of one that has not come yet (the
   * route table may send on to another address), and of a state that mirrors an open dialog.
   */
  #enterState(path: string, data: NavigationData): void {
    const current = browserHistory.getState();
    const takesPlace = getPagePath(path) !== pagePathOf(current) && !this.#seenStates.has(current.key);
    this.#replacedState = takesPlace ? current : undefined;
    if (takesPlace) browserHistory.replaceState(data, "", path);
    else browserHistory.pushState(data, "", path);
  }

  goBack(url?: string | null, event?: Event): void {
    event?.preventDefault();
    if (!App.isMobile && this.prevPage) {
      this.historyBack();
      return;
    }
    const target = url ?? (event?.target as Element | null)?.closest("a")?.getAttribute("href");
    if (target) this.goTo(target);
  }

  historyBack(): false {
    browserHistory.back();
    return false;
  }

  whenHistorySettled(action: () => void): void {
    browserHistory.whenSettled(action);
  }

  getCurrentURL(): string {
    if (this._currentUrl || !this.useHistory) return this._currentUrl;
    return toRelativeUrl(parseUrl(window.location.href)).slice(1);
  }

  /** An expected change of the history carries its marker for a short time. */
  #mark(marker: Marker): void {
    const time = Date.now();
    this[marker] = time;
    setTimeout(() => {
      if (this[marker] === time) this[marker] = false;
    }, MARKER_LIFETIME);
  }

  /** Navigates to the address that the browser shows now, unless its page is there already. */
  async _onStateChange(isByUser = false): Promise<void> {
    // A dialog of the start: its address is no place that the first page could be taken for.
    if (!this.applyNavigationRules) return;
    const state = browserHistory.getState();
    const url = parseUrl(state.url);
    url.pathname = url.pathname.replace(/^\/control(?=\/|$)/, "");
    const path = getPagePath(url.pathname);
    const formerPath = yq.currentURL;

    if (isChat(formerPath) && isChat(path) && getMicroFrontendRegistry().chat) {
      yq.currentURL = path;
      if (isByUser) this.#matchLayersToAddress(url.pathname);
      return;
    }
    if (!App.isMobile && formerPath && path !== formerPath && this.preventStateChangeURLs.includes(path)) {
      this.historyBack();
      return;
    }
    this._inAppStateChange = Boolean(this._inAppStateChange);
    this._correctionalStateChange = Boolean(this._correctionalStateChange);
    yq.currentURL = path;

    if (path !== formerPath && !this._correctionalStateChange) {
      const target = splitNavigationUrl(url, state.data);
      // Who changes the history finishes first.
      await Promise.resolve();
      this._navigate(target.path, target.data);
      return;
    }
    logger.debug("cancelled unnecessary _onStateChange");
    if (isByUser) this.#matchLayersToAddress(url.pathname);
    if (path === url.pathname) this.#markStateSeen();
    this._inAppStateChange = false;
    this._correctionalStateChange = false;
    this.updateTitle(this.getPage());
  }

  /**
   * Closes the dialog or photo that the user has gone back past, and steps back from the address of one that is long
   * closed.
   */
  #matchLayersToAddress(pathname: string): void {
    const dialogs = getOpenDialogs().length;
    const segments = getDialogSegmentCount();
    const showsPhoto = pathname.includes("/photo-view");
    if (dialogs > segments) getTopDialog()?.cancel();
    if (photoViewer.current && !showsPhoto) photoViewer.current.close();
    if ((segments > 0 && dialogs === 0) || (showsPhoto && !photoViewer.current)) this.historyBack();
  }

  /** Hands a path to the route table. */
  _navigate(path: string, data: NavigationData): void {
    const url = path.replace(EDGE_SLASHES_REGEX, "");
    logger.debug(`Called _navigate('${url}', ${withoutSecrets(data)})`);
    if (/[?#]/.test(url)) logger.warn(`Called _navigate with query params or hashes: ${url}`);
    if (url.startsWith("external")) {
      void this.#showExternalPage(data);
      return;
    }
    if (!this.applyNavigationRules) return;
    this.#formerTarget = { url: this._currentUrl, data: this._currentData };
    this._currentUrl = url;
    this._currentData = data;
    this.emit("onUpdateQueryString", data.search);
    void this.#follow(this.applyNavigationRules(url, this._load, data), data);
  }

  /** A page that could not be loaded leaves its address to the one that stays, so that the same link works again. */
  async #follow(navigation: Promise<unknown>, data: NavigationData): Promise<void> {
    const isByApp = Boolean(this._inAppStateChange);
    const hasFailed = (await navigation) === false;
    if (hasFailed && data === this._currentData) this.#returnAddress(isByApp);
  }

  /** The page that is on screen stays there. */
  #returnAddress(isByApp: boolean): void {
    if (!this.useHistory || !this.page) return;
    if (pagePathOf(browserHistory.getState()) !== this.pageURL) this.#wayBack(isByApp)();
  }

  async #showExternalPage(data: NavigationData): Promise<void> {
    try {
      const { ExternalPage } = await import("./external/ExternalPage");
      await this._load(new ExternalPage(), data, "/external");
    } catch (error) {
      if (!isChunkFailure(error)) throw error;
      showChunkFailure();
    }
  }

  /** Runs the page's life up to where it is on screen. The route table calls it with the page that it found. */
  _load: LoadPage = async (page, data = {}, targetURL, skipCheck = false) => {
    if (!page) {
      this.#callAfterFirstPage();
      return;
    }
    if (this.useHistory && !skipCheck && !data.ignoreHasChanged && this.page?.hasChanged?.()) {
      this.#askBeforeLeaving(() => void this._load(page, data, targetURL, true));
      return;
    }
    const isByApp = Boolean(this._inAppStateChange);
    this._inAppStateChange = false;
    const { url } = browserHistory.getState();
    try {
      await page.beforeShow?.(data);
    } catch (error) {
      if (!(error instanceof NavigationCancelError)) throw error;
      if (!this.history.includes(page)) page.dispose?.();
      // The page may have sent the user on to another one.
      if (url === browserHistory.getState().url) this.#returnAddress(isByApp);
      return;
    }
    await page.show(data);
    this.#markStateSeen();
    if (this.useHistory) restoreScroll(browserHistory.getState().key);
    void this.#attachPullToRefresh(page);
    this.emit("onNavigate", { page, targetURL });
    this.#callAfterFirstPage();
    this.closeMenu();
    if (this.useHistory) {
      this.updateTitle(page);
      if (targetURL) this.#correctAddress(targetURL, data);
    }
  };

  #markStateSeen(): void {
    if (!this.useHistory) return;
    this.#seenStates.add(browserHistory.getState().key);
    forgetOldSteps(this.#seenStates);
  }

  #callAfterFirstPage(): void {
    const callback = this.initialNavigationCallback;
    this.initialNavigationCallback = undefined;
    callback?.();
  }

  /** Shows the page's own address. Dialogs that the page has opened meanwhile keep their segments. */
  #correctAddress(targetURL: string, data: NavigationData): void {
    const { pathname, search } = parseUrl(browserHistory.getState().url);
    const segments = getOpenDialogs().length > 0 ? (pathname.match(DIALOG_SEGMENTS_REGEX) ?? []) : [];
    const url = targetURL + segments.join("");
    if (url === pathname) return;
    this.#mark("_correctionalStateChange");
    browserHistory.replaceState(data, "", url + search);
  }

  #askBeforeLeaving(leave: () => void): void {
    const isByApp = Boolean(this._inAppStateChange);
    this._inAppStateChange = false;
    void this.confirmChangeDiscard(leave, this.#wayBack(isByApp));
  }

  /** The address has changed before its page is there: to stay means to change it back. */
  #wayBack(isByApp: boolean): () => void {
    const replaced = this.#replacedState;
    const { url, data } = this.#formerTarget;
    return () =>
      browserHistory.whenSettled(() => {
        this._currentUrl = url;
        this._currentData = data;
        this.emit("onUpdateQueryString", data?.search);
        this.#mark("_correctionalStateChange");
        if (!isByApp) this.goTo(this.pageURL || "/", data);
        else if (replaced && pagePathOf(replaced) === this.pageURL)
          browserHistory.replaceState(replaced.data, replaced.title, replaced.url);
        else this.historyBack();
      });
  }

  /** The pauses keep the dialog's own steps in the history apart from those of the navigation. */
  async confirmChangeDiscard(onDiscard?: () => void, onKeep?: () => void): Promise<void> {
    const { Dialog } = await import("../ui-kit/dialog/Dialog");
    await delay(DIALOG_DELAY);
    const text = (name: string) => i18n.get(`dialog.discard.${name}`);
    const later = (callback?: () => void) => () => void setTimeout(() => callback?.(), DIALOG_DELAY);
    new Dialog(
      {
        type: "confirm",
        cssClass: "wide",
        headline: text("headline"),
        content: text("content"),
        okButtonText: text("ok"),
        cancelButtonText: text("cancel"),
        okButtonClass: "negative",
      },
      later(onDiscard),
      later(onKeep),
    );
  }

  async #attachPullToRefresh(page: Page): Promise<void> {
    const { content } = page;
    if (!App.isTouchDevice || !content || !page.refreshOnPull || page.pullToRefresh) return;
    if (page.disablePullToRefresh || page.requiresNativeView) return;
    const PullToRefresh = await shellParts.pullToRefresh();
    if (!PullToRefresh || page.pullToRefresh || !this.history.includes(page)) return;
    page.pullToRefresh = new PullToRefresh(content, {
      ...page.pullToRefreshOptions,
      callback: (isPulled: boolean) => page.refreshOnPull?.(isPulled),
    });
  }

  /** Drops a parameter from the current navigation, and from the address where it stands there. */
  removeURLSearchParameter(name: string): void {
    const search = withoutParameter(this._currentData?.search, name);
    if (search === undefined) return;
    this._currentData = { ...this._currentData, search };
    if (!this.useHistory) {
      this.emit("onUpdateQueryString", search);
      this.goTo(this._currentUrl, this._currentData);
      return;
    }
    const { data, title, url } = browserHistory.getState();
    const address = parseUrl(url);
    address.search = withoutParameter(address.search, name) ?? address.search;
    browserHistory.replaceState(data.search ? { ...data, search } : data, title, toRelativeUrl(address));
    this.emit("onUpdateQueryString", search);
  }
}

function pagePathOf({ url }: HistoryState): string {
  return getPagePath(parseUrl(url).pathname);
}

/** Nothing when the query does not hold the parameter. */
function withoutParameter(search: string | undefined, name: string): string | undefined {
  const parameters = new URLSearchParams(search);
  if (!parameters.has(name)) return undefined;
  parameters.delete(name);
  const rest = parameters.toString();
  return rest && `?${rest}`;
}

/** The chat moves among its own addresses itself. */
function isChat(path: string | undefined): boolean {
  return path?.startsWith("/content/chat") ?? false;
}

/** For the log: the start address may carry the session. */
function withoutSecrets(data: NavigationData): string {
  try {
    return JSON.stringify(data).replace(/\b(sessionID|token)("?[=:]"?)[^"&]*/gi, "$1$2");
  } catch {
    return "{}";
  }
}

function delay(milliseconds: number): Promise<void> {
  return new Promise((resolve) => {
    setTimeout(resolve, milliseconds);
  });
}

export const navigationMgr = new NavigationMgr();
export default navigationMgr;

provideNavigationMgr(navigationMgr);
setNavigationAdapter({
  getCurrentURL: () => `/${navigationMgr.getCurrentURL()}`,
  goTo: (url, state) => navigationMgr.goTo(url, state as NavigationData | undefined),
  pushToHistory: (page) => void navigationMgr.history.push(page),
  removeFromHistory: (page) => {
    navigationMgr.history = navigationMgr.history.filter((shown) => shown !== page);
  },
});
(window as unknown as { NavigationMgr: NavigationMgr }).NavigationMgr = navigationMgr;
