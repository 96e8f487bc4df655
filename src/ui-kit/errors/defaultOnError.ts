/** Tells the user that a call failed. Plain functions: they are handed around as failure callbacks. */
import type { ServerException } from "../../core/api/ServerException";
import { i18n } from "../../core/i18n/i18n";
import { Growl, type GrowlMessage } from "../growl/Growl";
import { formatBytes, getMaxFileUploadSize } from "../text/byteSizes";

/** Shows nothing for a call that the user or the app cancelled. */
export function defaultOnError(error?: unknown): void {
  const { type, name } = (error ?? {}) as { type?: string; name?: string };
  if (type === "req-abort-by-user" || name === "AbortError") return;
  new Growl((error ?? {}) as GrowlMessage, { type: "error" });
}

/** The uploads that did not fail for their size. */
const otherReasons = [
  "req-abort-by-user",
  "req-abort-bad-connection",
  "req-abort-server-down",
  "MalwareFoundException",
];

/** Most failed uploads are too big, but the server does not say so. */
export function defaultOnUploadError(error?: unknown, maximumSize?: number): void {
  const { type, identifier } = (error ?? {}) as Partial<ServerException>;
  const mayBeTooBig = identifier !== 40003 && type && !otherReasons.includes(type);
  if (!mayBeTooBig) defaultOnError(error);
  else {
    const limit = formatBytes(maximumSize ?? getMaxFileUploadSize());
    defaultOnError(i18n.get("error.FileUpload.possibly-too-big", limit));
  }
}
