/**
 * Markup that the component would drop with its text. Elements that this session does not know, such as content blocks
 * of a script that has not run, stay in the text as a box that carries them.
 */
import { parseInert } from "../../../ui-kit/html/inertDocument";
import { rules, sanitize, storedMarkup } from "../../../ui-kit/html/sanitize";
import type { MarkupConversion } from "./convertMarkup";

const carrier = "data-foreign";
const textLevel = "p, h1, h2, h3, li, td, th, span, a";

export function foreignMarkup(isKnown: (name: string) => boolean): MarkupConversion {
  return {
    toEditor(root) {
      for (const element of root.querySelectorAll("*")) {
        const { localName } = element;
        if (localName.includes("-") && !isKnown(localName) && root.contains(element)) box(element);
      }
    },
    toStored(root) {
      for (const stand of root.querySelectorAll<HTMLElement>(`[${carrier}]`))
        stand.replaceWith(...unbox(stand.getAttribute(carrier) ?? ""));
    },
  };
}

function box(element: Element): void {
  const stand = element.ownerDocument.createElement(
    element.parentElement?.closest(textLevel) ? "span" : "div",
  );
  stand.className = "foreign-content mceNonEditable";
  stand.setAttribute(carrier, element.outerHTML);
  stand.textContent = element.localName;
  element.replaceWith(stand);
}

function unbox(html: string): ChildNode[] {
  const elements = [...parseInert(html).querySelectorAll("*")];
  const names = elements.map(({ localName }) => localName).filter((name) => name.includes("-"));
  const attributes = elements.flatMap((element) => element.getAttributeNames());
  const { ALLOWED_TAGS = [], ALLOWED_ATTR = [] } = rules.basic;
  const clean = sanitize(html, {
    ...rules.basic,
    ALLOWED_TAGS: [...ALLOWED_TAGS, ...storedMarkup.elements, ...names],
    ALLOWED_ATTR: [...ALLOWED_ATTR, ...attributes.filter((name) => !name.startsWith("on"))],
  });
  return [...parseInert(clean).childNodes];
}
