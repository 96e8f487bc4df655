/** Browsers do not type over a selection that begins or ends where the caret cannot go. */
import type { Editor } from "../component/hugerte";
import { continueBehind } from "../component/insertObject";
import {
  closed,
  editabilityHolder,
  editedPart,
  innermost,
  isClosed,
  isElement,
  isMark,
  isSilent,
} from "../component/nodes";
import { lineOffered } from "../component/whenTextChanges";

export function selectText(editor: Editor): void {
  // Firefox selects by itself, and the component hears nothing of it.
  editor.addShortcut("Meta+A", "", "SelectAll");
  // All is selected from the first line to the last one.
  editor.on("BeforeExecCommand", (event) => {
    if (event.command !== "SelectAll") return;
    selected.delete(editor);
    const part = editedPart(editor);
    const nodes = [...part.childNodes].filter((node) => isElement(node) || !isSilent(node));
    const isLine = (node: Node) =>
      !editor.dom.isBlock(node) || (isElement(node) && node.isContentEditable && !isMark(node));
    let [first, last] = [nodes.find(isLine), nodes.findLast(isLine)];
    if (first === nodes[0] && last === nodes.at(-1)) return;
    event.preventDefault();
    if (!first || !last) {
      // Browsers select nothing where there is no line.
      editor.undoManager.ignore(() => continueBehind(editor, nodes.at(-1) as HTMLElement));
      editor.dispatch(lineOffered);
      first = last = editor.selection.getNode();
    }
    const range = editor.dom.createRng();
    // In the cells of a table: behind it, the component would delete the rest of the text as well.
    range.setStartBefore(innermost(first, "firstChild"));
    range.setEndAfter(innermost(last, "lastChild"));
    editor.selection.setRng(range);
    selected.set(editor, { part, first, last, range: editor.selection.getRng().cloneRange() });
  });
  // Copied and cut with the objects before and behind them.
  const copyAll = (event: ClipboardEvent) => {
    const part = selectedAll(editor)?.part;
    if (!part) return;
    const lines = editor.selection.getRng();
    const range = editor.dom.createRng();
    range.selectNodeContents(part);
    editor.selection.setRng(range);
    if (event.type === "copy") queueMicrotask(() => editor.selection.setRng(lines));
    else {
      // The component would delete too little.
      editor.dispatch("copy", event);
      event.preventDefault();
      editor.undoManager.transact(() => emptyText(editor, part));
    }
  };
  editor.on("copy cut", copyAll, true);
  // What is pasted takes the place of all.
  editor.on("PastePreProcess", ({ content }) => {
    const part = content && selectedAll(editor)?.part;
    if (part) editor.undoManager.ignore(() => emptyText(editor, part));
  });
  // From below a widget, keys and the mouse lead into it.
  editor.on("keydown keyup mouseup", () => leaveObjects(editor), true);
  editor.on("keydown", (event) => {
    const { key, shiftKey, metaKey } = event;
    // With the Command key, it leads to the end of the text.
    if (shiftKey && !metaKey && !event.isDefaultPrevented() && selectsObject(editor, key))
      event.preventDefault();
  });
}

/** All of a text, and what of it the writer has selected. */
const selected = new WeakMap<Editor, { part: HTMLElement; first: Node; last: Node; range: Range }>();

function selectedAll(editor: Editor) {
  const all = selected.get(editor);
  // Without its lines, what was selected has shrunk to where the caret may be.
  return all && !all.range.collapsed && isSameRange(all.range, editor.selection.getRng()) ? all : undefined;
}

/** Tables go with the other lines, and the objects at both ends stay. */
export function deletesAll(editor: Editor): boolean {
  const all = selectedAll(editor);
  if (!all) return false;
  editor.undoManager.transact(() => putLine(editor, all.first, all.last));
  return true;
}

function emptyText(editor: Editor, { firstChild, lastChild }: HTMLElement): void {
  if (firstChild && lastChild) putLine(editor, firstChild, lastChild);
}

/** An empty one in the place of all from the first node to the last one. */
function putLine(editor: Editor, first: Node, last: Node): void {
  const line = editor.dom.create("p", {}, "<br>");
  const range = editor.dom.createRng();
  range.setStartBefore(first);
  range.setEndAfter(last);
  range.deleteContents();
  range.insertNode(line);
  editor.selection.setCursorLocation(line, 0);
}

const isSameRange = (one: Range, other: Range) =>
  one.compareBoundaryPoints(Range.START_TO_START, other) === 0 &&
  one.compareBoundaryPoints(Range.END_TO_END, other) === 0;

/** Beside an object, browsers would select nothing or all the rest of the text: it is the object alone. */
function selectsObject(editor: Editor, key: string): boolean {
  const isForward = key === "ArrowRight" || key === "ArrowDown";
  if (!isForward && key !== "ArrowLeft" && key !== "ArrowUp") return false;
  const node = editor.selection.getNode();
  // The selection of an object lies in its hidden copy, and would grow from there into the end of the text.
  if (!node.dataset.mceCaret)
    return editabilityHolder(editor, node)?.matches(`[data-mce-selected]${closed}`) ?? false;
  const next = isForward ? "nextElementSibling" : "previousElementSibling";
  let object = node[next];
  while (object && isMark(object)) object = object[next];
  if (!isClosed(object)) return false;
  editor.selection.select(object);
  return true;
}

function leaveObjects({ dom, selection }: Editor): void {
  const range = selection.getRng().cloneRange();
  const line = range.startContainer.childNodes[range.startOffset];
  // From right behind a rule, which would go as well.
  if (isElement(line) && dom.isBlock(line) && line.isContentEditable && line.contains(range.endContainer)) {
    range.setStartBefore(innermost(line, "firstChild"));
    selection.setRng(range, selection.isForward());
    return;
  }
  const { startContainer, endContainer } = range;
  const isObject = (node?: Node) => isClosed(node) && dom.isBlock(node);
  const first = outermostClosed(startContainer, endContainer);
  const last = outermostClosed(endContainer, startContainer);
  if (!first && !last) return;
  // Mentions are selected as a whole.
  if (first) range[dom.isBlock(first) ? "setStartAfter" : "setStartBefore"](first);
  if (last) range[dom.isBlock(last) ? "setEndBefore" : "setEndAfter"](last);
  // Others that follow are left with it.
  while (first && isObject(range.startContainer.childNodes[range.startOffset]))
    range.setStart(range.startContainer, range.startOffset + 1);
  while (last && isObject(range.endContainer.childNodes[range.endOffset - 1]))
    range.setEnd(range.endContainer, range.endOffset - 1);
  if (dom.isEmpty(range.cloneContents())) range.collapse(!first);
  selection.setRng(range, selection.isForward());
}

/** What is closed around the node, unless it holds the other one, too. */
function outermostClosed(node: Node, other: Node): Node | undefined {
  let found: Node | undefined;
  for (let at: Node | null = node; at && !at.contains(other); at = at.parentNode)
    if (isClosed(at)) found = at;
  return found;
}
