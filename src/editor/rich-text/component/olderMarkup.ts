/** What other editors have left in stored texts, and the component would drop. */
import { renameElement } from "./renameElement";
import type { MarkupConversion } from "./convertMarkup";

export const formats = "b, strong, i, em, u, s, strike, del, small, span, mark";
export const lines =
  "p, h1, h2, h3, h4, h5, h6, ul, ol, li, blockquote, table, thead, tbody, tfoot, tr, td, th, div, figure, hr";

const holdsLines = (node: Node): node is Element =>
  node instanceof Element && (node.matches(lines) || node.querySelector(lines) !== null);

export const olderMarkup: MarkupConversion = {
  toEditor(root) {
    // Readers see the title of a table above it.
    for (const title of root.querySelectorAll("caption"))
      title.closest("table")?.before(renameElement(title, "p"));
    for (const format of root.querySelectorAll(formats)) if (format.querySelector(lines)) formatLines(format);
  },
};

/** Each line in the format gets one of its own. */
function formatLines(format: Element): void {
  let inner: Element | undefined;
  for (const child of Array.from(format.childNodes)) {
    if (!holdsLines(child)) {
      if (!inner && !child.textContent?.trim()) continue;
      inner ??= format.insertBefore(format.cloneNode() as Element, child);
      inner.append(child);
      continue;
    }
    inner = undefined;
    // Widgets and blocks have looks of their own.
    if (child.matches("[data-widget-src], hr") || child.localName.includes("-")) continue;
    const ownFormat = format.cloneNode() as Element;
    ownFormat.append(...child.childNodes);
    child.append(ownFormat);
    if (ownFormat.querySelector(lines)) formatLines(ownFormat);
  }
  format.replaceWith(...format.childNodes);
}
