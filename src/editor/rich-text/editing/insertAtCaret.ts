/** Where the component would put what is inserted into the wrong place, or lose something for it. */
import { contentWrapperClass } from "../../../content/widgets/static-content/StaticContentWidget";
import { parseInert } from "../../../ui-kit/html/inertDocument";
import type { Editor } from "../component/hugerte";
import { continueBehind, insertParagraphBefore } from "../component/insertObject";
import { closed, editabilityHolder, editedPart, isElement } from "../component/nodes";
import { prepareCommand } from "../component/prepareCommand";
import { objectAtCaret } from "../component/selectedObject";
import { leaveWrapper } from "../helper-paragraphs/wrappers";
import { deleteSelectedLines } from "./deleteText";
import { labelledObject, titles } from "./labels";
import { wrapLooseText } from "./looseText";

/** Where one writes on behind what has been inserted. */
const lineBehind = "data-line-behind";

export function insertAtCaret(editor: Editor): void {
  /** How many others there are around the caret while a table is inserted. */
  let depth = Infinity;
  prepareCommand(editor, ({ command, value }) => {
    if (command !== "mceInsertContent") return;
    const html = String((value as { content?: string }).content ?? value);
    const content = parseInert(html);
    editor.undoManager.ignore(() => makePlace(editor, content));
    if (content.lastElementChild?.localName === "table") depth = tablesAround(editor).length;
  });
  // The component would put a pasted cell into the place of the caret's.
  editor.on("BeforeSetContent", (event) => {
    const cell = editor.selection.getStart().closest<HTMLElement>("td, th");
    if (!event.paste || !cell || cell.dataset.mceSelected) return;
    const { children } = parseInert(event.content);
    const cells = children[0]?.localName === "table" ? children[0].querySelectorAll("td, th") : [];
    if (children.length === 1 && cells.length === 1) event.content = cells[0]?.innerHTML ?? "";
  });
  // Behind words, the component would take a widget or gallery without words for nothing, and lose it.
  editor.on("BeforeSetContent", (event) => {
    if (!event.selection || event.set) return;
    const { firstChild: first, lastChild: last } = parseInert(event.content.trim());
    const isObject = isElement(last) && last.matches("[data-widget-src], .mceNonEditable");
    if (isObject && last !== first && editor.dom.isBlock(last) && !last.textContent?.trim())
      event.content += `<p ${lineBehind}="true">&nbsp;</p>`;
  });
  editor.on("keypress", ({ key, ctrlKey, metaKey }) => {
    if (key.length === 1 && !ctrlKey && !metaKey) leaveWrapper(editor);
  });
  // An input method would write into another line.
  editor.on("compositionstart", () => {
    editor.undoManager.ignore(() => makePlace(editor, parseInert("")));
  });
  editor.on("SetContent", ({ selection, set }) => {
    if (!selection || set) return;
    const table = tablesAround(editor).at(-1 - depth);
    depth = Infinity;
    if (table) continueBehind(editor, table);
    else goOnBehind(editor);
  });
}

/** From the inside out. */
const tablesAround = ({ dom, selection }: Editor) => dom.getParents(selection.getStart(), "table");

function makePlace(editor: Editor, content: HTMLElement): void {
  deleteSelectedLines(editor);
  leaveWrapper(editor);
  const selected = objectAtCaret(editor);
  const object = selected ?? labelledObject(editor, content) ?? emptyBox(editor, content);
  const hasLines = [...content.children].some((element) => editor.dom.isBlock(element));
  // What the caret cannot enter, such as a gallery, may be selected: nothing takes its place.
  if (object && !editor.dom.isBlock(object)) editor.selection.collapse(false);
  else if (selected && content.firstElementChild?.localName === "table")
    insertParagraphBefore(editor, selected);
  else if (object) continueBehind(editor, object);
  else if (editor.selection.isCollapsed()) {
    if (hasLines) divideLink(editor);
    else makeLine(editor);
    divideEntry(editor, content);
  }
  // Lines beside loose text: when they are joined later, the component would put the words in another order.
  const part = editedPart(editor);
  if (hasLines && part !== editor.getBody() && part.textContent?.trim() && !part.matches(titles))
    wrapLooseText(editor, part);
}

/** Before a rule, the caret may stand in no line, which the component takes for the start of the text. */
function makeLine(editor: Editor): void {
  const { startContainer, startOffset } = editor.selection.getRng();
  const next = startContainer.childNodes[startOffset];
  if (next?.nodeName === "HR") insertParagraphBefore(editor, next as HTMLElement);
}

/** The component takes links for a place where lines can stand, and loses them there. */
function divideLink(editor: Editor): void {
  const { dom, selection } = editor;
  const link = dom.getParent(selection.getRng().startContainer, "a");
  if (!link) return;
  const mark = divideAtCaret(editor, link);
  selection.select(mark);
  selection.collapse(true);
  mark.remove();
}

/** Beside a picture or an object, the component takes the middle of a list's entry for its start or end. */
function divideEntry(editor: Editor, content: HTMLElement): void {
  const { dom, selection } = editor;
  const rest = selection.getRng().cloneRange();
  const entry = dom.getParent(rest.startContainer, dom.isBlock);
  const [list, other] = content.children;
  const isList = list?.matches("ul, ol") && !other;
  if (!isList || entry?.localName !== "li") return;
  const innerList = entry.querySelector(":scope > ul, :scope > ol");
  const hasObject = [...entry.children].some((element) => dom.isBlock(element) && !element.matches("ul, ol"));
  if (!hasObject) return;
  rest.setEnd(entry, innerList ? dom.nodeIndex(innerList) : entry.childNodes.length);
  if (dom.isEmpty(rest.cloneContents())) return;
  const mark = divideAtCaret(editor, entry);
  const next = mark.nextElementSibling;
  mark.remove();
  if (next) selection.setCursorLocation(next, 0);
}

/** Answers a mark between the two halves, which the caller removes. */
function divideAtCaret({ dom, selection }: Editor, element: Element): HTMLElement {
  const mark = dom.create("span", {}, "\u200b");
  selection.getRng().insertNode(mark);
  dom.split(element, mark);
  return mark;
}

/** Widgets that are added one after the other stand in that order, and not in the text box that came before. */
function emptyBox(editor: Editor, content: HTMLElement): HTMLElement | undefined {
  const part = editedPart(editor);
  const isEmptyBox = part.matches(`.${contentWrapperClass}`) && part.textContent?.trim() === "";
  const added = content.firstElementChild;
  const isWidget = added?.matches("[data-widget-src]") || added?.localName.includes("-");
  return isEmptyBox && isWidget && part.parentElement
    ? editabilityHolder(editor, part.parentElement)
    : undefined;
}

/** Whoever has added an object writes on behind it. */
function goOnBehind(editor: Editor): void {
  const added = `[data-widget-src], ${closed}`;
  const node = editor.selection.getNode();
  const part = editedPart(editor);
  const { collapsed, startContainer, startOffset } = editor.selection.getRng();
  const previous = startContainer.childNodes[startOffset - 1];
  // A caret between two objects stands in no line, and may be lost.
  const takesLines = editor.schema.isValidChild(startContainer.nodeName.toLowerCase(), "p");
  if (collapsed && takesLines && isElement(previous) && editor.dom.isBlock(previous)) {
    continueBehind(editor, previous);
    return;
  }
  const isLine = !node.matches(added) && (node.hasAttribute(lineBehind) || editor.dom.isEmpty(node));
  const line = isLine && node.previousElementSibling?.matches(added) ? node : undefined;
  const object = line ? line.previousElementSibling : outermost(part, node, added);
  if (!object) return;
  // The component's own line would be stored, whether somebody uses it or not.
  line?.remove();
  continueBehind(editor, object);
}

/** Widgets may have come with others in them. */
function outermost(part: Element, element: Element | null, selector: string): Element | undefined {
  const found = element?.closest(selector);
  if (!found || !part.contains(found) || found === part) return undefined;
  return outermost(part, found.parentElement, selector) ?? found;
}
