/**
 * The ways from an address to its page. The last one counts: a newer navigation, or a step back, ends one that is
 * still under way. On desktops each page that was seen has one step in the browser's history.
 */
import type { EventEmitter } from "eventemitter3";
import { withoutParameter } from "../core/common/urlParams";
import { App } from "../core/config/App";
import { isChunkFailure, showChunkFailure } from "../core/failures/chunkFailure";
import type {
  LoadPage,
  NavigationEvents,
  NavigationManager,
  RouteFunction,
} from "../core/page/navigationMgr";
import { NavigationCancelError, type NavigationData, type Page } from "../core/page/Page";
import { photoViewer } from "../core/page/photoViewer";
import { pageAddress } from "../core/session/embedMode";
import { getLogger } from "../core/reporting/loggers";
import { yq } from "../core/yq";
import { browserHistory } from "./history/browserHistory";
import { restoreScroll } from "./history/scrollMemory";
import { usesHistory } from "./history/usesHistory";
import { getMicroFrontendRegistry } from "./microFrontends";
import type { Shell } from "./Shell";
import { showPageOnItsWay } from "./stack/pageOnItsWay";
import type { PageStack } from "./stack/PageStack";
import { attachPullToRefresh } from "./stack/pullToRefresh";
import type { Titles } from "./stack/Titles";
import { confirmChangeDiscard } from "./urls/confirmChangeDiscard";
import { getDialogSegmentCount, getOpenDialogs, getTopDialog } from "./urls/DialogHistoryUtil";
import {
  DIALOG_AND_PHOTO_SEGMENTS_REGEX,
  DIALOG_SEGMENTS_REGEX,
  EDGE_SLASHES_REGEX,
  getPagePath,
  parseUrl,
  splitNavigationUrl,
  toRelativeUrl,
} from "./urls/UrlPathUtil";

const logger = getLogger("NavigationMgr");

interface Journey {
  page?: Page;
  /** Ends the sign that the page is on its way. */
  hideSign?: () => void;
}

/** The navigation that has led to the page on screen. */
interface Arrival {
  url: string;
  data: NavigationData;
  /** Desktops: address and place of its step in the history. */
  path: string;
  index: number;
}

export class Navigator {
  applyNavigationRules?: RouteFunction;
  initialNavigationCallback?: () => unknown;
  beforeNavigation?: NavigationManager["beforeNavigation"];
  /** Paths that desktops show without a step in the history. */
  preventStateChangeURLs = ["/settings/groups"];
  _currentUrl = "";
  _currentData?: NavigationData;

  readonly #events: EventEmitter<NavigationEvents>;
  readonly #stack: PageStack;
  readonly #titles: Titles;
  readonly #shell: Shell;
  /** The one under way. */
  #journey?: Journey;
  #arrival?: Arrival;
  /** Phones: what led to the pages that lie below others. */
  readonly #arrivals = new WeakMap<Page, Arrival>();
  /** The user has given up the changes on the page. */
  #leavesUnasked = false;

  constructor(events: EventEmitter<NavigationEvents>, stack: PageStack, titles: Titles, shell: Shell) {
    this.#events = events;
    this.#stack = stack;
    this.#titles = titles;
    this.#shell = shell;
    events.on("onOverlayClosed", () => this.#returnToArrivalOf(stack.history.at(-1)));
  }

  get pageURL(): string | undefined {
    return this.#arrival?.path.replace(/\/+$/, "");
  }

  get isUnderWay(): boolean {
    return this.#journey !== undefined;
  }

  /** While the user is asked, nobody waits for the app. */
  confirmChangeDiscard: NavigationManager["confirmChangeDiscard"] = (...answers) => {
    this.#journey?.hideSign?.();
    return confirmChangeDiscard(...answers);
  };

  goTo(url: string, data: NavigationData = {}): void {
    const target = parseUrl(url);
    if (this.beforeNavigation?.(target.href, data) === false) return;
    const { path, data: targetData } = splitNavigationUrl(target, data);
    if (!usesHistory() || (!App.isMobile && this.preventStateChangeURLs.includes(path))) {
      this._navigate(path, targetData);
    } else browserHistory.whenSettled(() => this.#enterStep(path, targetData));
  }

  #enterStep(path: string, data: NavigationData): void {
    const { url, index } = browserHistory.getState();
    const { pathname } = parseUrl(url);
    const page = getPagePath(path);
    // A dialog of the start lies above the address that the first page will have.
    if (page === (yq.currentURL ?? getPagePath(pathname))) this.#enterLayer(path, pathname, data);
    else if (page === this.#arrival?.path) this.#returnToPage();
    else {
      // What lies between has not been seen, or mirrors a dialog.
      const next = (this.#arrival?.index ?? index - 1) + 1;
      if (index < next) browserHistory.pushState(data, path);
      else {
        browserHistory.returnTo(next);
        browserHistory.replaceState(data, path);
      }
    }
  }

  /** Dialogs and photos are steps above the page's own. A link to the page itself leads back below them. */
  #enterLayer(path: string, formerPath: string, data: NavigationData): void {
    const [layers, formerLayers] = [layersOf(path), layersOf(formerPath)];
    if (layers > formerLayers) browserHistory.pushState(data, path);
    else if (layers === formerLayers) {
      // One without a step of its own may be under way.
      if (getPagePath(path) === this.#arrival?.path) {
        this.callOff();
        if (layers === 0) this.#stack.page?.callAgain?.();
      }
      browserHistory.replaceState(data, path);
      this.#events.emit("onUpdateQueryString", data.search);
    } else {
      photoViewer.current?.close();
      this.#stack.hideAllDialogs();
    }
  }

  goBack(url?: string | null, event?: Event): void {
    event?.preventDefault();
    if (!App.isMobile && this.#stack.prevPage) {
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
    if (this._currentUrl || !usesHistory()) return this._currentUrl;
    return pageAddress().slice(1);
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
    yq.currentURL = path;
    const isOnScreen = path === this.#arrival?.path;
    if (path !== formerPath && !isOnScreen) {
      const target = splitNavigationUrl(url, state.data);
      // Whoever changes the history finishes first.
      await Promise.resolve();
      this._navigate(target.path, target.data);
      return;
    }
    logger.debug("cancelled unnecessary _onStateChange");
    if (isOnScreen) this.callOff();
    if (this.#arrival && isOnScreen && path === url.pathname) this.#arrival.index = state.index;
    if (isByUser) this.#matchLayersToAddress(url.pathname);
    this.#titles.updateTitle(this.#stack.getPage());
  }

  /**
   * Closes the dialog or photo that the user has gone back past, and steps back from the address of one that is long
   * closed.
   */
  #matchLayersToAddress(pathname: string): void {
    const dialogs = getOpenDialogs().length;
    const segments = getDialogSegmentCount();
    const showsPhoto = pathname.includes("/photo-view");
    if (dialogs > segments) getTopDialog()?.leave();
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
    this._currentUrl = url;
    this._currentData = data;
    this.#events.emit("onUpdateQueryString", data.search);
    const journey = this.#setOut();
    const load: LoadPage = (...target) => this.#load(journey, ...target);
    void this.#follow(this.applyNavigationRules(url, load, data), journey);
  }

  #setOut(): Journey {
    this.#endJourney();
    // The start has a sign of its own.
    this.#journey = { hideSign: this.#arrival && showPageOnItsWay() };
    return this.#journey;
  }

  #endJourney(): void {
    const { page, hideSign } = this.#journey ?? {};
    hideSign?.();
    if (page && !this.#stack.history.includes(page)) this.#stack.refusedPages.add(page);
    this.#journey = undefined;
  }

  /** The user stays with the page on screen: one that has not come yet stays away. */
  callOff(): void {
    if (!this.#journey) return;
    this.#endJourney();
    this.#showArrival();
  }

  /** Phones: the page below an overlay that has gone is the current one again. */
  #returnToArrivalOf(page: Page | undefined): void {
    const arrival = page && this.#arrivals.get(page);
    if (!arrival || usesHistory()) return;
    this.#arrival = arrival;
    if (!this.#journey) this.#showArrival();
  }

  #showArrival(): void {
    if (!this.#arrival) return;
    this._currentUrl = this.#arrival.url;
    this._currentData = this.#arrival.data;
    this.#events.emit("onUpdateQueryString", this._currentData.search);
  }

  /** The address may have changed before its page was there. */
  #returnToPage(): void {
    this.callOff();
    if (this.#arrival && usesHistory()) browserHistory.returnTo(this.#arrival.index);
  }

  /** A page that could not be loaded leaves its address to the one that stays, so that the same link works again. */
  async #follow(route: Promise<unknown>, journey: Journey): Promise<void> {
    const isFound = await route;
    if (journey !== this.#journey) return;
    if (isFound === false) this.#returnToPage();
    // The rule has done something else than to show a page.
    else this.#endJourney();
  }

  async #showExternalPage(data: NavigationData): Promise<void> {
    const journey = this.#setOut();
    try {
      const { ExternalPage } = await import("./external/ExternalPage");
      await this.#load(journey, new ExternalPage(), data, "/external");
    } catch (error) {
      if (!isChunkFailure(error)) throw error;
      showChunkFailure();
      if (journey === this.#journey) this.#returnToPage();
    }
  }

  /** For pages that are shown without a path of their own. */
  _load: LoadPage = (...target) => this.#load(this.#journey ?? this.#setOut(), ...target);

  /** Runs the page's life up to where it is on screen. The route table calls it with the page that it found. */
  async #load(
    journey: Journey,
    ...[page, data = {}, targetURL, skipCheck]: Parameters<LoadPage>
  ): Promise<void> {
    if (!page) {
      this.#callAfterFirstPage();
      return;
    }
    if (journey !== this.#journey) return;
    const isUnasked = skipCheck || data.ignoreHasChanged || this.#leavesUnasked;
    this.#leavesUnasked = false;
    if (this.#leavesStep && !isUnasked && this.#stack.page?.hasChanged?.()) {
      this.#askBeforeLeaving();
      return;
    }
    const { refusedPages } = this.#stack;
    journey.page = page;
    refusedPages.delete(page);
    try {
      await page.beforeShow?.(data);
      if (journey === this.#journey) await page.show(data);
    } catch (error) {
      if (!(error instanceof NavigationCancelError)) {
        if (journey === this.#journey) this.#returnToPage();
        throw error;
      }
      if (!this.#stack.history.includes(page)) page.dispose?.();
      // The page may have sent the user on to another one.
      if (journey === this.#journey) this.#returnToPage();
      return;
    }
    if (journey === this.#journey) this.#arrive(page, data, targetURL);
    else if (refusedPages.delete(page)) page.dispose?.();
  }

  get #leavesStep(): boolean {
    return usesHistory() && browserHistory.getState().index !== this.#arrival?.index;
  }

  /** Until the user has decided, the address is that of the page on screen. */
  #askBeforeLeaving(): void {
    const { url, data, index } = browserHistory.getState();
    const isStepBack = index < (this.#arrival?.index ?? 0);
    this.#returnToPage();
    void confirmChangeDiscard(() => {
      this.#leavesUnasked = true;
      if (isStepBack) browserHistory.returnTo(index);
      else this.goTo(url, data);
    });
  }

  #arrive(page: Page, data: NavigationData, targetURL?: string): void {
    this.#journey?.hideSign?.();
    this.#journey = undefined;
    // Refused while another one was opening.
    if (page.isOverlay && !this.#stack.history.includes(page)) {
      page.dispose?.();
      return;
    }
    const former = this.#arrival;
    const { index, key } = browserHistory.getState();
    const [url, path] = [this._currentUrl, yq.currentURL ?? ""];
    this.#arrival = { url, data: this._currentData ?? data, path, index };
    this.#arrivals.set(page, this.#arrival);
    if (usesHistory()) restoreScroll(key);
    void attachPullToRefresh(page, () => this.#stack.history.includes(page));
    this.#events.emit("onNavigate", { page, targetURL });
    this.#callAfterFirstPage();
    this.#shell.closeMenu();
    this.#titles.updateTitle(page);
    const hasStep = targetURL && usesHistory() && !this.preventStateChangeURLs.includes(targetURL);
    if (hasStep) this.#correctAddress(targetURL, data, former);
    // Home comes below an overlay that the app was opened with.
    const top = this.#stack.history.at(-1);
    if (top && top !== page && !this.#stack.isClosing(top)) this.#returnToArrivalOf(top);
  }

  #callAfterFirstPage(): void {
    const callback = this.initialNavigationCallback;
    this.initialNavigationCallback = undefined;
    callback?.();
  }

  /** Shows the page's own address. Dialogs that the page has opened meanwhile keep their segments. */
  #correctAddress(targetURL: string, data: NavigationData, former?: Arrival): void {
    const { url, index } = browserHistory.getState();
    const { pathname, search } = parseUrl(url);
    const path = getPagePath(targetURL);
    if (this.#arrival) this.#arrival.path = path;
    const segments = getOpenDialogs().length > 0 ? (pathname.match(DIALOG_SEGMENTS_REGEX) ?? []) : [];
    const address = targetURL + segments.join("");
    if (address === pathname) return;
    // After a reload under a dialog, or by another name of the page that was open, there is a step for it already.
    const layers = former ? 0 : layersOf(pathname);
    const isSamePage = former?.path === path && former.index === index - 1;
    if ((layers > 0 && layers <= index) || isSamePage) browserHistory.returnTo(index - (layers || 1));
    else browserHistory.replaceState(data, address + search);
  }

  /** Drops a parameter from the current navigation, and from the address where it stands there. */
  removeURLSearchParameter(name: string): void {
    const search = withoutParameter(this._currentData?.search, name);
    if (search === undefined) return;
    this._currentData = { ...this._currentData, search };
    if (!usesHistory()) {
      this.#events.emit("onUpdateQueryString", search);
      this.goTo(this._currentUrl, this._currentData);
      return;
    }
    const { data, url } = browserHistory.getState();
    const address = parseUrl(url);
    address.search = withoutParameter(address.search, name) ?? address.search;
    browserHistory.replaceState(data.search ? { ...data, search } : data, toRelativeUrl(address));
    this.#events.emit("onUpdateQueryString", search);
  }
}

/** How many dialogs and photos the address names above its page. */
function layersOf(path: string): number {
  return path.match(DIALOG_AND_PHOTO_SEGMENTS_REGEX)?.length ?? 0;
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
