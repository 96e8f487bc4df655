/** Turns styles into the elements that say the same, and drops all other styles, names and wrappers. */
import { sanitizeURL } from "../../../ui-kit/html/sanitize";
import { renameElement } from "../../../ui-kit/html/renameElement";

const wrappers = new Set("span font div figure label mark button".split(" "));
const lines = "p, div, h1, h2, h3, ul, ol, table, blockquote, figure, hr, stored-block";
export const lineEnds = `${lines}, li, tr, br`;

/** All that says something about the content, and not about its looks. */
const attributes = new Set("href src alt width height colspan rowspan start reversed value".split(" "));

export function nameFormats(root: HTMLElement): void {
  const comments = root.ownerDocument.createTreeWalker(root, NodeFilter.SHOW_COMMENT);
  const found: ChildNode[] = [];
  while (comments.nextNode()) found.push(comments.currentNode as ChildNode);
  found.forEach((comment) => comment.remove());
  // From the inside out, so that each element finds its content finished.
  [...root.querySelectorAll<HTMLElement>("*")].toReversed().forEach(nameFormat);
}

function nameFormat(element: HTMLElement): void {
  const name = element.localName;
  const { fontWeight, fontStyle, textDecoration } = element.style;
  // Stands for what needs no translation.
  if (name.includes("-")) return;
  // Some programs wrap all they copy into a bold element that is not bold.
  if (name === "b" && /normal|[1-4]00/.test(fontWeight)) return unwrap(element);
  const isText = !element.closest("h1, h2, h3, th");
  if (isText && /bold|[6-9]00/.test(fontWeight) && !/^(?:b|strong)$/.test(name))
    wrapContent(element, "strong");
  if (/italic/.test(fontStyle) && !/^(?:i|em)$/.test(name)) wrapContent(element, "em");
  if (/underline/.test(textDecoration) && name !== "a" && name !== "u") wrapContent(element, "u");
  const isStruck = /line-through/.test(textDecoration);

  for (const attribute of element.getAttributeNames())
    if (!attributes.has(attribute)) element.removeAttribute(attribute);
  if (isStruck) wrapContent(element, "span").style.textDecoration = "line-through";
  if (name === "div" && !element.querySelector(lines)) renameElement(element, "p");
  else if (
    wrappers.has(name) ||
    element.nodeName.includes(":") ||
    (name === "a" && !sanitizeURL(element.getAttribute("href")))
  )
    (name === "div" ? unwrapLine : unwrap)(element);
}

function wrapContent(element: HTMLElement, name: string): HTMLElement {
  const wrapper = element.ownerDocument.createElement(name);
  // An empty wrapper would stay behind, and one around lines would be taken apart.
  if (!element.textContent?.trim() || element.querySelector(lines)) return wrapper;
  wrapper.append(...element.childNodes);
  element.append(wrapper);
  return wrapper;
}

const isEmpty = (node: ChildNode) =>
  !node.textContent?.trim() &&
  !(node instanceof Element && (node.matches(`img, ${lineEnds}`) || node.querySelector("img")));

/** Whether words or a picture come next, without a line of their own. */
export function isLoose(node: ChildNode | null, next: "previousSibling" | "nextSibling"): boolean {
  while (node && isEmpty(node)) node = node[next];
  return node !== null && !(node instanceof Element && node.matches(lineEnds));
}

/** Its words do not run into loose ones beside it. */
export function unwrapLine(line: Element): void {
  const { firstChild, lastChild, previousSibling, nextSibling } = line;
  if (isLoose(previousSibling, "previousSibling") && isLoose(firstChild, "nextSibling"))
    line.before(line.ownerDocument.createElement("br"));
  if (isLoose(lastChild, "previousSibling") && isLoose(nextSibling, "nextSibling"))
    line.after(line.ownerDocument.createElement("br"));
  unwrap(line);
}

export function unwrap(element: Element): void {
  element.replaceWith(...element.childNodes);
}
