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
  UnreadMgr.on("hasUnreadsChanged", () => void notificationInbox.refreshUpdates());
  PauseResumeMgr.subscribeToResume(refresh);
  PauseResumeMgr.subscribeToPause(notificationInbox.stopLiveUpdate);
}

async function refresh(): Promise<void> {
  await notificationInbox.reload();
  await notificationInbox.startLiveUpdate();
}
