/** The element under another name, with all that it has. */
export function renameElement(element: Element, name: string): HTMLElement {
  const replacement = element.ownerDocument.createElement(name);
  for (const attribute of element.attributes) replacement.setAttribute(attribute.name, attribute.value);
  replacement.append(...element.childNodes);
  element.replaceWith(replacement);
  return replacement;
}
