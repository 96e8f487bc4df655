/** The picture of a comment that is being written, from the chosen file to the stored record. */
import { useState } from "react";
import type { FileHandle } from "../../../core/adapters/FileHandle";
import { api } from "../../../core/api/api";
import type { Images } from "../../../core/api/records";
import { defaultOnUploadError, refuseTooBig } from "../../../ui-kit/errors/uploadFailures";
import { ImageUploadApi } from "../../../ui-kit/media/image-upload/ImageUploadApi";

export type ChoosingMethod = "click" | "drop";

export interface CommentImageUpload {
  isUploading: boolean;
  /** Address of the file that is on its way. */
  preview?: string;
  upload: (file: FileHandle, method: ChoosingMethod) => Promise<void>;
}

/**
 * Tracks one upload at a time and hands over the stored record once there is one. A failure goes
 * to defaultOnUploadError, so a failed upload leaves the same idle state behind as one that
 * worked.
 */
export function useCommentImage(onUploaded: (image: Images) => unknown): CommentImageUpload {
  const [preview, setPreview] = useState<string>();
  const [isUploading, setUploading] = useState(false);
  const upload = async (file: FileHandle, method: ChoosingMethod) => {
    if (isUploading || refuseTooBig(file)) return;
    setUploading(true);
    // The preview is a bonus: if no address can be made, the upload goes on without one.
    const address = await file.previewUri().catch(() => null);
    setPreview(address ?? undefined);
    try {
      onUploaded(await store(file, method));
    } catch (error) {
      defaultOnUploadError(error);
    }
    setUploading(false);
    setPreview(undefined);
    // An object URL keeps its file in memory until it is revoked. That waits until the upload has
    // ended and the preview is cleared.
    if (address) URL.revokeObjectURL(address);
  };
  return { isUploading, preview, upload };
}

async function store(file: FileHandle, method: ChoosingMethod): Promise<Images> {
  const image = await ImageUploadApi.getInstance().uploadImage("comment", file);
  // A record without either address counts as a failed upload: the throw ends in the catch of the
  // caller, and nothing is tracked or handed over.
  if (!image.compact?.url && !image.original_scaled?.url) throw { type: "unknown-error" };
  void api.trackFileUpload(method, 1, "comment-image");
  return image;
}
