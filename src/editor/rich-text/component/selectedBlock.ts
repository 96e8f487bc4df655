/**
 * An element that the caret cannot enter, such as a widget, can be selected. The component lets go of it when the focus
 * leaves the text, as for a dialog; what comes from there still belongs beside it.
 */
import type { Editor } from "./hugerte";
import { editabilityHolder, isClosed } from "./nodes";

const left = new WeakMap<Editor, HTMLElement>();

export function keepSelectedBlock(editor: Editor): void {
  const keep = () => {
    const block = blockAtCaret(editor);
    if (block) left.set(editor, block);
  };
  // Handlers that answer false would prevent what was to happen.
  const forget = () => void left.delete(editor);
  // Before the component hears of it.
  editor.on("blur", keep, true);
  // Once the browser has put the caret somewhere else.
  const selectAnew = () => {
    const block = left.get(editor);
    if (!editor.removed && block && editor.getBody().contains(block)) editor.selection.select(block);
  };
  editor.on("focus", () => setTimeout(selectAnew));
  editor.on("mousedown touchstart keydown Undo Redo", forget, true);
  editor.on("ExecCommand", ({ command }) => command === "mceFocus" || forget());
}

export function blockAtCaret(editor: Editor): HTMLElement | undefined {
  const block = left.get(editor);
  if (block && editor.getBody().contains(block)) return block;
  const holder = editabilityHolder(editor, editor.selection.getNode());
  return isClosed(holder) ? holder : undefined;
}
