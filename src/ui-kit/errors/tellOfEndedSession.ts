/**
 * The server no longer knows the session of somebody who is using the app. The notice leads to the sign-in, and
 * from there back to the same page, when the user chooses: what is being written may have to be kept first.
 */
import { i18n } from "../../core/i18n/i18n";
import { authMgr } from "../../core/session/authMgr";
import { Growl } from "../growl/Growl";
import { toErrorRecord } from "./errorText";

/** False for any other failure. */
export function tellOfEndedSession(error: unknown): boolean {
  const failure = toErrorRecord(error);
  if (failure.type !== "NotAuthenticatedException" || !authMgr.getUser()) return false;
  const button = document.createElement("button");
  button.type = "button";
  button.className = "growl-action";
  button.textContent = i18n.get("feed.public.login.button");
  button.addEventListener("click", startAfresh);
  new Growl(failure, { type: "error", sticky: true }).append(button);
  return true;
}

async function startAfresh(): Promise<void> {
  const { reload } = await import("../../core/session/reload");
  reload();
}
