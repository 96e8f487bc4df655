/**
 * The way to the navigation manager for rooms below it. The manager enters itself when it is loaded; callers
 * ask for it at the moment of use.
 */
import type { NavigationData, Page } from "./Page";

export type LoadPage = (
  page: Page | null | undefined,
  data: NavigationData,
  targetURL?: string,
  skipCheck?: boolean,
) => Promise<void>;

/** Finds the page for a path, loads its code and hands it to `load`. */
export type RouteFunction = (path: string, load: LoadPage, data: NavigationData) => Promise<unknown>;

export interface OverlayOptions {
  skipTransition?: boolean;
  [option: string]: unknown;
}

export interface NavigationManager {
  page?: Page;
  mainPage: Page | null;
  prevPage?: Page;
  pageURL?: string;
  /** Shown pages and overlays, the lowest first. */
  history: Page[];
  useHistory: boolean;
  isTransitioning?: boolean;
  isLoggedIn: boolean;
  hasQuickNav?: boolean;
  hasSidebar?: boolean;
  _inAppStateChange: unknown;
  _correctionalStateChange: unknown;

  goTo(url: string, data?: NavigationData): void;
  goBack(url?: string, event?: Event): void;
  historyBack(): false;
  getCurrentURL(): string;
  removeURLSearchParameter(name: string): void;
  confirmChangeDiscard(onDiscard?: () => void, onKeep?: () => void): void;
  init(route: RouteFunction, afterFirstPage: () => void): Promise<void>;

  show(page: Page): unknown;
  showPage(page: Page): unknown;
  showOverlay(page: Page, options?: OverlayOptions): unknown;
  hideOverlay(page: Page, options?: OverlayOptions): unknown;
  hideAllOverlays(options?: OverlayOptions): unknown;
  getPage(): Page | undefined;
  isPageShown(id: string): boolean;
  refreshTopMostPage(): void;
  refreshAllPages(): void;
  updateTitle(page?: Page): void;
  getPageTitles(page?: Page): { title?: string; headerTitle?: string };
  updatePageHeader(header: HTMLElement | null): void;

  initMenuAndSidebar(): Promise<void>;
  openSidebar(): void;
  openMenu(): void;
  closeMenu(): void;

  on(event: string, listener: (payload: never) => void): unknown;
  off(event: string, listener: (payload: never) => void): unknown;
}

let manager: NavigationManager | undefined;

export function provideNavigationMgr(navigationMgr: NavigationManager): void {
  manager = navigationMgr;
}

/** The navigation manager; undefined until its code is loaded. */
export function navigationMgr(): NavigationManager | undefined {
  return manager;
}
