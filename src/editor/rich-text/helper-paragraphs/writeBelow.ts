/**
 * A click below a text that ends with a table or widget writes below it. The component would look for the nearest line,
 * which stands above.
 */
import type { Editor } from "../component/hugerte";
import { continueBehind } from "../component/insertObject";
import { objectAtCaret } from "../component/selectedObject";
import { lineOffered } from "../component/whenTextChanges";
import { findClosedEnd } from "./helperParagraphs";

export function writeBelow(editor: Editor): void {
  editor.on("click", ({ target, clientY }) => {
    const { body, documentElement } = editor.getDoc();
    const text = target === documentElement ? body : (target as HTMLElement);
    // What has been selected by drawing the mouse to there stays so.
    const isDrawn = !editor.selection.isCollapsed() && !objectAtCaret(editor);
    if (!text.isContentEditable || isDrawn) return;
    const last = findClosedEnd(text, editor.dom.isBlock);
    if (!last || clientY <= last.getBoundingClientRect().bottom) return;
    editor.undoManager.ignore(() => continueBehind(editor, last));
    editor.dispatch(lineOffered);
  });
}
