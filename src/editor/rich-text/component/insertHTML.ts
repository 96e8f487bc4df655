/** Inserts markup at the caret; where the caret stands on something that it cannot enter, right behind that. */
import type { Editor } from "./hugerte";
import { continueBehind } from "./insertBlock";
import { blockAtCaret } from "./nodes";

export function insertHTML(editor: Editor, html: string): void {
  const block = blockAtCaret(editor);
  editor.undoManager.transact(() => {
    if (block) continueBehind(editor, block);
    editor.insertContent(html);
  });
}
