/**
 * Tells somebody who is using the app that the session has ended. The notice leads to the sign-in, and from there
 * back to the same page, when the user chooses: what is being written may have to be kept first.
 */
import { i18n } from "../../core/i18n/i18n";
import { authMgr } from "../../core/session/authMgr";
import { reloadPage } from "../../core/session/startAnew";
import { Growl } from "../../ui-kit/growl/Growl";

let notice: HTMLElement | undefined;

export function tellOfEndedSessions(): void {
  authMgr.on("sessionEnded", () => {
    // A start finds out by itself.
    const isInUse = document.documentElement.classList.contains("loggedin");
    if (!isInUse || notice?.isConnected) return;
    notice = new Growl(
      { type: "NotAuthenticatedException" },
      {
        type: "error",
        sticky: true,
        action: { text: i18n.get("feed.public.login.button"), run: () => reloadPage() },
      },
    );
  });
}
