/** The element under another name, with all that it has. */
export function renameElement(element: Element, name: string): HTMLElement {
  const replacement = element.ownerDocument.createElement(name);
  // Their names may be such that nobody could set them.
  for (const attribute of element.attributes) replacement.setAttributeNode(attribute.cloneNode() as Attr);
  replacement.append(...element.childNodes);
  element.replaceWith(replacement);
  return replacement;
}
