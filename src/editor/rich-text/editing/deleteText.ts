/**
 * What goes by Backspace and Delete, and what gives way to other text, where the component or the browser would take more
 * than was meant. What else happens then: `keepSpaces.ts`, and at the edge of older widgets `widgets/guardOlderWidgets.ts`.
 */
import type { Editor } from "../component/hugerte";
import {
  closed,
  editabilityHolder,
  editedPart,
  innermost,
  isCaretAtEdge,
  isClosed,
  isElement,
  isInEmptyPart,
  isMark,
  isSilent,
} from "../component/nodes";
import { withoutWrappers } from "../helper-paragraphs/wrappers";
import type { RichTextField } from "../RichTextField";
import { deletesAll } from "./selectText";

export function deleteText(editor: Editor, field: RichTextField): void {
  const takesKey = (isBackspace: boolean, isPlain: boolean) =>
    isAtEdgeOfPart(editor, isBackspace) ||
    deletesObject(editor, field, isBackspace) ||
    deletesEmptyParagraph(editor, isBackspace) ||
    deletesWithTable(editor) ||
    isAtBorder(editor, field, isBackspace, isPlain);
  let cell: Element | null = null;
  editor.on("keydown", (event) => {
    const isBackspace = event.key === "Backspace";
    cell = cellOf(editor, editor.selection.getNode());
    if (event.isDefaultPrevented() || (!isBackspace && event.key !== "Delete")) return;
    const isPlain = !event.ctrlKey && !event.altKey && !event.metaKey;
    if (takesKey(isBackspace, isPlain)) event.preventDefault();
  });
  editor.on("BeforeExecCommand", (event) => {
    if (/^(?:Forward)?Delete$/i.test(event.command) && deletesWithTable(editor)) event.preventDefault();
  });
  editor.on("init", () => {
    // With a mention that stood alone in its cell, the component takes the caret to another one.
    editor.on("keydown", ({ key }) => {
      if (!cell || cell.contains(editor.selection.getNode()) || !/^(?:Backspace|Delete)$/.test(key)) return;
      if (editor.dom.isEmpty(cell)) editor.selection.setCursorLocation(cell, 0);
    });
    editor.getBody().addEventListener("beforeinput", (event) => {
      const { inputType, data } = event;
      if (event.defaultPrevented || !event.cancelable) return;
      if (inputType === "insertText" && deleteSelectedLines(editor)) {
        event.preventDefault();
        // By itself, Safari would go on with the selection that it had before, and delete once more.
        editor.getDoc().execCommand("insertText", false, data ?? "");
      } else if (inputType.startsWith("delete")) {
        const isBackspace = inputType.endsWith("Backward");
        const isKey = isBackspace || inputType.endsWith("Forward");
        // The keyboards of phones did not say which key it was.
        const isTaken = isKey && (takesKey(isBackspace, false) || reachesTooFar(editor, field, event));
        if (isTaken || joinsLines(editor, event)) event.preventDefault();
      }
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

const cellOf = ({ dom }: Editor, node: Node) => dom.getParent(node, "td, th");

/** From the first cell and the last one, the component would go to an object beside the table. */
function isAtEdgeOfCell(editor: Editor, isBackspace: boolean): boolean {
  const { dom, selection, undoManager } = editor;
  const cell = cellOf(editor, selection.getNode());
  if (!cell || !selection.isCollapsed()) return false;
  // The component may have put a sign there that holds the caret.
  if (!dom.isEmpty(cell, undefined, { includeZwsp: true }))
    return isCaretAtEdge(editor, cell, isBackspace ? "previousSibling" : "nextSibling");
  // The line loses its looks.
  undoManager.transact(() => {
    cell.replaceChildren(dom.create("br"));
    selection.setCursorLocation(cell, 0);
  });
  return true;
}

/** Between two objects, there may be a strip for a new line. */
function neighbourOf(node: Element, isBackspace: boolean): Element | null {
  const next = isBackspace ? node.previousElementSibling : node.nextElementSibling;
  return next?.matches("[data-helper-paragraph]") ? neighbourOf(next, isBackspace) : next;
}

/** Asks first. What stands in a line, such as a mention, goes like a letter. */
function deletesObject(editor: Editor, field: RichTextField, isBackspace: boolean): boolean {
  const node = editor.selection.getNode();
  return asksFor(editor, field, node.dataset.mceCaret ? neighbourOf(node, isBackspace) : node);
}

function asksFor(editor: Editor, field: RichTextField, target: Node | null | undefined): boolean {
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

/** With which a key would join the caret's line. */
function beyondLine(editor: Editor, direction: "nextSibling" | "previousSibling"): Node | undefined {
  const line = editor.dom.getParent(editor.selection.getStart(), editor.dom.isBlock);
  let at: Node | null = line && isCaretAtEdge(editor, line, direction) ? line : null;
  while (at && at !== editor.getBody()) {
    const next: Node | null = at[direction];
    if (next && !isSilent(next)) return withoutWrappers(next, direction);
    at = next ?? at.parentNode;
  }
  return undefined;
}

/** A line is not joined with what is none. */
function isAtBorder(editor: Editor, field: RichTextField, isBackspace: boolean, isPlain: boolean): boolean {
  // First, an entry leaves its list, and a line its indentation.
  if (isBackspace && editor.queryCommandState("Outdent")) return false;
  if (isAtEdgeOfCell(editor, isBackspace)) return true;
  const next = beyondLine(editor, isBackspace ? "previousSibling" : "nextSibling");
  // With a key alone, the component first goes beside an object.
  if (!isPlain && asksFor(editor, field, next)) return true;
  if (!isBackspace || !next || !/^(?:HR|TABLE)$/.test(next.nodeName)) return false;
  // Browsers would end a quote with the rule before it, and in Firefox nobody would hear of the change.
  if (next.nodeName === "HR") editor.undoManager.transact(() => editor.dom.remove(next));
  return true;
}

const targetOf = ({ dom }: Editor, event: InputEvent): Range | undefined => {
  const [target] = event.getTargetRanges();
  if (!target) return undefined;
  const range = dom.createRng();
  range.setStart(target.startContainer, target.startOffset);
  range.setEnd(target.endContainer, target.endOffset);
  return range;
};

/** Over objects, which are asked for first, and into the cells of a table. */
function reachesTooFar(editor: Editor, field: RichTextField, event: InputEvent): boolean {
  const { dom, selection } = editor;
  const range = targetOf(editor, event);
  if (!range || !selection.isCollapsed()) return false;
  const part = editedPart(editor);
  const objects = dom
    .select<HTMLElement>(closed, cellOf(editor, selection.getNode()) ?? part)
    .filter(
      (object) =>
        dom.isBlock(object) &&
        !isMark(object) &&
        range.intersectsNode(object) &&
        object.parentElement?.closest("[contenteditable]") === part,
    );
  const object = objects.at(event.inputType.endsWith("Backward") ? -1 : 0);
  if (object) field.confirmSelectionDeleteDialog(object);
  if (object) return true;
  if (cellOf(editor, range.startContainer) === cellOf(editor, range.endContainer)) return false;
  // With its key alone, the component does so.
  if (event.inputType === "deleteContentBackward" && editor.queryCommandState("Outdent"))
    editor.execCommand("Outdent");
  return true;
}

const linesOf = ({ dom }: Editor, { startContainer, endContainer }: Range) =>
  [dom.getParent(startContainer, dom.isBlock), dom.getParent(endContainer, dom.isBlock)] as const;

/** Where a list begins or ends, the component leaves it to browsers, which would keep the looks of both lines. */
function joinsLines(editor: Editor, event: InputEvent): boolean {
  const range = targetOf(editor, event);
  const [first, last] = range ? linesOf(editor, range) : [];
  // Before a rule, the target ends in no line.
  if (!range || !first || !last || last.contains(first)) return false;
  const { startContainer, startOffset } = range;
  const before = startContainer === first ? first.childNodes[startOffset - 1] : startContainer;
  const isBehindLoose = last.parentNode === first && before !== undefined && !editor.dom.isBlock(before);
  if (first.contains(last) && !isBehindLoose) return false;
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
