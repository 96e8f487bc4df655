/** The title and the paragraphs of an infobox: stored, drawn, and in the form. */
import { parseInert } from "../../../ui-kit/html/inertDocument";
import { encodeHTML, type SafeHtml, sanitizeStored } from "../../../ui-kit/html/sanitize";

export interface InfoboxContent {
  title?: string;
  text?: SafeHtml;
}

/** What the form holds: one paragraph a line, as it reads, and as markup only where it has some. */
export interface InfoboxTexts {
  title?: string;
  text?: string;
}

const readTitle = (block: Element) =>
  block.querySelector("h1, [data-infobox-title]")?.textContent ?? undefined;

/** A line break within a paragraph is a blank, not the end of it. */
const readParagraphs = (block: Element, read: (paragraph: Element) => string) =>
  Array.from(block.querySelectorAll("p"), (paragraph) => read(paragraph).replaceAll("\n", " ")).join("\n") ||
  undefined;

/** From an infobox that is stored or drawn. */
export function readInfoboxContent(block: Element): InfoboxContent {
  const text = readParagraphs(block, ({ outerHTML }) => outerHTML);
  return { title: readTitle(block), text: sanitizeStored(text) || undefined };
}

export function readInfoboxTexts(block: Element): InfoboxTexts {
  const text = readParagraphs(block, (paragraph) => {
    const { textContent: line, innerHTML } = paragraph;
    if (paragraph.querySelector(":not(br)") === null && !line?.trim()) return "";
    return paragraph.firstElementChild || hasMarkup(line) ? sanitizeStored(innerHTML) : line;
  });
  return { title: readTitle(block), text };
}

const hasMarkup = (line: string): boolean =>
  /&#?\w+;/.test(line) || parseInert(sanitizeStored(line)).firstElementChild !== null;

const writeTitle = (title?: string) => (title ? `<h1>${encodeHTML(title)}</h1>` : "");

export function serializeInfoboxContent(block: Element): string {
  const { title, text = "" } = readInfoboxContent(block);
  return writeTitle(title) + text.replaceAll("\n", "");
}

/** What the form gives: each line of the text becomes a paragraph. */
export function writeInfoboxTexts({ title, text }: InfoboxTexts, separator = ""): SafeHtml {
  const lines = text === undefined ? [] : text.split("\n");
  const paragraphs = lines.map(
    (line) => `<p>${hasMarkup(line) ? sanitizeStored(line) : encodeHTML(line)}</p>`,
  );
  return (writeTitle(title) + paragraphs.join(separator)) as SafeHtml;
}
