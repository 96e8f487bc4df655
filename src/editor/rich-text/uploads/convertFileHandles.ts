import { BrowserFileHandle } from "../../../core/adapters/BrowserFileHandle";
import type { FileHandle } from "../../../core/adapters/FileHandle";

/** For files that were dropped or pasted, which the runtime did not pick. */
export const convertFileHandles = (files: Iterable<File>): FileHandle[] =>
  Array.from(files, (file) => new BrowserFileHandle(file, file.name));
