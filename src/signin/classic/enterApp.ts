/** The last steps of every sign-in: from a session to the app that starts with it. */
import type { SessionInfo } from "../../core/api/records";
import type { ServerException } from "../../core/api/ServerException";
import { afterSignupStep } from "../afterSignupStep";
import { startAnew } from "../frame/startAnew";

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
