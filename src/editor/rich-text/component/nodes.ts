/**
 * What the nodes of the edited text are: closed, a mark, part of a widget. They belong to the component's frame, so they
 * are no instances of this window's classes.
 */
import type { Editor } from "./hugerte";

export const isElement = (node: Node | null | undefined): node is HTMLElement => node?.nodeType === 1;

/** The caret cannot enter it, such as a widget, a gallery or a mention. */
export const closed = '[contenteditable="false"]';

export const isClosed = (node: Node | null | undefined): node is HTMLElement =>
  isElement(node) && node.matches(closed);

/** There only while somebody edits. With "1" the component marks what is not stored itself, but holds words that are. */
export const mark = '[data-mce-bogus="all"]';

export const isMark = (node: Node | null | undefined): boolean => isElement(node) && node.matches(mark);

export const removeMarks = (root: ParentNode): void =>
  root.querySelectorAll(mark).forEach((element) => element.remove());

/** Between lines it says nothing: a mark, a comment, a blank. */
export const isSilent = (node: Node): boolean =>
  isElement(node) ? isMark(node) : node.nodeType !== Node.TEXT_NODE || !node.textContent?.trim();

/** The nearest element that says whether its content can be edited; nothing where the whole text decides. */
export function editabilityHolder(editor: Editor, node: Node): HTMLElement | undefined {
  const element = isElement(node) ? node : node.parentElement;
  const holder = element?.closest<HTMLElement>("[contenteditable]");
  return holder && holder !== editor.getBody() ? holder : undefined;
}

/** The text in which the caret stands: that of a widget's part, or the whole one. */
export function editedPart(editor: Editor): HTMLElement {
  const node = editor.selection.getRng().startContainer;
  const element = isElement(node) ? node : node.parentElement;
  return element?.closest<HTMLElement>('[contenteditable="true"]') ?? editor.getBody();
}

/** Whether the caret stands in a part of a widget that has no line yet. */
export function isInEmptyPart(editor: Editor): boolean {
  const node = editor.selection.getNode();
  const isPart = node.contentEditable === "true" && editabilityHolder(editor, node) === node;
  return isPart && (!node.firstChild || node.firstChild.nodeName === "BR");
}

/** Whether the element ends, or begins, at the caret. */
export function isCaretAtEdge(
  { dom, selection }: Editor,
  element: Element,
  direction: "nextSibling" | "previousSibling",
): boolean {
  const { collapsed, startContainer, startOffset } = selection.getRng();
  const line = dom.getParent(startContainer, dom.isBlock, element) ?? element;
  const rest = dom.createRng();
  rest.selectNodeContents(line);
  if (direction === "nextSibling") rest.setStart(startContainer, startOffset);
  else rest.setEnd(startContainer, startOffset);
  const between = rest.cloneContents();
  removeMarks(between);
  // An empty line is more than nothing; a break at the end of a line only holds it open.
  const isLine = (node: Element) =>
    dom.isBlock(node) || (node.nodeName === "BR" && direction === "previousSibling");
  if (!collapsed || !dom.isEmpty(between) || [...between.querySelectorAll("*")].some(isLine)) return false;
  let at: Node | null = line;
  while (at && at !== element) {
    const next: Node | null = at[direction];
    if (next && !isSilent(next)) return false;
    at = next ?? at.parentNode;
  }
  return true;
}

/** What stands at the very beginning or end of the node. */
export function innermost(node: Node, side: "firstChild" | "lastChild"): Node {
  const child = node[side];
  return child ? innermost(child, side) : node;
}

/** Leaves no empty texts beside the element: the component's End key would jump over the next widget. */
export function replaceLetters(text: Text, start: number, end: number, element: HTMLElement): void {
  const rest = text.splitText(end);
  text.splitText(start).replaceWith(element);
  for (const part of [text, rest]) if (!part.data) part.remove();
}
