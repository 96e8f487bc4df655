/** Turns the addresses in a comment or description into links. */
import { sanitizeURL } from "../html/sanitize";
import { parseInternalLink } from "../links/openLink";
import { UrlPatterns } from "../links/UrlPatterns";

const email = String.raw`[\p{L}\p{N}._%+-]+@(?:[\p{L}\p{N}-]+\.)+[A-Za-z]{2,}`;

/** Links and tags that stand in the markup already stay as they are. */
const markup = /(<a\b[^>]*>.*?<\/a>|<[^>]*>)/gis;

/** Takes and answers markup; text from a user goes through `sanitize` before and after. */
export function parseURLs<Text extends string | null | undefined>(text: Text): Text {
  if (!text) return text;
  const addresses = new RegExp(`(?<![\\p{L}\\p{N}._%+-])${email}|${UrlPatterns.urlPattern.source}`, "gu");
  const pieces = text.split(markup);
  return pieces
    .map((piece, index) => (index % 2 === 1 ? piece : piece.replace(addresses, toLink)))
    .join("") as Text;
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
  while (match[end - 1] === "." || (match[end - 1] === ")" && !closesBracket(match.slice(0, end)))) end -= 1;
  return [match.slice(0, end), match.slice(end)];
}

const closesBracket = (text: string) => text.split("(").length >= text.split(")").length;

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
