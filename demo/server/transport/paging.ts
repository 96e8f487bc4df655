/**
 * Lists, page by page. A list may be read by offset, by cursor or by following its link "next"; cursor and
 * link remember the last record seen, so nothing is shown twice when new records arrive in between.
 */
import { createHash } from "node:crypto";
import type { ResultPage, Right } from "../../../src/core/api/records";
import { pathOf } from "../platform/addresses";
import { invalid } from "../platform/Refusal";
import type { Call } from "./Call";

interface Options<T, R> {
  show: (record: T) => R;
  /** What tells the records apart. Default: `id`. */
  key?: (record: T) => string;
  rights?: Right[];
  defaultLimit?: number;
  /** So many records stand on a page at most, whatever is asked for. */
  most?: number;
}

export function resultPage<T, R>(c: Call, records: T[], options: Options<T, R>): ResultPage<R> {
  const { show, rights, defaultLimit = 20, most = Infinity } = options;
  const key = options.key ?? ((record: T) => (record as { id: string }).id);
  const path = pathOf(c.req.url);
  const limit = wholeNumber(c, "limit") ?? defaultLimit;
  const mark = c.req.query("mark") ?? c.req.query("cursor");
  const offset =
    mark === undefined ? (wholeNumber(c, "offset") ?? 0) : positionAfter(mark, path, records, key);

  const end = offset + Math.min(limit, most);
  const shown = records.slice(offset, end);
  const last = shown.at(-1);
  const next = last !== undefined && records.length > end ? markOf(path, end, key(last)) : null;
  const style = c.var.reader.platform.state.options.paging;
  const page: ResultPage<R> = { data: shown.map(show), ...(rights && { rights }) };
  if (!style || style === "offset" || limit === 0)
    Object.assign(page, { total: records.length, offset, limit });
  // Like many platforms, it names what is missing: at the end, both are null.
  if (!style || style === "cursor") Object.assign(page, { cursor: next });
  if (!style || style === "link") {
    const link = next && c.var.reader.link(`${path}?${nextQuery(c, next)}`);
    Object.assign(page, { ref: next && `page:${next}`, links: { next: link } });
  }
  return page;
}

function nextQuery(c: Call, mark: string): URLSearchParams {
  const query = new URL(c.req.url).searchParams;
  for (const name of ["offset", "cursor", "mark", "token"]) query.delete(name);
  query.set("mark", mark);
  return query;
}

function markOf(path: string, position: number, lastKey: string): string {
  const content = `${position}:${lastKey}`;
  return Buffer.from(`${checksum(path, content)}:${content}`).toString("base64url");
}

function positionAfter<T>(mark: string, path: string, records: T[], key: (record: T) => string): number {
  const [sum, position, ...rest] = Buffer.from(mark, "base64url").toString().split(":");
  const lastKey = rest.join(":");
  if (sum !== checksum(path, `${position}:${lastKey}`)) throw invalid("mark");
  const index = records.findIndex((record) => key(record) === lastKey);
  return index >= 0 ? index + 1 : Number(position);
}

function checksum(path: string, content: string): string {
  return createHash("sha256").update(`${path}:${content}`).digest("base64url").slice(0, 8);
}

/** A number in the query. */
export function wholeNumber(c: Call, name: string): number | undefined {
  const text = c.req.query(name);
  if (text === undefined || text === "") return undefined;
  if (!/^\d+$/.test(text)) throw invalid(name);
  return Number(text);
}
