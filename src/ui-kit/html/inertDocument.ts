/**
 * A document that is never shown: markup can be taken apart in it without loading an image or running a line of
 * what the markup holds. Its elements must not move into the page; `htmlFragment` makes those from clean markup.
 */
import type { SafeHtml } from "./sanitize";

let inert: Document | undefined;

/** The markup's elements, below a new element of the inert document. */
export function parseInert(html: string): HTMLElement {
  inert ??= document.implementation.createHTMLDocument("");
  const root = inert.createElement("div");
  root.innerHTML = html;
  return root;
}

/**
 * Clean markup with its elements changed by `change`. That one keeps the markup clean: it adds text as text and
 * addresses that went through `sanitizeURL`.
 */
export function changeHtml(html: SafeHtml, change: (root: HTMLElement) => void): SafeHtml {
  const root = parseInert(html);
  change(root);
  return root.innerHTML as SafeHtml;
}
