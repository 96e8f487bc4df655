/** Where a selection ends right behind a table, the component would take all of the text for selected. */
import type { Editor } from "../component/hugerte";
import { innermost, isElement } from "../component/nodes";

export function deleteTables(editor: Editor): void {
  // Answers whether a table was dealt with; then the key or command must not delete once more.
  const deletes = () => {
    const table = tableAtEnd(editor);
    if (table) editor.undoManager.transact(() => deleteWithTable(editor, table));
    return table !== undefined;
  };
  editor.on("keydown", (event) => {
    if (/^(?:Backspace|Delete)$/.test(event.key) && deletes()) event.preventDefault();
  });
  editor.on("BeforeExecCommand", (event) => {
    if (/^(?:Forward)?Delete$/i.test(event.command) && deletes()) event.preventDefault();
    const table = event.command === "mceInsertContent" ? tableAtEnd(editor) : undefined;
    // The insertion itself is not prevented and goes on where the caret is left. The deletion gets
    // no undo level of its own.
    if (table) editor.undoManager.ignore(() => deleteWithTable(editor, table));
  });
}

function tableAtEnd({ selection }: Editor): HTMLElement | undefined {
  const { collapsed, endContainer, endOffset } = selection.getRng();
  // With the end at offset 2 of the body, the node at index 1 is the one just before it. At offset
  // 0, or in a text, there is none.
  const last = endContainer.childNodes[endOffset - 1];
  const table = endContainer.nodeName === "TABLE" ? endContainer : last;
  return !collapsed && isElement(table) && table.nodeName === "TABLE" ? table : undefined;
}

function deleteWithTable(editor: Editor, table: HTMLElement): void {
  const { dom, selection } = editor;
  const range = selection.getRng().cloneRange();
  const { previousElementSibling: previous } = table;
  // From the middle of "ab" to behind the table, the table goes first, the end moves behind "b",
  // and `Delete` takes only "b". The range no longer ends at a table, so the handler above lets
  // that command pass.
  if (previous && range.intersectsNode(previous)) {
    table.remove();
    const end = innermost(previous, "lastChild");
    if (end.nodeType === Node.TEXT_NODE) range.setEnd(end, end.textContent?.length ?? 0);
    else range.setEndAfter(end);
    selection.setRng(range);
    if (!range.collapsed) editor.execCommand("Delete");
  } else {
    // Nothing before the table is selected: an empty line takes its place and holds the caret.
    const line = dom.create("p", {}, "<br>");
    table.replaceWith(line);
    selection.setCursorLocation(line, 0);
  }
}
