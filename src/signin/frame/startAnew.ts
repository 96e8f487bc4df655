import { reload } from "../../core/session/reload";
import { forgetForcedSteps } from "./forcedSteps";

/** The app has taken the session over and begins with it. Never settles, so that nobody presses anything until then. */
export function startAnew(): Promise<never> {
  forgetForcedSteps();
  // An app that runs for this user already, to have a password set, does not begin again by itself.
  if (document.documentElement.classList.contains("loggedin")) reload();
  return new Promise(() => undefined);
}
