/** Puts an element with lines of its own into the text, at the caret, and lets the writer go on behind it. */
import type { Editor } from "./hugerte";
import { blockAtCaret } from "./selectedBlock";

const lines = "p, h1, h2, h3";

export function insertBlock(editor: Editor, element: HTMLElement): void {
  editor.undoManager.transact(() => {
    placeAtCaret(editor, element);
    continueBehind(editor, element);
  });
  editor.nodeChanged();
}

/** In the place of the old element, if that is still there. */
export function putBlock(editor: Editor, element: HTMLElement, old?: HTMLElement): void {
  if (old && editor.getBody().contains(old)) editor.undoManager.transact(() => old.replaceWith(element));
  else insertBlock(editor, element);
}

/** A line with text is divided; lists and tables, and what the caret cannot enter, stay whole. */
export function placeAtCaret(editor: Editor, element: HTMLElement): void {
  const node = editor.selection.getNode();
  const whole = blockAtCaret(editor) ?? node.closest("ul, ol, table");
  const line = node.closest<HTMLElement>(lines);
  if (whole) whole.after(element);
  else if (!line) editor.getBody().append(element);
  else if (editor.dom.isEmpty(line)) line.before(element);
  else {
    const mark = editor.dom.create("span", {}, "\u200b");
    editor.selection.collapse();
    editor.selection.getRng().insertNode(mark);
    editor.dom.split(line, mark, element);
  }
}

export function continueBehind(editor: Editor, element: Element): void {
  const next = element.nextElementSibling;
  const line = next?.matches(lines) ? next : editor.dom.create("p", {}, "<br>");
  if (line !== next) element.after(line);
  editor.selection.setCursorLocation(line, 0);
}

export function insertParagraphBefore(editor: Editor, block: HTMLElement): void {
  editor.undoManager.transact(() => {
    const line = editor.dom.create("p", {}, "<br>");
    block.before(line);
    editor.selection.setCursorLocation(line, 0);
  });
}
