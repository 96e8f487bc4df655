/** The session goes on once the user has set a new password, which the sign-in page asks for. */
import type { ApiCallInfo } from "../../core/api/serverCall";
import type { ServerException } from "../../core/api/ServerException";
import { i18n } from "../../core/i18n/i18n";
import { isSomebodyWriting } from "../../core/page/unsaved";
import { authMgr } from "../../core/session/authMgr";
import { signInAgain } from "../../core/session/startAnew";
import { PrefixedStorage } from "../../core/storage/PrefixedStorage";
import { offerSignIn } from "../start/endedSession";
import {
  continueInClient,
  getApiCall,
  isAppInitialized,
  isInTheApp,
  stopsFirstPage,
  untilReload,
} from "./interruptedCall";

/** The sign-in page asks by itself after the first two. */
const callsOnTheirOwn = ["POST /api/recoveries", "POST /api/sessions", "POST /tracking/event"];

/**
 * The outcome tells the API layer how to go on: a rejection hands the failure to the caller, while
 * a returned value or promise takes its place. Calls that are listed by name are refused first,
 * before any mark is set.
 */
export async function changePassword(exception: ServerException, call: ApiCallInfo): Promise<unknown> {
  const name = getApiCall(call);
  if (callsOnTheirOwn.includes(name)) throw exception;
  if (authMgr.isPrivilegedArea()) return continueInClient(exception);

  if (stopsFirstPage(call)) {
    PrefixedStorage.setItem("enforce-change-password", true);
    throw exception;
  }
  if (isInTheApp()) {
    // Leaving the page now would lose what is being typed. The new start is only offered, and the
    // mark is not set until the user takes it up.
    if (isSomebodyWriting()) {
      offerSignIn("PasswordRequiredException", {
        text: i18n.get("new-signin.PasswordRequiredException.title"),
        run: startWithPassword,
      });
      throw exception;
    }
    // It is not awaited, because the interrupted call is to stay pending until the page reloads.
    void startWithPassword();
    return untilReload();
  }
  if (name === "GET /auth/discover" && !isAppInitialized()) {
    PrefixedStorage.setItem("enforce-change-password", true);
    return exception;
  }
  throw exception;
}

/**
 * The mark has to be stored before the sign-in begins, since the page may be left from then on.
 */
function startWithPassword(): Promise<void> {
  PrefixedStorage.setItem("enforce-change-password", true);
  return signInAgain();
}
