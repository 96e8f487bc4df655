/** Browsers do not find the beginning or end of a text that the caret cannot enter there. */
import type { Editor } from "../component/hugerte";
import { editedPart, isCaretAtEdge } from "../component/nodes";
import { findClosedEnd } from "./helperParagraphs";
import { isWrapper } from "./wrappers";

export function goToEnds(editor: Editor): void {
  // Beside a block that ends the text, browsers would go on into marks, and what is written there is not stored.
  editor.on("keydown", (event) => {
    if (!/^Arrow(?:Up|Down)$/.test(event.key) || !editor.selection.getNode().dataset.mceCaret) return;
    const direction = event.key === "ArrowDown" ? "nextSibling" : "previousSibling";
    if (isCaretAtEdge(editor, editor.getBody(), direction)) event.preventDefault();
  });
  editor.on("keydown", (event) => {
    const { key, ctrlKey, metaKey, shiftKey } = event;
    const isForward = key === "End" || key === "ArrowDown";
    const leadsToEnd = /^(?:Home|End)$/.test(key) ? ctrlKey : /^Arrow(?:Up|Down)$/.test(key) && metaKey;
    if (!leadsToEnd || event.isDefaultPrevented()) return;
    const { dom, selection } = editor;
    const side = isForward ? "lastChild" : "firstChild";
    const text = shiftKey ? editedPart(editor) : editor.getBody();
    const object = findClosedEnd(text, dom.isBlock, side);
    if (!object) return;
    event.preventDefault();
    const range = selection.getRng().cloneRange();
    // A selection leads as far as there are lines, also to a table in its wrappers.
    const lines = ([...text.children] as HTMLElement[]).filter((child) => child.isContentEditable);
    const line = shiftKey && (isForward ? lines.at(-1) : lines[0]);
    const tableIn = (node: HTMLElement): HTMLElement => {
      const inner = isWrapper(node) && findClosedEnd(node, dom.isBlock, side);
      return inner ? tableIn(inner) : node;
    };
    const end = line ? tableIn(line) : object;
    if (isForward) range.setEndAfter(end);
    else range.setStartBefore(end);
    if (!shiftKey) range.collapse(!isForward);
    else if (range.collapsed) return;
    selection.setRng(range, isForward);
    selection.getNode().scrollIntoView({ block: "nearest" });
  });
}
