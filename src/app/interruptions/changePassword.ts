/** The session goes on once the user has set a new password, which the sign-in page asks for. */
import type { ApiCallInfo } from "../../core/api/serverCall";
import type { ServerException } from "../../core/api/ServerException";
import { authMgr } from "../../core/session/authMgr";
import { reload } from "../../core/session/reload";
import { PrefixedStorage } from "../../core/storage/PrefixedStorage";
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

export async function changePassword(exception: ServerException, call: ApiCallInfo): Promise<unknown> {
  const name = getApiCall(call);
  if (callsOnTheirOwn.includes(name)) throw exception;
  if (authMgr.isPrivilegedArea()) return continueInClient(exception);

  if (stopsFirstPage(call)) {
    PrefixedStorage.setItem("enforce-change-password", true);
    throw exception;
  }
  if (isInTheApp()) {
    PrefixedStorage.setItem("enforce-change-password", true);
    reload();
    return untilReload();
  }
  if (name === "GET /auth/discover" && !isAppInitialized()) {
    PrefixedStorage.setItem("enforce-change-password", true);
    return exception;
  }
  throw exception;
}
