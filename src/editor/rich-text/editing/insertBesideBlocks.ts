/** What the caret cannot enter, such as a gallery, may be selected: what is inserted then does not take its place. */
import type { Editor } from "../component/hugerte";
import { continueBehind, insertParagraphBefore } from "../component/insertBlock";
import { blockAtCaret } from "../component/nodes";

export function insertBesideBlocks(editor: Editor): void {
  editor.on("BeforeExecCommand", ({ command, value }) => {
    const selected = command === "mceInsertContent" && blockAtCaret(editor);
    if (!selected) return;
    if (!editor.dom.isBlock(selected)) editor.selection.collapse(false);
    else if (String(value).startsWith("<table")) insertParagraphBefore(editor, selected);
    else continueBehind(editor, selected);
  });
}
