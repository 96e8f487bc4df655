/**
 * Reads the texts of the content folder, which are written as Markdown: a head of settings, then the text in
 * one or two languages (each begins with its title), then perhaps a fenced block with comments. The body
 * becomes the HTML that the editor of the platform would store. The language that the head names as
 * `translated` is what readers get who ask for a translation.
 *
 * Beyond ordinary Markdown: a paragraph of pictures is a gallery, `[Title](file:name.pdf)` and
 * `[Title](video:name)` alone in a paragraph are an attachment and a video, `{+3}` is the date three days after
 * the text appeared, and links may lead to `page:`, `channel:`, `post:` and `person:`. `[@Name](person:key)`
 * mentions somebody, `#Word` is a hashtag, `#1b5e4b` a colour with its sample. A list of nothing but links,
 * perhaps with a character of the icon font before each, becomes tiles. What stands between the paragraphs
 * `::: button link=page:academy` and `:::` is a widget or a block; `+++` divides it into parts.
 */
import type { Html } from "../../../src/core/api/records";
import { day } from "../news/times";
import { attachment, escapeHtml, gallery, picture, quickLinks, videoBlock } from "./contentMarkup";
import { writeLiveContent } from "./liveContent";
import type { MediaLibrary } from "./mediaLibrary";

export type Language = "en" | "de";

export interface Manuscript {
  /** The settings of the head by name, as text. */
  head: Record<string, string>;
  texts: Partial<Record<Language, WrittenBody>>;
  comments: WrittenComment[];
}

export interface WrittenBody {
  title: string;
  /** Paragraphs, lists, tables and the like. */
  blocks: string[];
}

export interface WrittenComment {
  author: string;
  text: string;
  replies: WrittenComment[];
}

export interface WritingContext {
  media: MediaLibrary;
  language: Language;
  /** When the text appears; dates in it count from here. */
  published: Date;
  /** The address of "page:canteen" and the like. */
  resolveLink: (target: string) => string;
}

export function readManuscript(source: string): Manuscript {
  const [, headLines = "", rest = ""] = /^---\n(?:([\s\S]*?)\n)?---\n([\s\S]*)$/.exec(source) ?? [];
  const head = Object.fromEntries(
    headLines.split("\n").map((line) => {
      const [name = "", ...value] = line.split(":");
      return [
        name.trim(),
        value
          .join(":")
          .trim()
          .replace(/^"(.*)"$/, "$1"),
      ];
    }),
  );
  const [, commentLines = ""] = /\n```comments\n([\s\S]*?)\n```/.exec(rest) ?? [];
  const languages = (head.languages ?? "en de").split(" ") as Language[];
  const parts = rest
    .replace(/\n```comments\n[\s\S]*?\n```/, "")
    .split(/^# /m)
    .slice(1);
  const texts = Object.fromEntries(
    languages.map((language, index) => {
      const [title = "", ...blocks] = (parts[index] ?? "").trim().split(/\n{2,}/);
      return [language, { title: title.trim(), blocks }];
    }),
  );
  return { head, texts, comments: readComments(commentLines) };
}

/** One line a comment, `author: text`; an indented line answers the comment above it. */
function readComments(lines: string): WrittenComment[] {
  const comments: WrittenComment[] = [];
  for (const line of lines.split("\n").filter(Boolean)) {
    const [, indent = "", author = "", text = ""] = /^(\s*)([a-z-]+): (.*)$/.exec(line) ?? [];
    const comment = { author, text, replies: [] };
    if (indent) comments.at(-1)?.replies.push(comment);
    else comments.push(comment);
  }
  return comments;
}

export const writeBlocks = (blocks: string[], context: WritingContext): Html =>
  writeEach(blocks, context).join("\n");

function writeEach(blocks: string[], context: WritingContext): Html[] {
  const written: Html[] = [];
  for (let at = 0; at < blocks.length; at++) {
    const block = blocks[at]?.trim() ?? "";
    const [, name, settings = ""] = /^::: ([a-z-]+)(.*)$/.exec(block) ?? [];
    if (name) {
      const parts = readParts(blocks.slice(at + 1));
      const inside = parts.map((part) => writeEach(part, context));
      written.push(writeLiveContent(name, readSettings(settings, context), inside, context));
      at += parts.flat().length + parts.length;
    } else written.push(writeBlock(block, context));
  }
  return written;
}

/** The blocks up to the end of what has been opened before them, divided at "+++". */
function readParts(blocks: string[]): string[][] {
  const parts: string[][] = [[]];
  let depth = 0;
  for (const block of blocks) {
    if (block === ":::" && depth === 0) return parts;
    if (block === "+++" && depth === 0) parts.push([]);
    else parts.at(-1)?.push(block);
    if (block.startsWith(":::")) depth += block === ":::" ? -1 : 1;
  }
  throw new Error('A ":::" is missing');
}

const isLink = (text: string) => /^(page|channel|post|person):/.test(text);

/** `title="Two words" link=page:academy`; links become addresses. */
function readSettings(text: string, { resolveLink }: WritingContext): Record<string, string> {
  const settings = [...text.matchAll(/([a-z-]+)=(?:"([^"]*)"|(\S+))/g)].map(
    ([, name = "", quoted, plain]) => {
      const value = quoted ?? plain ?? "";
      const links = value.split(",").map((part) => (isLink(part) ? resolveLink(part) : part));
      return [name, links.join(",")];
    },
  );
  return Object.fromEntries(settings);
}

function writeBlock(block: string, context: WritingContext): Html {
  const { media } = context;
  const inline = (text: string) => writeInline(text, context);
  const lines = block.split("\n");

  const heading = /^(#{2,3}) (.*)$/.exec(block);
  if (heading) return `<h${heading[1]?.length}>${inline(heading[2] ?? "")}</h${heading[1]?.length}>`;

  const [, title = "", kind, name = ""] = /^\[([^\]]+)\]\((file|video):([^)]+)\)$/.exec(block) ?? [];
  if (kind === "file") return attachment(media, name, title);
  if (kind === "video") return videoBlock(media, name, title);

  const pictures = [...block.matchAll(/!\[([^\]]*)\]\(([^)]+)\)/g)].map(([, caption = "", image = ""]) => ({
    title: fillDates(caption, context),
    name: image,
  }));
  if (pictures.length > 1) return gallery(media, pictures);
  if (pictures[0]) return `<p>${picture(media, pictures[0])}</p>`;

  if (lines.length > 1 && lines.every((line) => /^[-*] (?:\S )?\[[^\]]+\]\([^)]+\)$/.test(line))) {
    return quickLinks(lines.map((line) => writeLink(line.slice(2), inline)).join(""));
  }
  if (lines.every((line) => /^[-*] /.test(line))) {
    return `<ul>${lines.map((line) => `<li>${inline(line.slice(2))}</li>`).join("")}</ul>`;
  }
  if (lines.every((line) => /^\d+\. /.test(line))) {
    return `<ol>${lines.map((line) => `<li>${inline(line.replace(/^\d+\. /, ""))}</li>`).join("")}</ol>`;
  }
  if (lines.every((line) => line.startsWith(">"))) {
    const quote = lines.map((line) => line.replace(/^> ?/, "")).filter(Boolean);
    return `<blockquote>${quote.map((line) => `<p>${inline(line)}</p>`).join("")}</blockquote>`;
  }
  if (lines.every((line) => line.startsWith("|"))) return writeTable(lines, inline);
  return `<p>${inline(lines.join(" "))}</p>`;
}

/** A character of the icon font may stand before a link of a list. */
function writeLink(line: string, inline: (text: string) => Html): Html {
  const [, icon, link = ""] = /^(?:(\S) )?(\[.*)$/.exec(line) ?? [];
  const sign = icon && `<span class="icon yq-icon" aria-hidden="true">${escapeHtml(icon)}</span>`;
  return `<li>${sign ?? ""}${inline(link)}</li>`;
}

function writeTable(lines: string[], inline: (text: string) => Html): Html {
  const cells = (line: string) =>
    line
      .split("|")
      .slice(1, -1)
      .map((cell) => inline(cell.trim()));
  const row = (line: string, tag: "th" | "td") =>
    `<tr>${cells(line)
      .map((cell) => `<${tag}>${cell}</${tag}>`)
      .join("")}</tr>`;
  const [head = "", , ...body] = lines;
  const titles = /[^|\s]/.test(head) ? row(head, "th") : "";
  return `<table><tbody>${titles}${body.map((line) => row(line, "td")).join("")}</tbody></table>`;
}

export function writeInline(text: string, context: WritingContext): Html {
  return escapeHtml(fillDates(text, context))
    .replace(/\[([^\]]+)\]\(([^)]+)\)/g, (_, label: string, target: string) => {
      const address = isLink(target) ? context.resolveLink(target) : target;
      if (label.startsWith("@")) {
        const id = address.split("/").at(-1);
        return `<mention-block user-id="${id}" label="${label}">${label}</mention-block>`;
      }
      return `<a href="${address}">${label}</a>`;
    })
    .replace(/#[\da-f]{6}\b/g, '<span style="color:$&">⬤</span> <code>$&</code>')
    .replace(/(^|[\s(])#(\p{L}[\p{L}\d_]*)/gu, '$1<hashtag-block label="$2">#$2</hashtag-block>')
    .replace(/(^|\s)([\w-]+@[\w-]+\.example)/g, '$1<a href="mailto:$2">$2</a>')
    .replace(/\*\*([^*]+)\*\*/g, "<strong>$1</strong>")
    .replace(/(^|[\s(])([_*])([^_*]+)\2/g, "$1<em>$3</em>");
}

function createDateFormats(locale: string) {
  const format = (options: Intl.DateTimeFormatOptions) =>
    new Intl.DateTimeFormat(locale, { timeZone: "UTC", ...options });
  return {
    day: format({ weekday: "long", day: "numeric", month: "long" }),
    month: format({ month: "long" }),
  };
}

const dateFormats = { en: createDateFormats("en-GB"), de: createDateFormats("de-DE") };

/** `{+3}` gives "Thursday 7 January", `{month}` and `{year}` those of publication, `{week}` the number of the week before. */
export function fillDates(
  text: string,
  { published, language }: Pick<WritingContext, "published" | "language">,
) {
  if (!text.includes("{")) return text;
  const formats = dateFormats[language];
  return text
    .replace(/\{([+-]\d+)\}/g, (_, days: string) =>
      formats.day.format(published.getTime() + Number(days) * day),
    )
    .replaceAll("{week}", String(calendarWeek(new Date(published.getTime() - 7 * day))))
    .replaceAll("{month}", formats.month.format(published))
    .replaceAll("{year}", String(published.getUTCFullYear()));
}

/** Weeks begin on Monday; the first one has the first Thursday of the year. */
function calendarWeek(date: Date): number {
  const thursday = new Date(date.getTime() + (4 - (date.getUTCDay() || 7)) * day);
  const start = Date.UTC(thursday.getUTCFullYear(), 0, 1);
  return Math.floor((thursday.getTime() - start) / (7 * day)) + 1;
}
