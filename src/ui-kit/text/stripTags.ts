/** Markup reduced to its text, for teasers, searches and shares. */
import { i18n } from "../../core/i18n/i18n";
import { changeHtml } from "../html/inertDocument";
import { sanitizeStored, type SafeHtml } from "../html/sanitize";

export interface StripTagsOptions {
  /** Puts a word such as «Image» in the place of each picture, gallery, video and attachment. */
  convertOwnTags?: boolean;
  keepOtherTags?: boolean;
  /** Trims the text and makes each run of white space one blank. */
  cleanWhitespace?: boolean;
}

const wordBreaks =
  /<(?:p|ul|br)>|<\/(?:p|li|div|h\d|t[dh]|blockquote)>|(?=<(?:p|div|h\d|[uo]l|br|table|blockquote)\b)/g;

/** Digits and signs that stand higher or lower, as "10<sup>6</sup>" is not "106". */
const raised = /<su([bp])\b[^]*?<\/su\1>/g;
const forms = { p: "⁰¹²³⁴⁵⁶⁷⁸⁹⁺⁻", b: "₀₁₂₃₄₅₆₇₈₉₊₋" };
const raise = (part: string, kind: "b" | "p") =>
  part.replace(tags, "").replace(/[\d+-]/g, (sign) => forms[kind]["0123456789+-".indexOf(sign)] ?? sign);

const tags = /<(?:[^">]|"[^"]*")*>?/g;

/** Still markup: its special characters are written as entities. */
export function stripTags(html?: string | null, options: StripTagsOptions | null = {}): SafeHtml {
  const { convertOwnTags, keepOtherTags, cleanWhitespace } = options ?? {};
  let text: string = sanitizeStored(html);
  if (convertOwnTags) text = changeHtml(text as SafeHtml, replaceMedia);
  if (!keepOtherTags) text = text.replace(raised, raise).replace(wordBreaks, " ").replace(tags, "");
  if (cleanWhitespace) text = text.trim().replace(/(?:\s|&nbsp;)+/g, (run) => (run.length > 1 ? " " : run));
  return text as SafeHtml;
}

function replaceMedia(root: HTMLElement): void {
  for (const element of root.querySelectorAll("div.video, div.picture-gallery, a.attachment, img[src]")) {
    if (root.contains(element)) element.replaceWith(` «${describe(element)}» `);
  }
}

function describe(element: Element): string {
  if (element.matches("img")) return i18n.get("rendering.image");
  if (element.matches("div.video")) return i18n.get("rendering.video");
  if (element.matches("div.picture-gallery")) return i18n.get("rendering.gallery");
  const details = Array.from(element.querySelector(".inner")?.children ?? []);
  const name = details.find((detail) => detail.textContent && !detail.matches(".type"))?.textContent;
  return i18n.get("rendering.attachment") + (name ? ` "${name}"` : "");
}
