/** What every page offers the navigation manager, and the data that travels with a navigation. */
import type { Channel, Installation, MenuNode, Post } from "../api/records";

/** The caller's fields, with the address's query ("?a=b") and fragment. */
export interface NavigationData {
  search?: string;
  hash?: string;
  forceOverlay?: boolean;
  /** Leaves the current page without asking about unsaved changes. */
  ignoreHasChanged?: boolean;
  [field: string]: unknown;
}

export interface PageConfig {
  wideMode?: boolean;
  showPageBackground?: boolean;
}

export interface CloseOptions {
  /** "allExceptLast": of several overlays only the top one is animated. */
  skipTransition?: boolean | "allExceptLast";
}

/** The control that lets an overlay be swiped away. */
export interface PageDrawer {
  /** Both settle when the overlay has come to rest. */
  open(): Promise<void>;
  close(): Promise<void>;
  enable(): void;
  disable(): void;
  dispose(): void;
}

export interface Page {
  /** The kind of page: "feed", "login", "notifications", ... */
  id: string;
  /** In-app path of a page with content. Pages of tenants may have several. */
  url?: string | string[];
  widget?: HTMLElement | null;
  getWidget?(): HTMLElement;
  isOverlay?: boolean;
  /** Throws `NavigationCancelError` to stop the navigation without notice. */
  beforeShow?(data: NavigationData): void | Promise<void>;
  /** Renders, and ends by handing the page to the manager's `show`. */
  show(data?: NavigationData): unknown;
  afterShow?(): void;
  /** Somebody has followed a link to the page while it is on screen. */
  callAgain?(): void;
  hasChanged?(): boolean;
  dispose?(): void;
  _onClose?(event?: Event | null, options?: CloseOptions): unknown;
  beforeClose?(): void;
  afterClose?(): void;
  refresh?(): unknown;
  refreshHeader?(): void;
  title?: string;
  headerTitle?: string;
  _headerTitle?: string;
  header?: HTMLElement | null;
  scroller?: HTMLElement | null;
  content?: HTMLElement | null;
  elementToFocus?: HTMLElement | null;
  setFocus?(): void;
  scrollToComments?: boolean;
  config?: PageConfig;
  hasDraftBanner?: boolean;
  menuItemID?: string;
  menuItemData?: Partial<MenuNode>;
  installationID?: string;
  channelID?: string;
  installationData?: Partial<Installation>;
  channelData?: Partial<Channel>;
  post?: Partial<Post>;
  requiresNativeView?: boolean;
  isMainPage?(): boolean;
  refreshOnPull?(isPulled?: boolean): unknown;
  pullToRefreshOptions?: object;
  disablePullToRefresh?: boolean;
  pullToRefresh?: { load(): void; dispose(): void } | null;
  drawer?: PageDrawer | null;
  transformOld?: string | null;
  /** Scroll offset of the page's top. */
  initialScrollOffset?: number;
  /** Search for words on the page: the back button of phones closes it first. */
  _isSearchOpen?(): boolean;
  _closeSearch?(): void;
}

/** Stops a navigation that needs nothing more: no page change, no notice. */
export class NavigationCancelError extends Error {
  override name = "NavigationCancelError";
}
