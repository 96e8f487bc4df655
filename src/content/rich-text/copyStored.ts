/**
 * What is copied on a page: for other programs as it looks, and for the editor with the stored form of all that is
 * touched. Where only words are selected, browsers do well alone.
 */
import { parseInert } from "../../ui-kit/html/inertDocument";
import { restoreImages } from "../../ui-kit/images/contentImages";
import { CONNECTED_CLASS } from "../blocks/base/EditorBlockConstants";
import { standFor } from "../widgets/manager/keptWidgets";
import { removeHidden } from "../widgets/manager/removeHidden";
import { leaveDirections } from "./directLists";
import { leaveLayout } from "./fitLayout";
import {
  holderOf,
  isAllSelected,
  isSelectable,
  rangeOf,
  selectedText,
  storedText,
  touches,
} from "./selectedContent";
import { storedForm } from "./storedForms";

/** Their entries make no sense alone. */
const wholes = `ul, ol, table, thead, tbody, tfoot, tr, ${storedText}`;
const line = "p, h1, h2, h3, h4, h5, h6, li, td, th";

/** What the app has put around parts of a text. */
const wrappers = ".table-wrap, mark.on-page-search-match";

/** The frame around the pages, and what says nothing without its looks. */
const leftOut =
  "#header, #sidebar, #mega-menu, #toolbar, .keyboard-quick-nav--wrapper, .yq-icon, svg, script, style, template, " +
  "input, select, textarea, iframe";
/** Around a text; those in headings open what is below. */
const controls = "button:not(:is(h1, h2, h3, h4, h5, h6) > *)";

/** Browsers take long to move what was made in the page's own document. */
const inert = parseInert("").ownerDocument;

export function copyStored(event: ClipboardEvent): void {
  const { clipboardData, target } = event;
  const selection = getSelection();
  const isTyping = target instanceof Element && target.closest("input, textarea, [contenteditable]");
  if (event.defaultPrevented || !clipboardData || !selection?.rangeCount || isTyping) return;
  const range = rangeOf(selection);
  const holder = holderOf(range);
  const isPart = (element: Element) =>
    (storedForm(element) !== undefined || element.matches(storedText)) && touches(range, element);
  if (!holder || !Array.from(holder.querySelectorAll("*")).some(isPart)) return;
  // As browsers do it: many programs take the blanks that keep words together for letters.
  clipboardData.setData("text/plain", selection.toString().replaceAll("\u00a0", " "));
  clipboardData.setData("text/html", toHtml(holder, range));
  event.preventDefault();
}

function toHtml(holder: Element, range: Range): string {
  const nodes = holder.matches(wholes) ? [holder] : Array.from(holder.childNodes);
  const isStored = !holder.matches(storedText) && isInText(holder);
  const place = inert.createElement(holder.closest(line) ? "span" : "div");
  place.append(...nodes.flatMap((node) => toShown(node, range, isStored)));
  if (isStored) standFor(place, toStored(nodes, range));
  return place.outerHTML;
}

/** What is in a widget or block belongs to its drawing, except for texts of their own. */
function isInText(element: Element): boolean {
  const part = element.closest(storedText);
  for (let at: Element | null = element; at && at !== part; at = at.parentElement)
    if (storedForm(at) !== undefined) return false;
  return part !== null;
}

/** As it looks, in plain markup. The outermost texts and parts carry their stored form. */
function toShown(node: Node, range: Range, isKept: boolean): Node[] {
  if (!range.intersectsNode(node)) return [];
  if (node instanceof Text) return [inert.createTextNode(selectedText(node, range))];
  if (!(node instanceof HTMLElement) || node.matches(leftOut)) return [];
  const { display, backgroundImage } = getComputedStyle(node);
  const stored = storedForm(node);
  const isText = node.matches(storedText);
  const isPart = stored !== undefined || isText;
  if (display === "none" || (stored !== undefined && !touches(range, node))) return [];
  if (!isPart && !isKept && (node.matches(controls) || !isSelectable(node))) return [];
  // Whoever selects all of a part means what cannot be selected in it, too.
  const shown = stored !== undefined && isAllSelected(node, range) ? rangeAround(node) : range;
  const inner = Array.from(node.childNodes).flatMap((child) => toShown(child, shown, isKept || isPart));
  if (node.hasChildNodes() && inner.length === 0 && !isPart) return [];
  const isInline = display.startsWith("inline") || node.parentElement?.closest("p, h1, h2, h3, h4, h5, h6");
  const copy = plainCopy(node, isInline ? "span" : "div");
  copy.append(...inner);
  const [, picture] = /^url\("(https?:[^"]+)"\)/.exec(backgroundImage) ?? [];
  if (picture && !copy.querySelector("img")) copy.prepend(plainImage(node, picture));
  if (isPart && !isKept) standFor(copy, toStored(isText ? Array.from(node.childNodes) : [node], range));
  return [copy];
}

function rangeAround(node: Node): Range {
  const range = document.createRange();
  range.selectNode(node);
  return range;
}

/** Other programs know neither the app's elements nor its styles, and drop buttons with their words. */
function plainCopy(element: HTMLElement, name: string): HTMLElement {
  if (element instanceof HTMLImageElement) return plainImage(element, element.src, element.alt);
  const isPlain = !/-|^(?:span|button)$/.test(element.localName);
  const copy = inert.createElement(isPlain ? element.localName : name);
  for (const attribute of ["colspan", "rowspan"]) {
    const value = element.getAttribute(attribute);
    if (value !== null) copy.setAttribute(attribute, value);
  }
  if (element instanceof HTMLAnchorElement && element.href) copy.setAttribute("href", element.href);
  return copy;
}

function plainImage({ offsetWidth, offsetHeight }: HTMLElement, src: string, alt = ""): HTMLElement {
  const image = inert.createElement("img");
  return Object.assign(image, { src, alt, width: offsetWidth, height: offsetHeight });
}

function toStored(nodes: Node[], range: Range): string {
  const root = parseInert("");
  root.append(...nodes.flatMap((node) => storedNodes(node, range)));
  root.querySelectorAll(wrappers).forEach((wrapper) => wrapper.replaceWith(...wrapper.childNodes));
  removeHidden(root);
  restoreImages(root);
  leaveDirections(root);
  leaveLayout(root);
  for (const block of root.querySelectorAll(`.${CONNECTED_CLASS}`)) {
    block.classList.remove(CONNECTED_CLASS);
    if (block.classList.length === 0) block.removeAttribute("class");
  }
  return root.innerHTML;
}

function storedNodes(node: Node, range: Range): Node[] {
  if (!range.intersectsNode(node)) return [];
  if (node instanceof Text) return [inert.createTextNode(selectedText(node, range))];
  if (!(node instanceof Element)) return [];
  const stored = storedForm(node);
  if (stored !== undefined) return touches(range, node) ? [...parseInert(stored).childNodes] : [];
  const inner = Array.from(node.childNodes).flatMap((child) => storedNodes(child, range));
  if (node.hasChildNodes() && inner.length === 0) return [];
  const copy = inert.importNode(node, false);
  copy.append(...inner);
  return [copy];
}
