/**
 * Browsers select nothing at all where a text begins or ends with something that the caret cannot enter. Then all is
 * selected from the first line to the last one.
 */
import type { Editor } from "../component/hugerte";
import { editabilityHolder, isElement } from "../component/nodes";

export function selectLines(editor: Editor): void {
  editor.on("BeforeExecCommand", (event) => {
    if (event.command !== "SelectAll") return;
    // All of a part of a widget can be selected.
    if (editabilityHolder(editor, editor.selection.getNode())?.contentEditable === "true") return;
    const parts = [...editor.getBody().children].filter((part) => isElement(part) && !part.dataset.mceBogus);
    const lines = parts.filter((part) => (part as HTMLElement).isContentEditable);
    const [first, last] = [lines[0], lines.at(-1)];
    if (!first || !last || (first === parts[0] && last === parts.at(-1))) return;
    event.preventDefault();
    const range = editor.dom.createRng();
    // In the cells of a table: behind it, the component would delete the rest of the text as well.
    range.setStartBefore(innermost(first, "firstChild"));
    range.setEndAfter(innermost(last, "lastChild"));
    editor.selection.setRng(range);
  });
}

function innermost(node: Node, side: "firstChild" | "lastChild"): Node {
  const child = node[side];
  return child ? innermost(child, side) : node;
}
