/** Turns the addresses in a comment or description into links. */
import { sanitizeURL } from "../html/sanitize";
import { parseInternalLink } from "../links/openLink";
import { UrlPatterns } from "../links/UrlPatterns";

const email = String.raw`[\p{L}\p{N}._%+-]+@(?:[\p{L}\p{N}-]+\.)+[A-Za-z]{2,}`;

/** A tag. Some browsers write ">" as it is into the values of attributes. */
const tag = /(<(?:[^>"]|"[^"]*")*>)/g;

/**
 * Takes and answers markup, and leaves the links in it as they are; text from a user goes through `sanitize` before and
 * after.
 */
export function parseURLs<Text extends string | null | undefined>(text: Text): Text {
  if (!text) return text;
  const addresses = new RegExp(`(?<![\\p{L}\\p{N}._%+-])${email}|${UrlPatterns.urlPattern.source}`, "gu");
  let isInLink = false;
  const pieces = text.split(tag).map((piece, index) => {
    if (index % 2 === 0) return isInLink ? piece : piece.replace(addresses, toLink);
    if (/^<\/?a[\s>]/i.test(piece)) isInLink = !piece.startsWith("</");
    return piece;
  });
  return pieces.join("") as Text;
}

function toLink(match: string): string {
  const [address, after] = splitEnd(match);
  const href = target(address);
  if (!href) return match;
  const classes = ["clickable", linkKind(address)].filter(Boolean).join(" ");
  const attributes = `class="${classes}" href="${href}" target="_blank" rel="noopener noreferrer"`;
  return `<a ${attributes}>${address}</a>${after}`;
}

/** What belongs to the sentence and not to the address: entities such as "&gt;", full stops, closing brackets. */
function splitEnd(match: string): [address: string, after: string] {
  let end = match.search(/&[a-z\d]{1,2};/i);
  if (end < 0) end = match.length;
  const address = match.slice(0, end);
  let unopened = address.split(")").length - address.split("(").length;
  while (match[end - 1] === "." || (match[end - 1] === ")" && unopened > 0)) {
    if (match[end - 1] === ")") unopened -= 1;
    end -= 1;
  }
  return [match.slice(0, end), match.slice(end)];
}

function target(address: string): string | undefined {
  if (new RegExp(`^${email}$`, "u").test(address)) return `mailto:${address}`;
  return (
    parseInternalLink(null, address) ??
    sanitizeURL(/^[\w+.-]+:\/\//.test(address) ? address : `http://${address}`)
  );
}

function linkKind(address: string): string | undefined {
  if (!UrlPatterns.appUrlScheme.test(address)) return "link-external";
  return parseInternalLink(null, address) ? "internal-link" : undefined;
}
