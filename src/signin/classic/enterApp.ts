/** The last steps of every sign-in: from a session to the app that starts with it. */
import type { SessionInfo } from "../../core/api/records";
import type { ServerException } from "../../core/api/ServerException";
import { afterSignupStep } from "../afterSignupStep";
import { reload } from "../../core/session/reload";
import { forgetForcedSteps } from "../frame/forcedSteps";

/** Settles only when the user chooses groups first, and fails when the session cannot be used. */
export function enterApp(session: SessionInfo, isChoosingGroups: () => boolean): Promise<void> {
  return new Promise((resolve, reject) => {
    const fail = (error: ServerException = { type: "unknown-error" }) => reject(error as unknown as Error);
    const finish = ({ user }: SessionInfo) => {
      if (!user) fail();
      else if (isChoosingGroups()) resolve();
      else void startAnew();
    };
    afterSignupStep(session, null, finish, fail);
  });
}

/** The app has taken the session over and begins with it. Never settles, so that nobody presses anything until then. */
export function startAnew(): Promise<never> {
  forgetForcedSteps();
  // An app that runs for this user already, to have a password set, does not begin again by itself.
  if (document.documentElement.classList.contains("loggedin")) reload();
  return new Promise(() => undefined);
}
