/** The title and the paragraphs of an infobox: stored, drawn, and in the form. */
import { encodeHTML, type SafeHtml, sanitize } from "../../../ui-kit/html/sanitize";

export interface InfoboxContent {
  title?: string;
  /** One paragraph a line. */
  text?: SafeHtml;
}

/** From an infobox that is stored or drawn. `inner`: the paragraphs without their own tags. */
export function readInfoboxContent(block: Element, inner = false): InfoboxContent {
  const title = block.querySelector("h1, [data-infobox-title]")?.textContent ?? undefined;
  // A line break within a paragraph is a blank, not the end of it.
  const paragraphs = Array.from(block.querySelectorAll("p"), (paragraph) =>
    (inner ? paragraph.innerHTML : paragraph.outerHTML).replaceAll("\n", " "),
  );
  return { title, text: sanitize(paragraphs.join("\n")) || undefined };
}

const writeTitle = (title?: string) => (title ? `<h1>${encodeHTML(title)}</h1>` : "");

export function serializeInfoboxContent(block: Element): string {
  const { title, text = "" } = readInfoboxContent(block);
  return writeTitle(title) + text.replaceAll("\n", "");
}

/** What the form gives: each line of the text becomes a paragraph. */
export function writeInfoboxContent(
  { title, text }: { title?: string; text?: string },
  separator = "",
): SafeHtml {
  const lines = text === undefined ? [] : sanitize(text).split("\n");
  return (writeTitle(title) + lines.map((line) => `<p>${line}</p>`).join(separator)) as SafeHtml;
}
