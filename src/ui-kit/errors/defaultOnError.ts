/** Tells the user that a call failed. Plain functions: they are handed around as failure callbacks. */
import { isChunkFailure, showChunkFailure } from "../../core/failures/chunkFailure";
import { authMgr } from "../../core/session/authMgr";
import { Growl } from "../growl/Growl";
import { toErrorRecord } from "./errorText";

/** Shows nothing for a call that the user or the app cancelled. */
export function defaultOnError(error?: unknown): void {
  if (isChunkFailure(error)) {
    showChunkFailure(error);
    return;
  }
  const failure = typeof error === "string" ? error : toErrorRecord(error);
  const type = typeof failure === "string" ? undefined : failure.type;
  if (type === "req-abort-by-user") return;
  // The end of a session is told once, whichever calls fail for it.
  if (type === "NotAuthenticatedException" && authMgr.getUser()) return;
  new Growl(failure, { type: "error" });
}
