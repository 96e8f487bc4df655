import { BrowserFileHandle } from "../../../core/adapters/BrowserFileHandle";
import type { FileHandle } from "../../../core/adapters/FileHandle";

/**
 * For files that were dropped or pasted, which the runtime did not pick. Those from the text's frame are no files of
 * this window before they are copied.
 */
export const convertFileHandles = (files: Iterable<File>): FileHandle[] =>
  Array.from(files, (file) => {
    const { name, type } = file;
    return new BrowserFileHandle(new File([file], name, { type }), name);
  });
