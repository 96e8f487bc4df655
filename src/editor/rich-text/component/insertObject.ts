/** Puts an object, or a line with a picture, into the text at the caret, and lets the writer go on behind it. */
import { offeredLine } from "../stored/unfinishedMarkup";
import type { Editor } from "./hugerte";
import { isElement, mark } from "./nodes";

/** Not those that the component draws as a caret. */
const lines = `:is(p, h1, h2, h3):not(${mark})`;

export function insertObject(editor: Editor, element: HTMLElement): void {
  editor.undoManager.transact(() => {
    placeAtCaret(editor, element);
    continueBehind(editor, element);
  });
  editor.nodeChanged();
}

/** In the place of the old element, if that is still there. */
export function putObject(editor: Editor, element: HTMLElement, old?: HTMLElement): void {
  if (old && editor.getBody().contains(old)) editor.undoManager.transact(() => old.replaceWith(element));
  else insertObject(editor, element);
}

/** The component knows where an object has its place. */
export function placeAtCaret(editor: Editor, element: HTMLElement): void {
  editor.insertContent(`<div class="place-at-caret">&nbsp;</div>`);
  const place = editor.getBody().querySelector(".place-at-caret");
  if (place) place.replaceWith(element);
  else editor.getBody().append(element);
}

export function continueBehind(editor: Editor, element: Element): void {
  // Empty pieces of text may be left where the line was divided.
  element.parentElement?.normalize();
  const next = element.nextSibling;
  const isSameLine = next && (isElement(next) ? !editor.dom.isBlock(next) : next.textContent?.trim());
  if (isSameLine) {
    editor.selection.setCursorLocation(next, 0);
    return;
  }
  const follower = element.nextElementSibling;
  const line = follower?.matches(lines)
    ? follower
    : editor.dom.create("p", { [offeredLine]: "true" }, "<br>");
  if (line !== follower) element.after(line);
  editor.selection.setCursorLocation(line, 0);
}

export function insertParagraphBefore(editor: Editor, next: HTMLElement): void {
  editor.undoManager.transact(() => {
    const line = editor.dom.create("p", {}, "<br>");
    next.before(line);
    editor.selection.setCursorLocation(line, 0);
  });
}
