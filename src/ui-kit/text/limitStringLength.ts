/** Shortens markup by what people read of it, and leaves its elements whole. */
import { changeHtml } from "../html/inertDocument";

export interface LimitOptions {
  /** Cuts inside a word. */
  wordBreak?: boolean;
  /** false: the shortened text loses its markup. */
  preserveTags?: boolean;
  /** false: runs of white space become one blank. */
  preserveWhiteSpace?: boolean;
  /** Text of a link after the shortened text. */
  moreLink?: string | false;
  suffix?: string;
}

/** The limit counts characters on the screen. A text that is not longer than it comes back unchanged. */
export function limitStringLength<Text extends string | null | undefined>(
  html: Text,
  limit?: number | null,
  options?: LimitOptions | null,
): Text {
  const max = limit || 250;
  if (!html || html.length <= max) return html;
  return changeHtml(html, (root) => {
    if (options?.preserveWhiteSpace === false) collapse(root);
    if ((root.textContent ?? "").length > max) cut(root, max, options ?? {});
  });
}

function cut(root: HTMLElement, max: number, options: LimitOptions): void {
  if (options.preserveTags === false) root.replaceChildren(root.textContent ?? "");
  const nodes = textNodes(root);
  let left = max;
  const index = nodes.findIndex((node) => {
    if (left <= node.length) return true;
    left -= node.length;
    return false;
  });
  const node = nodes[index];
  if (!node) return;
  const end = wholeCharacters(node.data, options.wordBreak ? left : endOfWord(node.data, left));
  const rest = [node.data.slice(end), ...nodes.slice(index + 1).map(({ data }) => data)].join("");
  if (rest.trim() === "") return;
  removeAfter(node, root);
  node.data = node.data.slice(0, end) + (options.suffix ?? " [...]");
  if (options.moreLink) node.after(moreLink(root, options.moreLink));
}

/** Some languages write no blanks between words: a run of letters this long is no word. */
const longestWord = 40;

/** Completes a word that the limit cuts; behind blanks, goes back to the word before them. */
function endOfWord(text: string, limit: number): number {
  const before = text.slice(0, limit);
  if (/\s$/.test(before)) return before.trimEnd().length;
  const missing = /^\S*/.exec(text.slice(limit))?.[0].length ?? 0;
  return missing > longestWord ? limit : limit + missing;
}

/** An emoji has the length of two characters, and half of it is none. */
const wholeCharacters = (text: string, limit: number): number =>
  (text.codePointAt(limit - 1) ?? 0) > 0xffff ? limit - 1 : limit;

function removeAfter(node: Node, root: Node): void {
  for (let at: Node | null = node; at && at !== root; at = at.parentNode) {
    while (at.nextSibling) at.nextSibling.remove();
  }
}

function textNodes(root: HTMLElement): Text[] {
  const walker = root.ownerDocument.createTreeWalker(root, NodeFilter.SHOW_TEXT);
  const nodes: Text[] = [];
  while (walker.nextNode()) nodes.push(walker.currentNode as Text);
  return nodes;
}

function collapse(root: HTMLElement): void {
  for (const node of textNodes(root)) node.data = node.data.replace(/\s+/g, " ");
}

function moreLink(root: HTMLElement, text: string): HTMLElement {
  const link = root.ownerDocument.createElement("a");
  link.href = "#";
  link.textContent = text;
  return link;
}
