/** What a hashtag is, and what becomes of one that somebody types in. */
import letters from "@unicode/unicode-13.0.0/General_Category/Letter/regex.mjs";
import type { ContentEditor } from "../base/contentEditor";
import { HASHTAG_LABEL_ATTRIBUTE } from "./hashtagBlock";

/** Those of Unicode 13, as the platform knows them, and the one sign whose capital form is a letter. */
const letter = `(?:${letters.source}|\u0345)`;
const character = `(?:${letter}|[0-9_])`;
const hashtag = `${letter}${character}*`;

const hashtagPattern = new RegExp(`^${hashtag}$`);
const characters = new RegExp(character, "g");

/** The first hashtag of a text: what stands before it, the hashtag with and without "#", and the rest of the line. */
export const HASHTAG_SPLIT_PATTERN = new RegExp(`([^#]*)(#(${hashtag}))(.*)`);

export const ensureHashPrefix = (text: string): string => text.replace(/^#*(?=[^#])/, "#");

export const stripHashPrefix = (text: string): string => text.replace(/^#+/, "");

/** Only the characters that hashtags may hold. The result may still begin with a digit. */
export function sanitizeHashtag(text: string, withPrefix?: boolean): string;
export function sanitizeHashtag(text: string | null | undefined, withPrefix?: boolean): string | undefined;
export function sanitizeHashtag(text: string | null | undefined, withPrefix = false): string | undefined {
  if (text == null) return undefined;
  const clean = text.match(characters)?.join("") ?? "";
  return withPrefix ? ensureHashPrefix(clean) : clean;
}

export function isValidHashtag(text = "", withPrefix = false): boolean {
  if (withPrefix) return text.startsWith("#") && hashtagPattern.test(text.slice(1));
  return hashtagPattern.test(text);
}

/** Without a text the element goes. */
export function replaceWithText(element: Element, text: string): Text | undefined {
  const node = text ? element.ownerDocument.createTextNode(text) : undefined;
  element.replaceWith(...(node ? [node] : []));
  return node;
}

/** How many characters of the element stand before the caret; undefined when it is elsewhere. */
function caretIn(element: Element): number | undefined {
  const { focusNode, focusOffset = 0 } = element.ownerDocument.getSelection() ?? {};
  if (!focusNode || !element.contains(focusNode)) return undefined;
  const range = element.ownerDocument.createRange();
  range.selectNodeContents(element);
  range.setEnd(focusNode, focusOffset);
  return range.toString().length;
}

/**
 * After somebody has typed in a hashtag: what does not belong to it becomes plain text beside it. Who types fast may
 * have gone on by several characters.
 */
export function revalidateHashtagElement(element: HTMLElement, editor?: ContentEditor): void {
  const text = element.textContent;
  const caret = caretIn(element);
  const match = HASHTAG_SPLIT_PATTERN.exec(text);
  if (!match) {
    const plain = replaceWithText(element, text);
    const usual = text.startsWith("#") ? Math.min(text.length, 2) : 0;
    if (plain) editor?.selection.setCursorLocation(plain, caret ?? usual);
    return;
  }
  const [, start = "", prefixed = "", label = ""] = match;
  const end = match.index + start.length;
  // A "#" too many is no text.
  const before = text.slice(0, end).replace(/^#+$/, "");
  const after = text.slice(end + prefixed.length);
  if (text !== prefixed) element.textContent = prefixed;
  if (element.getAttribute(HASHTAG_LABEL_ATTRIBUTE) !== label) {
    element.setAttribute(HASHTAG_LABEL_ATTRIBUTE, label);
  }
  if (before) {
    const node = element.ownerDocument.createTextNode(before);
    element.before(node);
    editor?.selection.setCursorLocation(node, before.length);
  }
  if (after) {
    const node = element.ownerDocument.createTextNode(after);
    element.after(node);
    editor?.selection.setCursorLocation(node, Math.max(1, (caret ?? 0) - (text.length - after.length)));
  }
}
