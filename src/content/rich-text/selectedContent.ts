/** What a selection holds. Browsers often begin and end it at the edge of something of which nothing is selected. */
import { storedForm } from "./storedForms";

export const storedText = "section.rich-text";

const pictures = "img, video, audio, iframe, canvas, figure, hr";

/** The words and pictures in an element that can be seen and selected. */
function contentOf(root: Element): Node[] {
  const walker = document.createTreeWalker(root, NodeFilter.SHOW_ELEMENT | NodeFilter.SHOW_TEXT);
  const found: Node[] = [];
  for (let node: Node | null = root; node; node = walker.nextNode()) {
    const holder = node instanceof Element ? node : node.parentElement;
    const isContent = node instanceof Text ? node.data.trim() : holder?.matches(pictures);
    if (isContent && holder && isSelectable(holder)) found.push(node);
  }
  return found;
}

export function isSelectable(element: Element): boolean {
  const { userSelect, webkitUserSelect } = getComputedStyle(element);
  // Older browsers cannot tell what is visible.
  const isVisible = element.checkVisibility?.({ visibilityProperty: true }) ?? true;
  return isVisible && (userSelect || webkitUserSelect) !== "none" && !element.closest(".yq-icon");
}

export function selectedText(text: Text, range: Range): string {
  if (!range.intersectsNode(text)) return "";
  const start = text === range.startContainer ? range.startOffset : 0;
  return text.data.slice(start, text === range.endContainer ? range.endOffset : undefined);
}

function isSelected(node: Node, range: Range): boolean {
  if (node instanceof Text) return selectedText(node, range).trim() !== "";
  const whole = document.createRange();
  whole.selectNode(node);
  return (
    range.compareBoundaryPoints(Range.START_TO_START, whole) <= 0 &&
    range.compareBoundaryPoints(Range.END_TO_END, whole) >= 0
  );
}

export function touches(range: Range, part: Element): boolean {
  return range.intersectsNode(part) && [part, ...contentOf(part)].some((node) => isSelected(node, range));
}

export function isAllSelected(element: Element, range: Range): boolean {
  const content = contentOf(element);
  const isWhole = (node?: Node) =>
    !(node instanceof Text) || selectedText(node, range).trim() === node.data.trim();
  const isAll = content.every((node) => isSelected(node, range));
  return isAll && content.length > 1 && isWhole(content[0]) && isWhole(content.at(-1));
}

/** Buttons at both ends of a text cannot be selected, but whoever selects all of the text means them as well. */
function selectWholeTexts(range: Range): void {
  for (const text of document.querySelectorAll(storedText)) {
    if (!range.intersectsNode(text) || !isAllSelected(text, range)) continue;
    if (text.contains(range.startContainer)) range.setStart(text, 0);
    if (text.contains(range.endContainer)) range.setEnd(text, text.childNodes.length);
  }
}

export function rangeOf(selection: Selection): Range {
  const range = selection.getRangeAt(0).cloneRange();
  // Firefox leaves out what cannot be selected.
  const last = selection.getRangeAt(selection.rangeCount - 1);
  range.setEnd(last.endContainer, last.endOffset);
  selectWholeTexts(range);
  return range;
}

/** The innermost element around all that is selected. Whoever selects all of a block means the block. */
export function holderOf(range: Range): Element | undefined {
  const { commonAncestorContainer: common } = range;
  const content = contentOf(common instanceof Element ? common : (common.parentElement ?? document.body));
  const selected = content.filter((node) => isSelected(node, range));
  const [first] = selected;
  const last = selected.at(-1);
  if (!first || !last) return undefined;
  const around = document.createRange();
  around.setStartBefore(first);
  around.setEndAfter(last);
  let holder = around.commonAncestorContainer as Element;
  for (let element: Element | null = holder; element; element = element.parentElement)
    if (storedForm(element) !== undefined && isAllSelected(element, range))
      holder = element.parentElement ?? element;
  return holder;
}
