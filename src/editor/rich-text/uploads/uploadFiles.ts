/** Sends files to the media server, side by side. */
import type { FileHandle } from "../../../core/adapters/FileHandle";
import { getMediaUpload } from "../../../core/api/mediaUpload";
import type { MediaRecord } from "../../../core/api/records";
import { defaultOnUploadError, refuseTooBig } from "../../../ui-kit/errors/uploadFailures";

/**
 * Hands over the records of the files that were stored, in the order of the files; the user is told of each other one.
 * The form cannot be saved until they stand where they belong.
 */
export async function uploadFiles(
  field: { block(): () => void },
  files: FileHandle[],
  place: (records: MediaRecord[]) => unknown,
): Promise<void> {
  const release = field.block();
  try {
    const records = await Promise.all(files.map(upload));
    await place(records.filter((record) => record !== undefined));
  } finally {
    release();
  }
}

async function upload(file: FileHandle): Promise<MediaRecord | undefined> {
  if (refuseTooBig(file)) return undefined;
  try {
    const record = await getMediaUpload().upload(file);
    const { type, url, width, height } = record.resourceInfo;
    if (url && (type !== "image" || (width && height))) return record;
    defaultOnUploadError({ type: "unknown-error" });
  } catch (error) {
    defaultOnUploadError(error);
  }
  return undefined;
}
