/**
 * Words that are dragged to another place of the text take the way of those that are cut and pasted. Browsers would
 * leave looks of their own on them, and blanks at which no line can end.
 */
import type { Editor } from "../component/hugerte";
import { isClosed } from "../component/nodes";

export function dragWords(editor: Editor): void {
  let dragged: Range | undefined;
  editor.on("dragstart", () => {
    dragged = selectedWords(editor);
  });
  editor.on("dragend", () => {
    dragged = undefined;
  });
  editor.on("drop", (event) => {
    const words = dragged;
    if (!words || event.isDefaultPrevented()) return;
    event.preventDefault();
    const { selection } = editor;
    selection.setRng(words);
    const html = selection.getContent({ contextual: true });
    selection.placeCaretAt(event.clientX, event.clientY);
    const place = selection.getRng().cloneRange();
    const isInside = words.isPointInRange(place.startContainer, place.startOffset);
    if (isInside || !selection.isEditable()) {
      selection.setRng(words);
      return;
    }
    editor.undoManager.transact(() => {
      const isCopied = event.ctrlKey || event.altKey;
      if (!isCopied) {
        selection.setRng(words);
        editor.execCommand("Delete");
        selection.setRng(place);
      }
      editor.execCommand("mceInsertClipboardContent", false, { html, internal: true });
    });
  });
}

/** Nothing where more than one line, a picture or an object is selected. */
function selectedWords({ dom, selection }: Editor): Range | undefined {
  const range = selection.getRng();
  const [line, last] = [range.startContainer, range.endContainer].map((node) =>
    dom.getParent(node, dom.isBlock),
  );
  const hasObject =
    isClosed(selection.getNode()) || range.cloneContents().querySelector("img, [contenteditable]") !== null;
  const isWords = line === last && !range.collapsed && !hasObject && selection.isEditable();
  return isWords ? range.cloneRange() : undefined;
}
