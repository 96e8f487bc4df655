/** Inserts at the caret; where the caret stands on something that it cannot enter, right behind that. */
import { blockAtCaret } from "./nodes";
import type { Editor } from "./hugerte";

export function insertHTML(editor: Editor, content: string | HTMLElement): void {
  const html = typeof content === "string" ? content : content.outerHTML;
  const block = blockAtCaret(editor);
  editor.undoManager.transact(() => {
    if (block) {
      const line = editor.dom.create("p", {}, "<br>");
      editor.dom.insertAfter(line, block);
      editor.selection.setCursorLocation(line, 0);
    }
    editor.insertContent(html);
  });
}
