/** What other editors have left in stored texts, and the component would drop or could not change. */
import { parseInert } from "../../../ui-kit/html/inertDocument";
import { toOwnElements } from "../../../ui-kit/html/ownElements";
import { sanitizeStored } from "../../../ui-kit/html/sanitize";
import type { MarkupConversion } from "./convertMarkup";

export const formats = "a, b, strong, i, em, u, s, strike, del, small, span, mark, sub, sup";
export const lines =
  "p, h1, h2, h3, h4, h5, h6, ul, ol, li, blockquote, table, thead, tbody, tfoot, tr, td, th, div, figure, hr";

/** Tiles and files are links as a whole. */
const ownLinks = "[data-widget-src] a, a.attachment";

const holdsLines = (node: Node): node is Element =>
  node instanceof Element && (node.matches(lines) || node.querySelector(lines) !== null);

/** The component drops them with their text, which readers get. */
const droppedWithText = "audio, iframe, math, noembed, noframes, noscript, svg, textarea, title, xmp";

export const olderMarkup: MarkupConversion = {
  toEditor(root) {
    toOwnElements(root);
    for (const element of root.querySelectorAll(droppedWithText))
      if (root.contains(element))
        element.replaceWith(...parseInert(sanitizeStored(element.outerHTML)).childNodes);
    for (const format of root.querySelectorAll(formats))
      if (format.querySelector(lines) && !format.matches(ownLinks)) formatLines(format);
  },
};

/** No two elements have a name in common. */
function copyFormat(format: Element): Element {
  const copy = format.cloneNode() as Element;
  format.removeAttribute("id");
  format.removeAttribute("name");
  return copy;
}

/** Each line in the format gets one of its own. */
function formatLines(format: Element): void {
  let inner: Element | undefined;
  for (const child of Array.from(format.childNodes)) {
    if (!holdsLines(child)) {
      if (!inner && !child.textContent?.trim()) continue;
      inner ??= format.insertBefore(copyFormat(format), child);
      inner.append(child);
      continue;
    }
    inner = undefined;
    // Widgets and blocks have looks of their own.
    if (child.matches("[data-widget-src], hr") || child.localName.includes("-")) continue;
    const ownFormat = copyFormat(format);
    ownFormat.append(...child.childNodes);
    child.append(ownFormat);
    if (ownFormat.querySelector(lines)) formatLines(ownFormat);
  }
  format.replaceWith(...format.childNodes);
}
