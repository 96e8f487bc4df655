/** Tells the user that a call failed. Plain functions: they are handed around as failure callbacks. */
import { isChunkFailure, showChunkFailure } from "../../core/failures/chunkFailure";
import { authMgr } from "../../core/session/authMgr";
import { Growl, type GrowlOptions } from "../growl/Growl";
import { toErrorRecord } from "./errorText";

/** That somebody has to sign in again, whichever calls fail for it. */
const toldOnce = ["NotAuthenticatedException", "PasswordRequiredException"];

export const defaultOnError = (error?: unknown): void => tellFailure(error);

/** Shows nothing for a call that the user or the app cancelled. */
export function tellFailure(error?: unknown, options?: GrowlOptions): void {
  if (isChunkFailure(error)) {
    showChunkFailure(error);
    return;
  }
  const failure = typeof error === "string" ? error : toErrorRecord(error);
  const type = typeof failure === "string" ? undefined : failure.type;
  if (type === "req-abort-by-user") return;
  if (type && toldOnce.includes(type) && authMgr.getUser()) return;
  new Growl(failure, { type: "error", ...options });
}
