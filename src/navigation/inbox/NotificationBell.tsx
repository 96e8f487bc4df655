/** The way to the notifications, with the number of those that the user has not seen yet. */
import type { ReactNode, Ref } from "react";
import type { Platform } from "../../core/yq";

export interface NotificationBellProps {
  platform?: Platform;
  isMobile: boolean;
  /** Without it, and on phones, the bell leads to the notifications page. */
  openDropdown?: (event: Event) => unknown;
  ref?: Ref<HTMLAnchorElement>;
}

export function NotificationBell(_props: NotificationBellProps): ReactNode {
  return null;
}
