/** What the caret cannot enter is dragged in its stored form, and nothing can be dropped into it. */
import type { Editor } from "../component/hugerte";
import { editabilityHolder, isClosed, isElement, isMark } from "../component/nodes";

export function dragObjects(editor: Editor): void {
  let hasLines = false;
  editor.on("dragstart", ({ target, dataTransfer }) => {
    const isDrawn = isClosed(target as Node);
    hasLines = isDrawn && editor.dom.isBlock(target as Node);
    // It would come back as it is drawn, and without life.
    if (isDrawn) dataTransfer?.setData("text/html", editor.selection.getContent());
  });
  editor.on("drop", (event) => {
    const target = editor.getDoc().elementFromPoint(event.clientX, event.clientY);
    if (!isElement(target)) return;
    const holder = editabilityHolder(editor, target);
    const isInside = isClosed(holder) && !isMark(holder);
    const isOntoItself = target.nodeName === "IMG" && target === editor.selection.getNode();
    if (isInside || isOntoItself) event.preventDefault();
    else if (hasLines) leaveLineWhole(editor, event.clientY);
  });
}

/** Whoever rearranges a page aims between two lines, and meets the middle of one. */
function leaveLineWhole({ dom, selection }: Editor, y: number): void {
  const range = selection.getRng().cloneRange();
  let first: Node = range.startContainer;
  if (dom.isBlock(first)) return;
  while (first.parentNode && !dom.isBlock(first.parentNode)) first = first.parentNode;
  let last = first;
  while (first.previousSibling && !dom.isBlock(first.previousSibling)) first = first.previousSibling;
  while (last.nextSibling && !dom.isBlock(last.nextSibling)) last = last.nextSibling;
  range.setStartBefore(first);
  range.setEndAfter(last);
  const { top, bottom } = range.getBoundingClientRect();
  range.collapse(y < (top + bottom) / 2);
  selection.setRng(range);
}
