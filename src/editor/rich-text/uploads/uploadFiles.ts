/** Sends files to the media server, side by side. */
import type { FileHandle } from "../../../core/adapters/FileHandle";
import { getMediaUpload } from "../../../core/api/mediaUpload";
import type { MediaRecord } from "../../../core/api/records";
import { defaultOnUploadError, refuseTooBig } from "../../../ui-kit/errors/uploadFailures";

/**
 * Hands over the records of the files that were stored, in the order of the files; the user is told of each other one.
 * The form cannot be saved until they stand where they belong, or until nobody wants them any more.
 */
export async function uploadFiles(
  field: { block(): () => void },
  files: FileHandle[],
  place: (records: MediaRecord[]) => unknown,
  unwanted: AbortSignal,
): Promise<void> {
  const release = field.block();
  unwanted.addEventListener("abort", release);
  try {
    const records = await Promise.all(files.map((file) => upload(file, unwanted)));
    if (!unwanted.aborted) await place(records.filter((record) => record !== undefined));
  } finally {
    release();
  }
}

async function upload(file: FileHandle, unwanted: AbortSignal): Promise<MediaRecord | undefined> {
  if (refuseTooBig(file)) return undefined;
  try {
    const record = await getMediaUpload().upload(file, unwanted);
    const { type, url, width, height } = record.resourceInfo;
    if (url && (type !== "image" || (width && height))) return record;
    defaultOnUploadError({ type: "unknown-error" });
  } catch (error) {
    if (!unwanted.aborted) defaultOnUploadError(error);
  }
  return undefined;
}
