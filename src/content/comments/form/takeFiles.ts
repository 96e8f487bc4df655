/** Lets an area take files that are dropped on it or pasted into it. */
import type { ClipboardEvent, DragEvent, HTMLAttributes } from "react";
import { BrowserFileHandle } from "../../../core/adapters/BrowserFileHandle";
import type { FileHandle } from "../../../core/adapters/FileHandle";
import { plainText } from "../../../ui-kit/html/sanitize";

const dropClass = "dropzone";

/** Office programs add a picture of the text that was copied. Beside a copied picture, markup holds no words. */
const holdsWords = (data: DataTransfer) => plainText(data.getData("text/html")).trim() !== "";

/** Only the first file counts. Text is dropped and pasted as ever. */
export function takeFiles<E extends HTMLElement>(onFile: (file: FileHandle) => unknown): HTMLAttributes<E> {
  const take = (event: DragEvent | ClipboardEvent, data: DataTransfer) => {
    const [file] = data.files;
    if (!file) return;
    event.preventDefault();
    onFile(new BrowserFileHandle(file, file.name));
  };
  const mark = ({ currentTarget }: DragEvent, isOver: boolean) => {
    currentTarget.classList.toggle(dropClass, isOver);
  };
  return {
    onDragOver: (event) => {
      if (!event.dataTransfer.types.includes("Files")) return;
      event.preventDefault();
      mark(event, true);
    },
    onDragLeave: (event) => mark(event, false),
    onDrop: (event) => {
      mark(event, false);
      take(event, event.dataTransfer);
    },
    onPaste: (event) => {
      if (!holdsWords(event.clipboardData)) take(event, event.clipboardData);
    },
  };
}
