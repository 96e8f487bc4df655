/** Updates keep their media in one element behind the text. Readers look for it on a line of its own. */
import { parseInert } from "../../../ui-kit/html/inertDocument";
import { findPieces } from "../stored/findPieces";

export interface TextAndMedia {
  text: string;
  media: HTMLElement[];
  /** The media as they are stored. */
  box: string;
}

export function splitMediaBox(html: string): TextAndMedia {
  const found = findPieces(html).find(({ start, contentStart }) =>
    /\bclass\s*=\s*["']?[^"']*\bmedia-box\b/.test(html.slice(start, contentStart)),
  );
  if (!found) return { text: html, media: [], box: "" };
  const { contentStart, contentEnd, end } = found;
  const start = html[found.start - 1] === "\n" ? found.start - 1 : found.start;
  const media = Array.from(parseInert(html.slice(contentStart, contentEnd)).children) as HTMLElement[];
  return { text: html.slice(0, start) + html.slice(end), media, box: html.slice(start, end) };
}

export function writeMediaBox(media: HTMLElement[]): string {
  const items = media.map(({ outerHTML }) => outerHTML.replace(/\s*\n\s*/g, " ")).join("");
  return items && `\n<div class="media-box">${items}</div>`;
}
