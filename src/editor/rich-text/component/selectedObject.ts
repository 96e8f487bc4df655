/**
 * An object is what the caret cannot enter: a widget, a content block, a gallery. It can be selected, but the component
 * lets go of it when the focus leaves the text, as for a dialog; what comes from there still belongs beside it.
 */
import type { Editor } from "./hugerte";
import { editabilityHolder, isClosed } from "./nodes";

const left = new WeakMap<Editor, HTMLElement>();

export function keepSelectedObject(editor: Editor): void {
  const keep = () => {
    const object = objectAtCaret(editor);
    if (object) left.set(editor, object);
  };
  // Handlers that answer false would prevent what was to happen.
  const forget = () => void left.delete(editor);
  // Before the component hears of it.
  editor.on("blur", keep, true);
  // Once the browser has put the caret somewhere else.
  const selectAnew = () => {
    const object = left.get(editor);
    if (!editor.removed && object && editor.getBody().contains(object)) editor.selection.select(object);
  };
  editor.on("focus", () => setTimeout(selectAnew));
  editor.on("mousedown touchstart keydown Undo Redo", forget, true);
  editor.on("ExecCommand", ({ command }) => command === "mceFocus" || forget());
}

export function objectAtCaret(editor: Editor): HTMLElement | undefined {
  const object = left.get(editor);
  if (object && editor.getBody().contains(object)) return object;
  const holder = editabilityHolder(editor, editor.selection.getNode());
  return isClosed(holder) ? holder : undefined;
}
