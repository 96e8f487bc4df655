/** What the Enter key does where the component would do nothing, or harm. */
import type { Editor } from "../component/hugerte";
import { insertParagraphBefore } from "../component/insertObject";
import { editabilityHolder, isClosed } from "../component/nodes";
import type { RichTextField } from "../RichTextField";
import { isInTitle } from "./labels";

export function handleEnter(editor: Editor, field: RichTextField): void {
  editor.on("keydown", (event) => {
    if (event.key !== "Enter" || event.isDefaultPrevented()) return;
    const holder = editabilityHolder(editor, editor.selection.getNode());
    if (field.options.preventEnter) event.preventDefault();
    else if (isClosed(holder)) {
      event.preventDefault();
      insertParagraphBefore(editor, holder);
    } else if (isInTitle(editor)) {
      event.preventDefault();
      editor.execCommand("InsertLineBreak");
    } else if (!event.shiftKey && dividesEntry(editor)) event.preventDefault();
    // A picture that a click has selected stays, and the new line stands below it.
    else if (editor.selection.getNode().nodeName === "IMG") editor.selection.collapse(false);
  });
  // Browsers scroll to what is typed, but not to a line that is still empty.
  editor.on("NewBlock", ({ newBlock }) => newBlock.scrollIntoView({ block: "nearest" }));
}

/** What stands behind a rule or a table in an entry of a list is no beginning, for which the component takes it. */
function dividesEntry(editor: Editor): boolean {
  const { collapsed, startContainer: text, startOffset } = editor.selection.getRng();
  const { parentNode: entry, previousSibling: previous } = text;
  if (!collapsed || startOffset > 0 || entry?.nodeName !== "LI" || !previous || !editor.dom.isBlock(previous))
    return false;
  editor.undoManager.transact(() => {
    const rest = editor.dom.createRng();
    rest.setStartBefore(text);
    rest.setEnd(entry, entry.childNodes.length);
    const next = editor.dom.create("li");
    next.append(rest.extractContents());
    editor.dom.insertAfter(next, entry);
    editor.selection.setCursorLocation(text, 0);
  });
  return true;
}
