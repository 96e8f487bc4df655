/**
 * Tells somebody who is using the app that they have to sign in again. The notice leads there, and back to the same
 * page, when the user chooses: what is being written may have to be kept first.
 */
import { i18n } from "../../core/i18n/i18n";
import { stopAsking } from "../../core/page/unsaved";
import { authMgr } from "../../core/session/authMgr";
import { signInAgain, startForAnother } from "../../core/session/startAnew";
import { Growl, type GrowlOptions } from "../../ui-kit/growl/Growl";

let notice: HTMLElement | undefined;

export function tellOfEndedSessions(): void {
  authMgr.on("sessionEnded", () => {
    // Whoever signs in again finds everything as it was.
    stopAsking();
    // A start finds out by itself.
    const isInUse = document.documentElement.classList.contains("loggedin");
    if (!isInUse) return;
    const action = { text: i18n.get("feed.public.login.button"), run: signInAgain };
    offerSignIn("NotAuthenticatedException", action);
  });
  authMgr.on("sessionRenewed", () => notice?.remove());
  authMgr.once("sessionReplaced", startForAnother);
}

/** `type` names the text. */
export function offerSignIn(type: string, action: GrowlOptions["action"]): void {
  if (!notice?.isConnected) notice = new Growl({ type }, { type: "error", sticky: true, action });
}
