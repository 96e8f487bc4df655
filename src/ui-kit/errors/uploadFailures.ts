/** Tells the user why a file has not been stored. */
import type { FileHandle } from "../../core/adapters/FileHandle";
import { i18n } from "../../core/i18n/i18n";
import { sizeText } from "../text/ByteSizeUtil";
import { getMaxFileUploadSize } from "../text/uploadLimits";
import { defaultOnError } from "./defaultOnError";
import { toErrorRecord } from "./errorText";

/** Before it is sent. Answers whether the file is too big. */
export function refuseTooBig(file: FileHandle, limit = getMaxFileUploadSize()): boolean {
  if ((file.fileSize() ?? 0) <= limit) return false;
  defaultOnError(i18n.get("error.FileUpload.too-big", sizeText(limit)));
  return true;
}

/** Not because of the file. */
const otherReasons = /^(req-abort|InternalServer)/;
/** Their texts say nothing about a file. */
const vagueReasons = /^(unknown-error|InvalidParameter|MissingParameter|NotFound)/;

const isVague = (type: string) =>
  vagueReasons.test(type) || (!otherReasons.test(type) && i18n.get(`error.${type}`, null, null) === null);

/** Where the server gives no reason, the file is most often too big. 40003 comes with a text of its own. */
export function defaultOnUploadError(error?: unknown, maximumSize?: number): void {
  const failure = toErrorRecord(error);
  const { type, identifier } = failure;
  if (type?.includes("wrong-type")) {
    defaultOnError({ type: "wrong-type" });
    return;
  }
  if (!type || !isVague(type) || identifier === 40003) {
    defaultOnError(failure);
    return;
  }
  const limit = sizeText(maximumSize ?? getMaxFileUploadSize());
  defaultOnError(i18n.get("error.FileUpload.possibly-too-big", limit));
}
