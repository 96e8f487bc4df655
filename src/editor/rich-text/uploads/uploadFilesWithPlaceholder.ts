/** Uploads files into the text, at the caret. */
import type { FileHandle } from "../../../core/adapters/FileHandle";
import { api } from "../../../core/api/api";
import type { Editor } from "../component/hugerte";
import type { RichTextField } from "../RichTextField";
import { renderMedia } from "./renderMedia";
import { uploadFiles } from "./uploadFiles";
import { UploadPlace } from "./UploadPlace";

/** `method` tells how the user chose the files. */
export async function uploadFilesWithPlaceholder(
  editor: Editor,
  field: RichTextField,
  files: FileHandle[],
  method: "click" | "drop",
): Promise<void> {
  // With an empty list there would be no first file to make the place from, and an upload of
  // nothing would be counted.
  if (files.length === 0) return;
  // Nobody waits for the tracking, so a slow answer does not hold up the upload.
  void api.trackFileUpload(method, files.length, "editor-content-attachment");
  // However many files there are, the place is made from the first one.
  const place = new UploadPlace(editor, files[0]);
  await uploadFiles(field, files, async (records) => place.close(await renderMedia(records, place.gallery)));
  field._registerChange();
}
