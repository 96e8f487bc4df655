/** Texts without the characters that don't count. */

/** Without any white space, inside the text neither. */
export const trim = (text?: string | null): string => (text ?? "").replace(/\s/g, "");

/** What a telephone can dial. */
export const trimPhoneNumber = (text?: string | null): string | null =>
  text == null ? null : text.replace(/[^a-z\d+#*]/gi, "").toLowerCase();

/** Markup on one line, each run of white space as one blank. */
export function cleanString<Text extends string>(text: Text): Text;
export function cleanString<Text extends string>(text?: Text | null): Text | undefined;
export function cleanString(text?: string | null): string | undefined {
  return text
    ?.replace(/\r\n|\n|\r/g, "")
    .replace(/\s+/g, " ")
    .replace(/(?: |&nbsp;)$/, "");
}

/** Markup without the white space between its tags. */
export const normalizeHTMLString = (html?: string | null): string =>
  (html ?? "").trim().replace(/>\s+</g, "><");

/** Without the older emoji, which some fonts and servers can't handle. */
export const stripEmoji = (text?: string | null): string =>
  (text ?? "").replace(/[\u{e000}-\u{f8ff}\u{1f300}-\u{1f5ff}]/gu, "");
