/** The element under another name, with all that it has. */
export function renameElement(element: Element, name: string): HTMLElement {
  const replacement = element.ownerDocument.createElement(name);
  // Their names may be such that nobody could set them.
  for (const attribute of element.attributes) replacement.setAttributeNode(attribute.cloneNode() as Attr);
  // One by one: there may be more than a call can take.
  while (element.firstChild) replacement.append(element.firstChild);
  element.replaceWith(replacement);
  return replacement;
}
