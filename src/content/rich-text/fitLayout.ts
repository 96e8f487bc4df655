/**
 * Older texts were measured for other screens and letters. What fits stays as its author placed it. What leaves no room
 * for words, sticks out or is cut off gets the names of its faults, and `rich-text.css` sets them right.
 */
import { showTableEnds } from "./showTableEnds";

/** In this order: what still sticks out in the end scrolls, first the innermost. */
const faults: Record<string, (element: HTMLElement, room: DOMRect) => boolean> = {
  tight: (element, room) => isRow(element) && overflows(element, room),
  squeezed: (element, room) =>
    isRow(element) && (overflows(element, room) || Array.from(element.children).some(isNarrow)),
  beside: (element) => leavesNoRoom(element) || isNarrow(element),
  indented: isNarrow,
  wide: sticksOut,
  scrolls: overflows,
  low: isCut,
};
/** Room for a few words. */
const least = 120;

/** Texts that the app's widgets hold. */
export const textsInWidgets = ".ui-commons__section__column, .static-content-widget";
const drawn =
  "[data-widget-src], .content-widget-wrapper, .picture-gallery, .picture-gallery-wrapper, .video";

/** Follows the width of the text, and pictures that arrive. */
export function fitLayout(root: HTMLElement, signal?: AbortSignal): void {
  showTableEnds(root, signal);
  const styled = root.querySelectorAll<HTMLElement>(":is([style], img[align]):not(table, tbody, tr, td, th)");
  const elements = Array.from(styled).filter((element) => !isDrawn(element, root));
  if (elements.length === 0) return;
  const watched = [root, ...root.querySelectorAll<HTMLElement>("img:is([style], [align], [style] *)")];
  const sizes = () => watched.map(({ offsetWidth }) => offsetWidth).join();
  let known = "";
  const update = () => {
    if (root.offsetWidth === 0 || sizes() === known) return;
    fit(elements, root);
    known = sizes();
  };
  // Before others measure what surrounds it.
  update();
  const observer = new ResizeObserver(update);
  for (const element of watched) observer.observe(element);
  signal?.addEventListener("abort", () => observer.disconnect());
}

/** For markup that is to be stored again. */
export function leaveLayout(root: Element): void {
  for (const element of root.querySelectorAll("[data-fit]")) element.removeAttribute("data-fit");
}

/** What blocks, widgets and plugins draw is their own. */
function isDrawn(element: Element, root: Element): boolean {
  for (let at: Element | null = element; at && at !== root; at = at.parentElement)
    if (at.localName.includes("-") || at.matches(drawn)) return true;
  return false;
}

function fit(elements: HTMLElement[], root: HTMLElement): void {
  // Whoever reads its end stays there.
  root.style.minHeight = `${root.offsetHeight}px`;
  for (const element of elements) element.dataset.fit = "";
  const room = root.getBoundingClientRect();
  const shown = elements.filter((element) => element.offsetParent);
  const fixed = shown.filter((element) => !isInScroller(element, root));
  for (const [name, isWrong] of Object.entries(faults)) {
    const concerned = name === "low" ? shown : name === "scrolls" ? [...fixed].reverse() : fixed;
    mark(name, concerned, (element) => isWrong(element, room));
  }
  root.style.minHeight = "";
}

/** What stands in or around something wrong may be right when that is mended, and waits for it. */
function mark(name: string, elements: HTMLElement[], isWrong: (element: HTMLElement) => boolean): void {
  const wrong: HTMLElement[] = [];
  const waiting: HTMLElement[] = [];
  for (const element of elements) {
    const last = wrong.at(-1);
    if (last?.contains(element) || (last && element.contains(last))) waiting.push(element);
    else if (isWrong(element)) wrong.push(element);
  }
  for (const element of wrong) element.dataset.fit += ` ${name}`;
  if (waiting.length > 0) mark(name, waiting, isWrong);
}

function isInScroller(element: Element, root: Element): boolean {
  for (let at: Element | null = element; at && at !== root; at = at.parentElement)
    if (at.scrollWidth > at.clientWidth && /auto|scroll/.test(getComputedStyle(at).overflowX)) return true;
  return false;
}

/** Cells of a few letters belong to those above them, as in a timetable: such a grid scrolls. */
function isRow(element: Element): boolean {
  const { display } = getComputedStyle(element);
  return (
    display.includes("flex") || (display.includes("grid") && Array.from(element.children).some(hasLines))
  );
}

/** More words than a label or a number. */
const hasLines = (element: Element) => element.textContent.trim().length > 40;

/** What surrounds the words may end outside: rows of columns often do, and have a padding for it. */
function isOutside(
  element: Element,
  { left, right }: Pick<DOMRect, "left" | "right">,
  room: DOMRect,
): boolean {
  const out = Math.max(room.left - left, right - room.right);
  return left < right && out > 1 && (out > 40 || hasContentOutside(element, room));
}

function hasContentOutside(element: Element, { left, right }: DOMRect): boolean {
  const content = document.createTreeWalker(element, NodeFilter.SHOW_TEXT | NodeFilter.SHOW_ELEMENT);
  const range = document.createRange();
  for (let node: Node | null = element; node; node = content.nextNode()) {
    if (!(node instanceof Text ? node.data.trim() : node instanceof HTMLImageElement)) continue;
    range.selectNode(node);
    const place = range.getBoundingClientRect();
    if (place.width > 0 && (place.left < left - 1 || place.right > right + 1)) return true;
  }
  return false;
}

function overflows(element: Element, room: DOMRect): boolean {
  if (element.clientWidth === 0) return false;
  const { left, right } = element.getBoundingClientRect();
  const more = element.scrollWidth - element.clientWidth;
  const isRtl = getComputedStyle(element).direction === "rtl";
  const whole = isRtl ? { left: left - more, right } : { left, right: right + more };
  if (more > 1 && isOutside(element, whole, room)) return true;
  // Firefox does not count what sticks out on the left.
  return Array.from(element.children).some((child) => isOutside(child, child.getBoundingClientRect(), room));
}

/** What surrounds it and can have a width. */
function boxAround(element: Element): Element {
  const parent = element.parentElement ?? element;
  return parent.clientWidth > 0 || parent === element ? parent : boxAround(parent);
}

/** Its words stand in pieces, though nobody asked for that width, and there is more room around it. */
function isNarrow(element: Element): boolean {
  const { paddingLeft, paddingRight, display, columnCount } = getComputedStyle(element);
  const inner = element.clientWidth - Number.parseFloat(paddingLeft) - Number.parseFloat(paddingRight);
  return (
    inner / (Number.parseInt(columnCount, 10) || 1) < least &&
    display !== "inline" &&
    hasLines(element) &&
    !hasOwnWidth(element) &&
    boxAround(element).clientWidth > least
  );
}

/** Not a share of the room. */
function hasOwnWidth(element: Element): boolean {
  return element instanceof HTMLElement && /^[^%]*\d[^%]*$/.test(element.style.width);
}

/** The words behind a row of floats have only what it leaves. */
function leavesNoRoom(element: HTMLElement): boolean {
  if (!isFloat(element) || element.offsetWidth < least || !hasWordsBeside(element)) return false;
  let rest = boxAround(element).clientWidth;
  for (
    let at: Element | null = element;
    at instanceof HTMLElement && isFloat(at) && at.offsetTop === element.offsetTop;
    at = at.previousElementSibling
  ) {
    const { marginLeft, marginRight } = getComputedStyle(at);
    rest -= at.offsetWidth + Number.parseFloat(marginLeft) + Number.parseFloat(marginRight);
  }
  return rest > 1 && rest < least;
}

const isFloat = (element: Element) => getComputedStyle(element).float !== "none";

function hasWordsBeside(element: Element): boolean {
  let next = element.nextSibling;
  while (next instanceof Text && !next.data.trim()) next = next.nextSibling;
  return !(next instanceof Element) || (!isFloat(next) && getComputedStyle(next).clear === "none");
}

function sticksOut(element: HTMLElement, room: DOMRect): boolean {
  const { position, textIndent, whiteSpace } = getComputedStyle(element);
  const around = boxAround(element);
  // Layers stay above each other, and what holds them scrolls.
  const isLayer = position === "absolute" && element.offsetParent?.hasAttribute("style");
  if (isLayer && around.clientHeight >= element.offsetHeight) return false;
  const place = element.getBoundingClientRect();
  if (isOutside(element, place, room)) return true;
  const isWider = element.offsetWidth > around.clientWidth + 1 && !hasOwnWidth(around);
  if (isWider && isOutside(element, place, around.getBoundingClientRect())) return true;
  if (Number.parseFloat(textIndent) >= 0 && !/nowrap|pre$/.test(whiteSpace)) return false;
  const lines = document.createRange();
  lines.selectNodeContents(element);
  return isOutside(element, lines.getBoundingClientRect(), room) || overflows(element, room);
}

function isCut(element: HTMLElement): boolean {
  const isLow = element.clientHeight > 0 && element.scrollHeight > element.clientHeight + 4;
  const isSet = element.style.height || element.style.maxHeight;
  return (
    Boolean(isLow && isSet && element.textContent.trim()) &&
    // No box grows with its layers.
    !element.querySelector(':scope > [style*="absolute"]') &&
    !/auto|scroll/.test(getComputedStyle(element).overflowY)
  );
}
