/** Lets the user take or pick a photo or a video with the means of the native shell, which enters itself here. */
import type { FileHandle } from "./FileHandle";

export const containerFile: {
  /** Answers null when the user cancels. */
  request?: (options: { type?: "image" | "video" }) => Promise<FileHandle | null>;
} = {};
