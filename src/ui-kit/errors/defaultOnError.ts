/** Tells the user that a call failed. Plain functions: they are handed around as failure callbacks. */
import { i18n } from "../../core/i18n/i18n";
import { authMgr } from "../../core/session/authMgr";
import { Growl } from "../growl/Growl";
import { ByteSizeUtil } from "../text/ByteSizeUtil";
import { getMaxFileUploadSize } from "../text/uploadLimits";
import { toErrorRecord } from "./errorText";

/** Shows nothing for a call that the user or the app cancelled. */
export function defaultOnError(error?: unknown): void {
  const failure = typeof error === "string" ? error : toErrorRecord(error);
  if (typeof failure !== "string" && failure.type === "req-abort-by-user") return;
  // The end of a session is told once, whichever calls fail for it.
  if (typeof failure !== "string" && failure.type === "NotAuthenticatedException" && authMgr.getUser())
    return;
  new Growl(failure, { type: "error" });
}

/** Uploads that did not fail for their size. */
const otherReasons = [
  "req-abort-by-user",
  "req-abort-bad-connection",
  "req-abort-server-down",
  "MalwareFoundException",
];

/** Most failed uploads are too big, but the server does not say so. 40003 comes with a text of its own. */
export function defaultOnUploadError(error?: unknown, maximumSize?: number): void {
  const failure = toErrorRecord(error);
  const { type, identifier } = failure;
  if (!type || identifier === 40003 || otherReasons.includes(type)) {
    defaultOnError(failure);
    return;
  }
  const limit = ByteSizeUtil.formatBytes(maximumSize ?? getMaxFileUploadSize());
  defaultOnError(i18n.get("error.FileUpload.possibly-too-big", limit));
}
