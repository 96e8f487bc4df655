/**
 * Texts of other programs hold elements that the app does not have. Each becomes the one that says the same, so that
 * words stay apart, and links find their places.
 */
import { changeHtml } from "./inertDocument";
import { renameElement } from "./renameElement";

const names: Record<string, string> = {};
for (const [own, others] of Object.entries({
  h3: "h4 h5 h6",
  p: "address caption dd dt figcaption legend pre summary",
  div: "article aside center details dl fieldset footer form header main marquee nav section",
  ul: "dir menu",
  tbody: "tfoot thead",
  span: "del s strike",
}))
  for (const name of others.split(" ")) names[name] = own;

const selector = Object.keys(names).join();
const mayHold = new RegExp(
  `\\sbgcolor=|vertical-align:\\s*su|<(?:ol\\s[^<>]*type=|(?:${selector.replaceAll(",", "|")})[\\s/>])`,
  "i",
);
const numbers: Record<string, string> = {
  a: "lower-alpha",
  A: "upper-alpha",
  i: "lower-roman",
  I: "upper-roman",
};
const blocks = "p, div, h1, h2, h3, ul, ol, table, blockquote, figure, hr";

/** Most texts hold none of them, and need no parser. */
export const withOwnElements = (html: string): string =>
  mayHold.test(html) ? changeHtml(html, toOwnElements) : html;

export function toOwnElements(root: HTMLElement): void {
  for (const ground of root.querySelectorAll<HTMLElement>("[bgcolor]")) keepGround(ground);
  for (const letters of root.querySelectorAll<HTMLElement>('span[style*="vertical-align"]')) {
    const { verticalAlign } = letters.style;
    if (/^su[bp]/.test(verticalAlign)) renameElement(letters, verticalAlign.slice(0, 3));
  }
  for (const title of root.querySelectorAll("caption")) title.closest("table")?.before(title);
  for (const list of root.querySelectorAll<HTMLOListElement>("ol[type]"))
    list.style.listStyleType ||= numbers[list.type] ?? "";
  for (const listing of root.querySelectorAll("pre"))
    if (!listing.parentElement?.closest("pre")) markLineEnds(listing);
  // From the inside out, so that each element finds its content finished.
  for (const element of [...root.querySelectorAll(selector)].toReversed()) {
    const { localName } = element;
    const name = names[localName] ?? "";
    const own = renameElement(element, name === "p" && element.querySelector(blocks) ? "div" : name);
    if (localName === "center") own.style.textAlign = "center";
    // It may stand before the rows that it sums up.
    if (localName === "tfoot") own.style.display = "table-footer-group";
    if (name === "span") own.style.textDecoration = "line-through";
  }
}

/** Letters that were coloured for a dark ground would be white on white, and dark ones on the ground around theirs. */
function keepGround(element: HTMLElement): void {
  const coloured = 'font[color], [style*="color"]';
  const isOnOther = element.parentElement?.closest('[style*="background"]');
  if (!isOnOther && !element.matches(coloured) && !element.querySelector(coloured)) return;
  element.style.backgroundColor ||= colourOf(element, "bgcolor");
  for (const letters of element.querySelectorAll("font[color]"))
    renameElement(letters, "span").style.color = colourOf(letters, "color");
}

/** Some write it without its "#". */
const colourOf = (element: Element, name: string) =>
  (element.getAttribute(name) ?? "").replace(/^[\da-f]{6}$/i, "#$&");

/** Other paragraphs would show one long line, and no indentation. */
function markLineEnds(listing: HTMLElement): void {
  const walker = listing.ownerDocument.createTreeWalker(listing, NodeFilter.SHOW_TEXT);
  const pieces: Text[] = [];
  while (walker.nextNode()) pieces.push(walker.currentNode as Text);
  for (const piece of pieces) {
    const text = piece.data.replaceAll("\t", "    ").replace(/ (?= )/g, "\u00a0");
    const lines = text.split(/\r?\n/);
    piece.data = lines.pop() ?? "";
    for (const line of lines) piece.before(line, listing.ownerDocument.createElement("br"));
  }
}
