/** What the caret cannot enter, such as a gallery, may be selected: what is inserted then does not take its place. */
import { contentWrapperClass } from "../../../content/widgets/static-content/StaticContentWidget";
import { parseInert } from "../../../ui-kit/html/inertDocument";
import type { Editor } from "../component/hugerte";
import { continueBehind, insertParagraphBefore } from "../component/insertBlock";
import { editabilityHolder, editedPart, isElement } from "../component/nodes";
import { blockAtCaret } from "../component/selectedBlock";
import { labelledBlock } from "./labels";

export function insertBesideBlocks(editor: Editor): void {
  editor.on("BeforeExecCommand", ({ command, value }) => {
    if (command !== "mceInsertContent") return;
    const html = String((value as { content?: string }).content ?? value);
    deleteUpToTable(editor);
    const selected = blockAtCaret(editor);
    const block = selected ?? labelledBlock(editor, html) ?? emptyBox(editor, html);
    if (!block) {
      divideLink(editor, html);
      divideEntry(editor, html);
      return;
    }
    keepPlaceForUndo(editor);
    if (!editor.dom.isBlock(block)) editor.selection.collapse(false);
    else if (selected && html.startsWith("<table")) insertParagraphBefore(editor, selected);
    else continueBehind(editor, block);
  });
  editor.on("SetContent", ({ selection, set }) => {
    if (selection && !set) goOnBehind(editor);
  });
}

/** Undo leads back to where the writer was before the caret or the text was prepared for what is inserted. */
function keepPlaceForUndo(editor: Editor): void {
  const bookmark = editor.selection.getBookmark(2, true);
  editor.once("AddUndo", ({ lastLevel }) => {
    if (lastLevel) lastLevel.beforeBookmark = bookmark;
  });
}

/** Where a selection ends in a table, browsers would delete the blocks behind it as well. */
function deleteUpToTable(editor: Editor): void {
  const { startContainer, endContainer } = editor.selection.getRng();
  const table = editor.dom.getParent(endContainer, "table");
  if (!table || table.contains(startContainer)) return;
  editor.undoManager.ignore(() => {
    editor.execCommand("Delete");
    if (!table.textContent?.trim() && !table.querySelector("img, [contenteditable]")) table.remove();
  });
}

/** The component takes links for a place where blocks can stand, and loses them there. */
function divideLink(editor: Editor, html: string): void {
  const { dom, selection } = editor;
  const link = dom.getParent(selection.getRng().startContainer, "a");
  const isBlock = [...parseInert(html).children].some((element) => dom.isBlock(element));
  if (!link || !isBlock || !selection.isCollapsed()) return;
  const mark = divideAtCaret(editor, link);
  selection.select(mark);
  selection.collapse(true);
  mark.remove();
}

/** Beside a picture or another block, the component takes the middle of a list's entry for its start or end. */
function divideEntry(editor: Editor, html: string): void {
  const { dom, selection } = editor;
  const rest = selection.getRng().cloneRange();
  const entry = dom.getParent(rest.startContainer, dom.isBlock);
  const [list, other] = parseInert(html).children;
  const isList = list?.matches("ul, ol") && !other;
  if (!isList || entry?.localName !== "li" || !selection.isCollapsed()) return;
  const innerList = entry.querySelector(":scope > ul, :scope > ol");
  const hasBlock = [...entry.children].some((element) => dom.isBlock(element) && !element.matches("ul, ol"));
  if (!hasBlock) return;
  rest.setEnd(entry, innerList ? dom.nodeIndex(innerList) : entry.childNodes.length);
  if (dom.isEmpty(rest.cloneContents())) return;
  const mark = divideAtCaret(editor, entry);
  const next = mark.nextElementSibling;
  mark.remove();
  if (next) selection.setCursorLocation(next, 0);
}

/** Answers a mark between the two halves, which the caller removes. */
function divideAtCaret(editor: Editor, element: Element): HTMLElement {
  const { dom, selection } = editor;
  keepPlaceForUndo(editor);
  const mark = dom.create("span", {}, "\u200b");
  selection.getRng().insertNode(mark);
  dom.split(element, mark);
  return mark;
}

/** Whoever has added a block writes on behind it. */
function goOnBehind(editor: Editor): void {
  const added = `[data-widget-src], [contenteditable="false"]`;
  const node = editor.selection.getNode();
  const part = editedPart(editor);
  const { collapsed, startContainer, startOffset } = editor.selection.getRng();
  const previous = startContainer.childNodes[startOffset - 1];
  // A caret between two blocks stands in no line, and may be lost.
  const takesLines = editor.schema.isValidChild(startContainer.nodeName.toLowerCase(), "p");
  if (collapsed && takesLines && isElement(previous) && editor.dom.isBlock(previous)) {
    continueBehind(editor, previous);
    return;
  }
  const isLine = !node.matches(added) && editor.dom.isEmpty(node);
  const line = isLine && node.previousElementSibling?.matches(added) ? node : undefined;
  const block = line ? line.previousElementSibling : outermost(part, node, added);
  if (!block) return;
  // The component's own line would be stored, whether somebody uses it or not.
  line?.remove();
  continueBehind(editor, block);
}

/** Widgets may have come with others in them. */
function outermost(part: Element, element: Element | null, selector: string): Element | undefined {
  const found = element?.closest(selector);
  if (!found || !part.contains(found) || found === part) return undefined;
  return outermost(part, found.parentElement, selector) ?? found;
}

/** Widgets that are added one after the other stand in that order, and not in the text box that came before. */
function emptyBox(editor: Editor, html: string): HTMLElement | undefined {
  const part = editedPart(editor);
  const isEmptyBox = part.matches(`.${contentWrapperClass}`) && part.textContent?.trim() === "";
  const added = parseInert(html).firstElementChild;
  const isWidget = added?.matches("[data-widget-src]") || added?.localName.includes("-");
  return isEmptyBox && isWidget && part.parentElement
    ? editabilityHolder(editor, part.parentElement)
    : undefined;
}
