/**
 * The pieces that the shell puts around the pages, each loaded when it is first needed. What a piece offers the
 * navigation manager is written here; a piece that is absent is left out.
 */
import type { ComponentType } from "react";
import type { Page } from "../core/page/Page";
import type { SafeHtml } from "../ui-kit/html/sanitize";
import { isNotificationCenterEnabled } from "./inbox/isNotificationCenterEnabled";
import "./mega-menu/page-frame.css";

/** While it is open on a phone, the sidebar counts as the page on top. */
export interface Sidebar extends Page {
  /** Phones pass the current page, whose element opens the sidebar by swipe. */
  init(page: Page | null | false): Promise<unknown>;
  open(): unknown;
  close(): unknown;
  isClosed(): boolean;
  enableDrawer(): void;
  disableDrawer(): void;
  setDragElement(element: HTMLElement): unknown;
  updateAriaSettings(forceHidden?: boolean): void;
  dispose(): void;
}

/** The user menu and the bottom toolbar. */
export interface ShellMenu {
  init?(): unknown;
  open?(): unknown;
  close?(): unknown;
  /** The user menu's entries, which iOS shows in the sidebar. */
  getList?(): HTMLElement | null | undefined;
}

/** What the sidebar needs of the notification centre. */
export interface NotificationCentre {
  renderNotificationBell(): Node;
  startLiveUpdate(): unknown;
}

/** The pull-to-refresh control of a page's content. */
export type PullToRefreshClass = new (
  content: HTMLElement,
  options: object & { callback: (isPulled: boolean) => unknown },
) => NonNullable<Page["pullToRefresh"]>;

/** What opens below the header's search field while somebody types. */
export interface SearchFlyoutProps {
  term: SafeHtml;
  close: () => void;
}

/** Draws a piece into an element of the shell. */
type Renderer<Properties = void> = (parent: HTMLElement, properties: Properties) => unknown;

export const shellParts = {
  sidebar: async (): Promise<Sidebar> => (await import("./sidebar/ClientSidebar")).clientSidebar,

  userMenu: async (): Promise<ShellMenu | undefined> => (await import("./user-menu/Menu")).menu,

  toolbar: async (): Promise<ShellMenu | undefined> => (await import("./toolbar/Toolbar")).toolbar,

  desktopHeader: async (): Promise<Renderer<{ loggedIn: boolean }>> =>
    (await import("./header/DesktopHeader")).renderDesktopHeader,

  megaMenu: async (): Promise<Renderer<{ initialActiveMenuItemId?: string }> | undefined> =>
    (await import("./mega-menu/MegaMenu")).renderMegaMenu,

  /** Entered by the app, as the search lies above the shell. */
  searchFlyout: async (): Promise<ComponentType<SearchFlyoutProps> | undefined> => undefined,

  quickNavigation: async (): Promise<Renderer | undefined> =>
    (await import("./quick-nav/KeyboardQuickNav")).renderKeyboardQuickNav,

  /** Nothing while the centre is off for the user. */
  notificationCentre: async (): Promise<NotificationCentre | undefined> => {
    if (!isNotificationCenterEnabled()) return undefined;
    const [{ renderNotificationBell }, { notificationInbox }] = await Promise.all([
      import("./inbox/renderNotificationBell"),
      import("./inbox/NotificationInbox"),
    ]);
    return { renderNotificationBell, startLiveUpdate: notificationInbox.startLiveUpdate };
  },

  /** The bell of the desktop header with its dropdown; nothing while the centre is off. */
  notificationDropdown: async (): Promise<ComponentType | undefined> =>
    isNotificationCenterEnabled()
      ? (await import("./inbox/DesktopNotificationCenter")).DesktopNotificationCenter
      : undefined,

  startNotifications: async (): Promise<void> =>
    (await import("./inbox/NotificationCenterSetup")).initializeNotifications(),

  /** Installs itself as `beforeNavigation`. */
  sharePointBridge: async (): Promise<unknown> => undefined,

  pullToRefresh: async (): Promise<PullToRefreshClass | undefined> =>
    (await import("../ui-kit/pull-to-refresh/PullToRefresh")).PullToRefresh,
};
