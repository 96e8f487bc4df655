/**
 * What goes by Backspace and Delete, and what gives way to other text, where the component or the browser would take more
 * than was meant. What else happens then: `keepSpaces.ts`, and at the edge of older widgets `widgets/guardOlderWidgets.ts`.
 */
import type { Editor } from "../component/hugerte";
import {
  editabilityHolder,
  innermost,
  isCaretAtEdge,
  isClosed,
  isElement,
  isInEmptyPart,
  isSilent,
} from "../component/nodes";
import type { RichTextField } from "../RichTextField";
import { deletesAll } from "./selectText";

export function deleteText(editor: Editor, field: RichTextField): void {
  editor.on("keydown", (event) => {
    const isBackspace = event.key === "Backspace";
    if (event.isDefaultPrevented() || (!isBackspace && event.key !== "Delete")) return;
    if (
      isAtEdgeOfPart(editor, isBackspace) ||
      deletesObject(editor, field, isBackspace) ||
      deletesEmptyParagraph(editor, isBackspace) ||
      deletesWithTable(editor)
    )
      event.preventDefault();
  });
  editor.on("BeforeExecCommand", (event) => {
    if (/^(?:Forward)?Delete$/i.test(event.command) && deletesWithTable(editor)) event.preventDefault();
  });
  editor.on("init", () => {
    editor.getBody().addEventListener("beforeinput", (event) => {
      const { inputType, data } = event;
      if (event.defaultPrevented || !event.cancelable) return;
      if (inputType === "insertText" && deleteSelectedLines(editor)) {
        event.preventDefault();
        // By itself, Safari would go on with the selection that it had before, and delete once more.
        editor.getDoc().execCommand("insertText", false, data ?? "");
      } else if (inputType.startsWith("delete") && joinsLines(editor, event)) event.preventDefault();
    });
  });
}

/** An editable part of a widget stays, however often it is emptied, and the caret does not leave it by deleting. */
function isAtEdgeOfPart(editor: Editor, isBackspace: boolean): boolean {
  if (isInEmptyPart(editor)) return true;
  const part = editabilityHolder(editor, editor.selection.getNode());
  if (!part || isClosed(part)) return false;
  return isCaretAtEdge(editor, part, isBackspace ? "previousSibling" : "nextSibling");
}

/** Between two objects, there may be a strip for a new line. */
function neighbourOf(node: Element, isBackspace: boolean): Element | null {
  const next = isBackspace ? node.previousElementSibling : node.nextElementSibling;
  return next?.matches("[data-helper-paragraph]") ? neighbourOf(next, isBackspace) : next;
}

/** Asks first. What stands in a line, such as a mention, goes like a letter. */
function deletesObject(editor: Editor, field: RichTextField, isBackspace: boolean): boolean {
  const node = editor.selection.getNode();
  const target = node.dataset.mceCaret ? neighbourOf(node, isBackspace) : node;
  if (!isClosed(target) || !editor.dom.isBlock(target)) return false;
  field.confirmSelectionDeleteDialog(target);
  return true;
}

/** Else the component would delete the widget beside the empty paragraph. */
function deletesEmptyParagraph(editor: Editor, isBackspace: boolean): boolean {
  const node = editor.selection.getNode();
  const neighbour = neighbourOf(node, isBackspace);
  if (node.nodeName !== "P" || !neighbour || !editor.dom.isEmpty(node)) return false;
  editor.undoManager.transact(() => {
    node.remove();
    // Beside a widget, not in its last button.
    editor.selection.select(neighbour, !isClosed(neighbour));
    editor.selection.collapse(!isBackspace);
  });
  return true;
}

/** Where a selection ends right behind a table, the component would take all of the text for selected. */
function deletesWithTable(editor: Editor): boolean {
  if (deletesAll(editor)) return true;
  const { dom, selection, undoManager } = editor;
  const range = selection.getRng().cloneRange();
  const { collapsed, endContainer, endOffset } = range;
  const table = endContainer.nodeName === "TABLE" ? endContainer : endContainer.childNodes[endOffset - 1];
  if (collapsed || !isElement(table) || table.nodeName !== "TABLE") return false;
  undoManager.transact(() => {
    const { previousElementSibling: previous } = table;
    if (previous && range.intersectsNode(previous)) {
      table.remove();
      const end = innermost(previous, "lastChild");
      if (end.nodeType === Node.TEXT_NODE) range.setEnd(end, end.textContent?.length ?? 0);
      else range.setEndAfter(end);
      selection.setRng(range);
      if (!range.collapsed) editor.execCommand("Delete");
    } else {
      const line = dom.create("p", {}, "<br>");
      table.replaceWith(line);
      selection.setCursorLocation(line, 0);
    }
  });
  return true;
}

const linesOf = ({ dom }: Editor, { startContainer, endContainer }: StaticRange | Range) =>
  [dom.getParent(startContainer, dom.isBlock), dom.getParent(endContainer, dom.isBlock)] as const;

/** Where a list begins or ends, the component leaves it to browsers, which would keep the looks of both lines. */
function joinsLines(editor: Editor, event: InputEvent): boolean {
  const [target] = event.getTargetRanges();
  const [first, last] = target ? linesOf(editor, target) : [];
  // Before a rule, the target ends in no line.
  if (!target || !first || !last || last.contains(first)) return false;
  const isBehindLoose = last.parentNode === first;
  if (first.contains(last) && !isBehindLoose) return false;
  const range = editor.dom.createRng();
  range.setStart(target.startContainer, target.startOffset);
  range.setEnd(target.endContainer, target.endOffset);
  const rule = editor.dom.select("hr").find((element) => range.intersectsNode(element));
  // Firefox would join the lines around it as well.
  if (rule && editor.selection.isCollapsed()) editor.undoManager.transact(() => rule.remove());
  else if (isBehindLoose) editor.undoManager.transact(() => joinWithLoose(editor, range, last));
  else {
    editor.selection.setRng(range);
    editor.execCommand("Delete");
  }
  return true;
}

/** Before the line stands text without a line of its own, as in the entry of a list where a picture was added. */
function joinWithLoose({ dom, selection }: Editor, range: Range, line: Element): void {
  range.deleteContents();
  const { nextSibling: next, lastChild } = line;
  const isNextLoose = next && !isSilent(next) && !dom.isBlock(next);
  if (isNextLoose && lastChild?.nodeName !== "BR") line.after(dom.create("br"));
  dom.remove(line, true);
  selection.setRng(range);
}

/**
 * Makes room for what is typed or inserted. Browsers would keep the looks of both lines, or lose the rest of the second,
 * and delete what follows a table in which the selection ends.
 */
export function deleteSelectedLines(editor: Editor): boolean {
  const { dom, selection, undoManager } = editor;
  const range = selection.getRng();
  const [first, last] = linesOf(editor, range);
  const cell = dom.getParent(range.endContainer, "td, th");
  const table = cell?.contains(range.startContainer) ? undefined : cell?.closest("table");
  let isDeleted = false;
  undoManager.ignore(() => {
    isDeleted = deletesWithTable(editor);
    // Selected cells stay.
    if (isDeleted || first === last || table?.contains(range.startContainer)) return;
    editor.execCommand("Delete");
    if (table && !table.textContent?.trim() && !table.querySelector("img, [contenteditable]")) table.remove();
    isDeleted = true;
  });
  return isDeleted;
}
