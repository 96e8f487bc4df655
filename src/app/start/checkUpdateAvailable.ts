/*
 * Compares what the session recommends with what the user has already been shown, and opens a
 * dialog when there is something new. It runs shortly after a start and again at the end of each
 * successful refreshApp, so it has to be cheap and silent in the usual case.
 */
import { containerBridge } from "../../core/adapters/containerBridge";
import { App } from "../../core/config/App";
import { i18n } from "../../core/i18n/i18n";
import { authMgr } from "../../core/session/authMgr";

/** Inside a native shell, offers each recommended app version once. */
export async function checkUpdateAvailable(): Promise<void> {
  const downloadLink = authMgr.getCustomDownloadLink();
  const version = authMgr.getUpdateVersion();
  if (!App.isNative || !downloadLink || !version || authMgr.hasSeenUpdateNotification(version)) return;

  // Fetched after the checks, so a start without an update does not load the dialog.
  const [{ Dialog }, { openLink }] = await Promise.all([
    import("../../ui-kit/dialog/Dialog"),
    import("../../ui-kit/links/openLink"),
  ]);
  const opensThroughServer = App.isIOS && containerBridge().isContainer;
  const link = opensThroughServer ? authMgr.getRedirectURL(downloadLink) : downloadLink;
  const dialog = new Dialog(
    {
      type: "confirm",
      headline: i18n.get("update.recommended.title"),
      content: i18n.get("update.recommended.content", i18n.get("app.title")),
      okButtonText: i18n.get("update.recommended.install"),
      okButtonLink: downloadLink,
      cancelButtonText: i18n.get("update.recommended.cancel"),
      cssClass: "update-notification",
      autoHide: false,
    },
    () => openLink({ useDefault: true }, link),
    () => dialog.hide(),
  );
  // Comes last: if loading or building the dialog fails, the version stays unmarked and is offered
  // again.
  authMgr.markUpdateNotificationSeen(version);
}
