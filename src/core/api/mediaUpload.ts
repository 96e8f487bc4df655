/** How upload components store a file: one function for all of them, the media service's unless another is set. */
import type { FileHandle } from "../adapters/FileHandle";
import type { MediaRecord } from "./records";

export interface MediaUpload {
  upload(file: FileHandle, signal?: AbortSignal): Promise<MediaRecord>;
}

/** Its code comes with the first file. */
let mediaUpload: MediaUpload = {
  upload: async (...given) => (await import("./MediaClient")).MediaClient.getInstance().upload(...given),
};

export const getMediaUpload = (): MediaUpload => mediaUpload;

export function setMediaUpload(upload: MediaUpload): void {
  mediaUpload = upload;
}
