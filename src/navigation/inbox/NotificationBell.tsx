/** The way to the notifications, with the number of those that the user has not seen yet. */
import type { MouseEvent, ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { navigationMgr } from "../../core/page/navigationMgr";
import { ActivityTracker } from "../../core/reporting/ActivityTracker";
import type { Platform } from "../../core/yq";
import { Icon } from "../../ui-kit/icons/Icon";
import { opensNewTab } from "../../ui-kit/links/opensNewTab";
import "./notification-bell.css";
import {
  NOTIFICATION_ICON_CHAR,
  NOTIFICATIONS_PAGE_ID,
  NOTIFICATIONS_ROUTE,
  UNSEEN_BADGE_MAX,
  UNSEEN_COUNT_CLASS,
} from "./NotificationConstants";
import { notificationInbox } from "./NotificationInbox";
import { useInboxValue } from "./useInboxValue";

export interface NotificationBellProps {
  platform?: Platform;
  isMobile: boolean;
  /** Without it, and on phones, the bell leads to the notifications page. */
  openDropdown?: (event: Event) => unknown;
  isDropdownOpen?: boolean;
}

/** The classes that entries have in the menu of each platform. */
const menuClasses = { android: "item menu-list", ios: "item", web: "" };

/**
 * Stays a real link in both roles, so that the browser can open the notifications page in a new
 * tab. A plain press is handled here instead.
 */
export function NotificationBell(props: NotificationBellProps): ReactNode {
  const { platform = "web", isMobile, openDropdown, isDropdownOpen } = props;
  const t = useTranslate();
  const unseen = useInboxValue("unseenCount", (inbox) => inbox.unseen);
  // Up to 9 the number itself is shown, and 10 becomes "9+". Badge and spoken label use this same
  // value, while the comparisons with zero need the plain number.
  const count = unseen > UNSEEN_BADGE_MAX ? `${UNSEEN_BADGE_MAX}+` : unseen;
  const title = t("settings.notifications.title");

  const open = (event: MouseEvent) => {
    // Leaves the press to the browser. The count stays as it is in this tab, since nothing has
    // been marked as seen here.
    if (opensNewTab(event)) return;
    event.preventDefault();
    // Not awaited, so the inbox opens without waiting for the server.
    void notificationInbox.markAsSeen();
    // Returns before the tracking below, because the dropdown's owner reports the view under its
    // own source. Going on would count one press twice and leave the page as well.
    if (openDropdown && !isMobile) {
      openDropdown(event.nativeEvent);
      return;
    }
    ActivityTracker.trackActivity("NOTIFICATION_CENTER_VIEWED", {
      type: "notifications",
      source: "Mobile Notification Center",
    });
    navigationMgr()?.goTo(NOTIFICATIONS_ROUTE);
  };

  return (
    <a
      className={`clickable notification-bell ${menuClasses[platform]}`.trim()}
      data-menu-item-id={NOTIFICATIONS_PAGE_ID}
      data-page-id={NOTIFICATIONS_PAGE_ID}
      href={NOTIFICATIONS_ROUTE}
      tabIndex={0}
      role={isMobile ? "link" : "button"}
      aria-label={unseen > 0 ? `${title}, ${t("notifications.unseen", count)}` : title}
      aria-haspopup={isMobile ? "false" : "grid"}
      aria-expanded={isDropdownOpen}
      onClick={open}
    >
      <Icon char={NOTIFICATION_ICON_CHAR} />
      {unseen > 0 && <span className={UNSEEN_COUNT_CLASS}>{count}</span>}
    </a>
  );
}
