/** How upload components store a file: one function for all of them, set by the app at its start. */
import type { FileHandle } from "../adapters/FileHandle";
import type { MediaRecord } from "./records";

export interface MediaUpload {
  upload(file: FileHandle): Promise<MediaRecord>;
}

let mediaUpload: MediaUpload | undefined;

export const getMediaUpload = (): MediaUpload | undefined => mediaUpload;

export function setMediaUpload(upload: MediaUpload): void {
  mediaUpload = upload;
}
