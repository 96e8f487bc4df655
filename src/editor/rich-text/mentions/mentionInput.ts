/** The "@" and what has been typed behind it, held together until it becomes a mention. Never stored. */
import type { Editor } from "../component/hugerte";
import { replaceLetters } from "../component/nodes";
import { mentionInput } from "../stored/unfinishedMarkup";

const inputs = (editor: Editor) => [...editor.getBody().querySelectorAll(`.${mentionInput}`)];

/** Takes the "@" before the caret, or what else the pattern finds there; false where there is none. */
export function openInput(editor: Editor, pattern = /@$/): boolean {
  const { startContainer: node, startOffset: offset } = editor.selection.getRng();
  const text = node.nodeType === Node.TEXT_NODE ? (node as Text) : undefined;
  const [typed] = text?.data.slice(0, offset).match(pattern) ?? [];
  if (!text || !typed) return false;
  editor.undoManager.ignore(() => {
    const input = editor.dom.create("span", { class: mentionInput });
    replaceLetters(text, offset - typed.length, offset, input);
    input.append(typed);
    editor.selection.setCursorLocation(input.firstChild ?? input, typed.length);
  });
  return true;
}

export function isCaretInInput(editor: Editor): boolean {
  const node = editor.selection.getRng().startContainer;
  return inputs(editor).some((input) => input.contains(node));
}

/** What stands behind the "@"; nothing when that has gone. */
export function readInput(editor: Editor): string | undefined {
  const [input, ...others] = inputs(editor);
  const text = input?.textContent ?? "";
  return others.length === 0 && text.startsWith("@") ? text.slice(1) : undefined;
}

/** Some phones type the "@" once more. */
export function writeInput(editor: Editor, term: string): void {
  const [input] = inputs(editor);
  if (!input) return;
  input.textContent = `@${term}`;
  editor.selection.setCursorLocation(input.firstChild ?? input, term.length + 1);
}

/** What was typed stays as text. */
export function closeInput(editor: Editor): void {
  const open = inputs(editor);
  if (open.length === 0) return;
  const bookmark = editor.selection.getBookmark();
  for (const input of open) input.replaceWith(...input.childNodes);
  editor.selection.moveToBookmark(bookmark);
  editor.selection.collapse();
}

export function replaceInput(editor: Editor, element: HTMLElement): void {
  editor.undoManager.transact(() => {
    const [input, ...others] = inputs(editor);
    others.forEach((other) => other.remove());
    input?.replaceWith(element);
    // Typing goes on behind it.
    const space = editor.getDoc().createTextNode("\u00a0");
    element.after(space);
    editor.focus();
    editor.selection.setCursorLocation(space, 1);
  });
}
