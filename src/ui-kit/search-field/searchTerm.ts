/** What people type into a search field, as the app keeps it and as an address. */
import { encodeURLText } from "../../core/common/encodeURLText";
import { sanitize, type SafeHtml } from "../html/sanitize";

/** The typed text as markup: its own markup is gone, and "&", "<" and ">" are entities. */
export const toSearchTerm = (text: string): SafeHtml => sanitize(text, "flat").trim() as SafeHtml;

/** Parts of an address that would not be read as a term. */
const reserved = /^(?:overlay|photo-view|(?:alert|confirm|select)-dialog)$/;

/** The page with everything that is found for a plain text. */
export function searchPath(text: string): string {
  if (!text) return "/search";
  // Dots alone would lead up, also when they are percent-encoded.
  const term = /^\.\.?$/.test(text) ? text.replace(".", "&#46;") : text;
  const segment = encodeURLText(term).replaceAll("%2C", ",");
  const firstLetter = `%${text.charCodeAt(0).toString(16)}`;
  return `/search/${reserved.test(text) ? firstLetter + segment.slice(1) : segment}`;
}
