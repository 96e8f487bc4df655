/** Names, measures and times that the pieces of the notification centre share. */
import { IconName } from "../../ui-kit/icons/IconName";

/** Also names the bell in menus. */
export const NOTIFICATIONS_PAGE_ID = "notifications";
export const NOTIFICATIONS_ROUTE = "/notifications";
export const NOTIFICATION_ICON_CHAR = IconName.ring;

export const INBOX_CLASS = "notifications__inbox";
export const ENTRY_CLASS = `${NOTIFICATIONS_PAGE_ID}__entry`;
export const UNSEEN_COUNT_CLASS = "notifications__unseen-count";

/** Pause between the end of one check and the start of the next. */
export const LIVE_UPDATE_INTERVAL_MS = 30_000;
export const RELATIVE_TIME_TICK_MS = 15_000;
/** Younger times are kept up to date on screen. */
export const RELATIVE_TIME_LIVE_MS = 3_600_000;

export const UNSEEN_BADGE_MAX = 9;
/** Least height of a row, in px. */
export const ENTRY_ROW_HEIGHT = 90;
