/** Lets a plugin ask for a photo or a video with the means of the native shell, which enters itself here. */
import type { FileHandle } from "./FileHandle";

export const containerFile: {
  /** Answers null when the user cancels, or is choosing another file already. */
  request?: (options: { type?: "image" | "video" }) => Promise<FileHandle | null>;
} = {};
