/**
 * A document that is never shown: markup can be taken apart in it without loading an image or running a line of
 * what the markup holds. Its elements must not move into the page; `htmlFragment` makes those from clean markup.
 */
let inert: Document | undefined;

/** The markup's elements, below a new element of the inert document. */
export function parseInert(html: string): HTMLElement {
  inert ??= document.implementation.createHTMLDocument("");
  const root = inert.createElement("div");
  root.innerHTML = html;
  return root;
}

/**
 * The markup after `change` has worked on its elements. Clean markup stays clean as long as `change` adds text as
 * text, and addresses only through `sanitizeURL`.
 */
export function changeHtml<Html extends string>(html: Html, change: (root: HTMLElement) => void): Html {
  const root = parseInert(html);
  change(root);
  return root.innerHTML as Html;
}
