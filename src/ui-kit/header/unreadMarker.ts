/** Shows at the button of the navigation that there is something unread behind it. */
import { useSyncExternalStore } from "react";
import { App } from "../../core/config/App";
import { i18n } from "../../core/i18n/i18n";
import { UnreadMgr } from "../../core/state/UnreadMgr";

/** Notifications lie behind the navigation, too. */
export function shouldShowUnreadBadge(): boolean {
  return (UnreadMgr.getGlobalUnreadCountNumber() ?? 0) > 0 || UnreadMgr.hasUnseenNotifications();
}

function subscribe(listener: () => void): () => void {
  UnreadMgr.on("hasUnreadsChanged", listener);
  return () => void UnreadMgr.off("hasUnreadsChanged", listener);
}

export const useUnreadBadge = (): boolean => useSyncExternalStore(subscribe, shouldShowUnreadBadge);

/** For the button that leads to the navigation. */
export const unreadAttributes = (hasUnreads: boolean) =>
  hasUnreads ? { "data-unread": true, "aria-description": i18n.get("header.unread") } : {};

/** Only headers of top-level pages lead to the navigation, on Android with the button at their left. */
export function markUnreads(header: Element | null | undefined): void {
  if (!App.isMobile) return;
  const button = header?.matches(".with-logo")
    ? header.querySelector(App.isAndroid ? ".back" : ".menu-button.right")
    : null;
  for (const name of ["data-unread", "aria-description"]) button?.removeAttribute(name);
  for (const [name, value] of Object.entries(unreadAttributes(shouldShowUnreadBadge()))) {
    button?.setAttribute(name, String(value));
  }
}

/** The page's header comes before those of the overlays. */
UnreadMgr.on("hasUnreadsChanged", () => markUnreads(document.querySelector(".page-header")));
