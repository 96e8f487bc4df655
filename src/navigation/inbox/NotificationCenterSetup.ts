/** Keeps the notification inbox up to date while the app runs, and tells the rest of the app what it holds. */
import { authMgr } from "../../core/session/authMgr";
import { UnreadMgr } from "../../core/state/UnreadMgr";
import { PauseResumeMgr } from "../../core/visibility/PauseResumeMgr";
import { isNotificationCenterEnabled } from "./isNotificationCenterEnabled";
import { notificationInbox } from "./NotificationInbox";

let followsApp = false;

/** Called by the shell's start for a signed-in user. */
export async function initializeNotifications(): Promise<void> {
  if (!authMgr.hasUser() || !isNotificationCenterEnabled()) return;
  if (!followsApp) followApp();
  await refresh();
}

function followApp(): void {
  followsApp = true;
  notificationInbox.on("unseenCount", ({ unseen }) => UnreadMgr.toggleUnseenNotifications(unseen > 0));
  // Whatever is new elsewhere in the app has often sent a notification, too.
  UnreadMgr.on("hasUnreadsChanged", ({ oldValue, newValue }) => {
    // The inbox's own count changes none of the values.
    if (newValue !== oldValue) void notificationInbox.refreshUpdates();
  });
  PauseResumeMgr.subscribeToResume(refresh);
  PauseResumeMgr.subscribeToPause(notificationInbox.stopLiveUpdate);
}

async function refresh(): Promise<void> {
  notificationInbox.goOnLater();
  await notificationInbox.reload();
  // A list that is being read has stayed as it was: only a check tells of new entries.
  if (notificationInbox.isInboxActive) await notificationInbox.startLiveUpdate();
}
