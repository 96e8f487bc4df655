/**
 * A document that is never shown: markup can be taken apart in it without loading an image or running a line of
 * what the markup holds. Its elements must not move into the page; `htmlFragment` makes those from clean markup.
 */
let inert: Document | undefined;

function parse<Name extends "div" | "template">(name: Name, html: string): HTMLElementTagNameMap[Name] {
  inert ??= document.implementation.createHTMLDocument("");
  const root = inert.createElement(name);
  root.innerHTML = html;
  return root;
}

/** The markup's elements, below a new element of the inert document. */
export function parseInert(html: string): HTMLElement {
  const root = parse("div", html);
  if (hasForm.test(html)) freeForms(root);
  return root;
}

/** Markup that can stand alone, or within a table. */
export function parsePart(html: string): DocumentFragment {
  const { content } = parse("template", html);
  if (hasForm.test(html)) freeForms(content);
  return content;
}

const hasForm = /<form\b/i;

/** Fields named "remove" or "children" would take the place of what their form does and has. */
function freeForms(root: ParentNode): void {
  const fields = root.querySelectorAll(
    "form :is(button, fieldset, img, input, object, output, select, textarea)",
  );
  for (const field of fields)
    for (const name of ["id", "name"])
      if ((field.getAttribute(name) ?? "") in HTMLFormElement.prototype) field.removeAttribute(name);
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

/** No cleaning would take the words of its forms away for what their fields are called. */
export const withFreeForms = (html: string): string =>
  hasForm.test(html) ? changeHtml(html, () => undefined) : html;
