/** The files of a list: stored, drawn, and in the form. */
import { isValid, parseISO } from "date-fns";
import { i18n } from "../../../core/i18n/i18n";
import { formatShortDate, parseShortDate } from "../../../ui-kit/date/shortDate";
import { encodeHTML, sanitizeURL } from "../../../ui-kit/html/sanitize";
import { uploadFile } from "../../config/uploadFile";
import { BlockVisibility } from "../base/BlockVisibility";

export interface FileListEntry {
  name: string;
  /** Chooses the icon: the file's extension. */
  type: string;
  description?: string;
  /** ISO 8601, or what somebody has typed. */
  date: string;
  url: string;
}

/** In the form dates are written as people do in their language. */
export interface FormFile extends Partial<FileListEntry> {
  /**
   * The position in the list as text, when it comes from toFormFiles. It is not stored.
   */
  id: string;
  /** With its time, which the form does not show. */
  storedDate?: string;
}

/**
 * A missing element, a missing attribute and an empty one all give the empty text.
 */
const attribute = (element: Element | null, name: string) => element?.getAttribute(name) || "";

/** From a list that is stored or drawn. */
export function parseFiles(element: Element): FileListEntry[] {
  const root = BlockVisibility.getParseRootEl(element);
  // Rows that FileRow has drawn take precedence; only without them is the first stored list read.
  // So the same function serves a block on the page and its stored form, and a block with neither
  // gives no files.
  const drawn = root.querySelectorAll("[data-filelist-item]");
  if (drawn.length > 0) return Array.from(drawn, readDrawnFile);
  return Array.from(root.querySelector("ul")?.querySelectorAll("li") ?? [], (item) => {
    const link = item.querySelector("a");
    return {
      name: link?.textContent ?? "",
      type: attribute(item, "data-type"),
      description: link?.getAttribute("title") ?? undefined,
      date: attribute(item, "data-update-time"),
      url: sanitizeURL(link?.getAttribute("href")) ?? "",
    };
  });
}

/**
 * Reads the markers that FileRow sets, not the visible text: the date on show is formatted and has
 * lost its time. A marker renamed there must be renamed here as well.
 */
function readDrawnFile(row: Element): FileListEntry {
  const label = (part: string) => row.querySelector(`[data-filelist-${part}]`)?.getAttribute("aria-label");
  return {
    name: label("name") ?? "",
    type: attribute(row, "data-filelist-type"),
    description: label("description") ?? undefined,
    date: attribute(row.querySelector("[data-filelist-date]"), "data-filelist-date"),
    url: attribute(row, "data-filelist-url"),
  };
}

/**
 * Empty values leave their attribute out, so an empty description is absent when the list is read
 * again. The name is written in any case, and texts are HTML-encoded on the way.
 */
export function serializeFiles(files: FileListEntry[]): string {
  const write = (name: string, value?: string) => (value ? ` ${name}="${encodeHTML(value)}"` : "");
  const items = files.map(
    ({ name, type, description, date, url }) =>
      `<li${write("data-type", type)}${write("data-update-time", date)}>` +
      `<a${write("href", url)}${write("title", description)}>${encodeHTML(name)}</a></li>`,
  );
  return `<ul>${items.join("")}</ul>`;
}

/**
 * No date gives no text, while one that cannot be parsed, such as "soon", gives the translated
 * "invalid date" message.
 */
export function formatFileDate(date: string): string {
  if (!date) return "";
  const day = parseISO(date);
  return isValid(day) ? formatShortDate(day) : i18n.get("widgets.config.file-item.date.invalid");
}

/**
 * Tries the short form of the user's language before ISO 8601. Text that is neither is kept as
 * typed, so that nothing the user wrote is lost.
 */
function toStoredDate(text = ""): string {
  const day = parseShortDate(text) ?? parseISO(text);
  return isValid(day) ? day.toISOString() : text;
}

/**
 * An untouched date keeps its stored value. Take 2026-02-01T09:30:00.000Z: the form shows only the
 * day, and parsing that day again would lose 09:30. Likewise an untouched "soon" stays "soon" and
 * is not replaced by the message the form shows for it.
 */
export const normalizeFiles = (files: FormFile[]): FileListEntry[] =>
  files.map(({ name = "", type = "", description, date, storedDate, url = "" }) => ({
    name,
    type,
    description,
    date: storedDate && formatFileDate(storedDate) === date ? storedDate : toStoredDate(date),
    url,
  }));

/**
 * Keeps the stored date beside the formatted one, which is what lets normalizeFiles tell whether
 * somebody has changed it.
 */
export const toFormFiles = (files: FileListEntry[]): FormFile[] =>
  files.map((file, index) => ({
    ...file,
    id: String(index),
    date: formatFileDate(file.date),
    storedDate: file.date,
  }));

export const uploadFileListFile = (file: File): Promise<string> => uploadFile(file, "image", "video");
