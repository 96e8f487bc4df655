/**
 * The way to the navigation manager for rooms below it. The manager enters itself when it is loaded; callers
 * ask for it at the moment of use.
 */
import type { Localized } from "../api/records";
import type { CloseOptions, NavigationData, Page, PageConfig } from "./Page";

export type LoadPage = (
  page?: Page | null,
  data?: NavigationData,
  targetURL?: string,
  skipCheck?: boolean,
) => Promise<void>;

/** Finds the page for a path, loads its code and hands it to `load`. Answers false when that has failed. */
export type RouteFunction = (path: string, load: LoadPage, data: NavigationData) => Promise<unknown>;

export interface NavigationEvents {
  /** After every completed load. */
  onNavigate: [event: { page: Page; targetURL?: string }];
  /** The page on top has learned what it shows, such as its post. */
  onPageDescribed: [page: Page];
  /** The current page became the home page, or stopped being it (null). */
  onMainPageChange: [page: Page | null];
  /** The query ("?a=b" or empty) of the path that is shown next. */
  onUpdateQueryString: [search: string | undefined];
  onOverlayOpened: [];
  onOverlayClosed: [];
}

/** What pages and the rooms below ask of the navigation. Scripts of tenants find more on `window.NavigationMgr`. */
export interface NavigationManager {
  page?: Page;
  /** Shown pages and overlays, the lowest first. */
  history: Page[];
  /** The overlay that opens or closes at the moment. */
  isTransitioning: { method: string; page: Page } | null;
  readonly isLoggedIn: boolean;
  /** Desktop layouts: every navigation is a step of the browser's history. */
  readonly useHistory: boolean;
  /** A page has been chosen and is not there yet. */
  readonly isUnderWay: boolean;
  hasToolbar?: boolean;
  hasQuickNav?: boolean;
  hasSidebar?: boolean;

  init(route: RouteFunction, afterFirstPage: () => unknown): Promise<void>;
  applyNavigationRules?: RouteFunction;
  /** Answers false to keep a navigation from happening. */
  beforeNavigation?: (url: string, data: NavigationData) => unknown;
  _load: LoadPage;
  goTo(url: string, data?: NavigationData): void;
  goBack(url?: string | null, event?: Event): void;
  historyBack(): false;
  /** The user stays with the page on screen: one that has not come yet stays away. */
  callOff(): void;
  /** Runs at once, or after the steps back that are under way: they would break off what leaves the document. */
  whenHistorySettled(action: () => void): void;
  /** Path of the current navigation without leading and trailing slashes. */
  getCurrentURL(): string;
  removeURLSearchParameter(name: string): void;
  confirmChangeDiscard(onDiscard?: () => void, onKeep?: () => void): Promise<void>;

  show(page: Page): unknown;
  showPage(page: Page): Promise<void>;
  showOverlay(page: Page): void;
  /** Puts an open overlay above those that were opened after it. */
  raiseOverlay(page: Page): void;
  hideOverlay(page: Page, options?: CloseOptions | null): void;
  hideAllOverlays(except?: Page | Page[] | null, options?: CloseOptions): void;
  hideTopMostOverlay(): void;
  hideNotificationsOverlay(): void;
  hideAllDialogs(options?: { noAnimations?: boolean }): void;
  hideAllTabs(): void;
  /** Top of the stack; on phones the sidebar while it is open over a page. */
  getPage(): Page | null;
  getAllOverlays(): Page[];
  /** An overlay that is on its way out counts as open until it has gone. */
  isClosing(page: Page): boolean;
  /** The top-most page with one of the ids. */
  isPageShown(id: string | string[]): Page | false;
  hasSearchOverlay(): boolean;
  isMainPage(page?: Page | null): boolean;
  refreshTopMostPage(id?: string | string[]): void;
  refreshAllPages(): void;
  _ariaHideAllOverlays(): void;
  _ariaShowTopMostOverlay(): void;

  updateTitle(page?: Page | null): void;
  getPageTitles(
    page?: Page | null,
    localization?: Localized<{ title?: string }> | null,
    fallback?: string,
    forceBranchName?: boolean,
  ): { title: string; headerTitle: string };
  updatePageHeader(page: Page, force?: boolean): void;
  showPageIdentifierToDocRootEl(page: Page): void;
  togglePageSpecificStates(
    page?: { config?: PageConfig } | null,
    options?: PageStateOptions,
    forceDefaults?: boolean,
  ): void;

  initMenuAndSidebar(): Promise<void>;
  openSidebar(event?: Event): Promise<void>;
  canOpenSidebar(): boolean;
  removeSidebar(): void;
  openMenu(): void;

  on<E extends keyof NavigationEvents>(
    event: E,
    listener: (...payload: NavigationEvents[E]) => void,
  ): unknown;
  off<E extends keyof NavigationEvents>(
    event: E,
    listener: (...payload: NavigationEvents[E]) => void,
  ): unknown;
  emit<E extends keyof NavigationEvents>(event: E, ...payload: NavigationEvents[E]): unknown;
}

export interface PageStateOptions {
  /** Phones: the element that carries the classes instead of the document root. */
  pageEl?: HTMLElement | null;
  forceStateWideMode?: boolean;
  forceStateShowBackground?: boolean;
}

let manager: NavigationManager | undefined;

export function provideNavigationMgr(navigationMgr: NavigationManager): void {
  manager = navigationMgr;
}

/** The navigation manager; undefined until its code is loaded. */
export function navigationMgr(): NavigationManager | undefined {
  return manager;
}
