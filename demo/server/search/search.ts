/** The search over posts, pages, people, apps, files and connected accounts, with filters, sorting and pages. */
import type {
  SearchRequest,
  SearchResult,
  SearchResultEntry,
  SearchType,
} from "../../../src/core/api/records";
import { omit } from "../platform/omit";
import type { Platform } from "../platform/Platform";
import type { Reader } from "../platform/Reader";
import { invalid } from "../platform/Refusal";
import { normalize } from "../texts/normalize";
import { escapeHtml } from "../texts/plainText";
import { type Api, bodyOf } from "../transport/Call";
import { type Candidate, finders, hashtags } from "./candidates";
import { descriptions, passes, suggestions } from "./facets";
import { scoreOf, snippet, type Word, wordsOf } from "./matching";

/**
 * Which filters a client may offer for a type. Types that are missing here are announced without
 * any.
 */
const filtersByType: Partial<Record<SearchType, string[]>> = {
  post: ["author", "hashtag", "newsChannel", "updatedAt"],
  installation: ["hashtag", "updatedAt"],
};

/**
 * Taken from the finders, so that what is offered, what is accepted and what can be searched stay
 * the same.
 */
const searchTypes = Object.keys(finders) as SearchType[];

export function addSearch(api: Api, platform: Platform): void {
  api.get("/api/search/discover", (c) =>
    c.json({
      types: searchTypes.map((id) => ({ id, ...(filtersByType[id] && { filters: filtersByType[id] }) })),
    }),
  );

  api.post("/api/search", async (c) => c.json(search(c.var.reader, await bodyOf<SearchRequest>(c))));

  api.post("/api/search/filters/hashtag/suggest/:prefix?", (c) => {
    // Without a prefix this is "", with which every tag starts, so the first ten in alphabetical
    // order are offered.
    const prefix = normalize(c.req.param("prefix") ?? "");
    const { reader } = c.var;
    const tags = platform.state.posts
      .filter((post) => reader.seesPost(post))
      .flatMap(({ contents }) => hashtags(contents));
    const matching = [...new Set(tags)].filter((tag) => normalize(tag).startsWith(prefix));
    return c.json(matching.sort((a, b) => a.localeCompare(b)).slice(0, 10));
  });
}

interface Hit {
  candidate: Candidate;
  score: number;
}

/**
 * Collects candidates of the wanted types, drops those that do not fit the words, then filters,
 * sorts and cuts out a page. Nothing is kept between calls: the next page repeats the search and
 * starts further on.
 */
function search(reader: Reader, request: Partial<SearchRequest>): SearchResult {
  const { q = "", types = [], limit = 20, cursor = "0", filters = {}, include } = request;
  // The cursor is the number of hits to skip, so anything but digits is refused before it is
  // turned into a number.
  if (!/^\d+$/.test(cursor)) throw invalid("cursor");
  const unknown = types.find((type) => !searchTypes.includes(type));
  if (types.length === 0 || unknown) throw invalid("types");

  // A query without letters or digits gives no words, scores 0 throughout and so finds nothing.
  const sought = wordsOf(q);
  const hits = types
    .flatMap((type) => finders[type](reader))
    .map((candidate) => ({ candidate, score: rank(sought, candidate) }))
    .filter(({ score }) => score > 0);
  // Taken before the filters, because suggestions must count hits that the present choice leaves
  // out.
  const found = hits.map(({ candidate }) => candidate);
  const matching = hits.filter(({ candidate }) => passes(candidate, filters));
  matching.sort(orderOf(request.sort?.[0]));

  const start = Number(cursor);
  // With 25 hits and a limit of 20, the first page hands out the cursor "20"; the second ends at
  // 40, past the total, and has none. The request is returned with defaults filled in and without
  // its cursor, ready for the next page.
  const end = start + limit;
  return {
    entries: matching.slice(start, end).map(({ candidate }) => entryOf(candidate, sought)),
    total: matching.length,
    ...(end < matching.length && { cursor: String(end) }),
    request: { q, types, limit, ...omit(request, "cursor") },
    ...(include?.filterSuggestions && { filterSuggestions: suggestions(reader, found, filters) }),
    ...(include?.filterDescriptions && { filterDescriptions: descriptions(reader, filters) }),
  };
}

/** A post without a title is called by its first words, which count no more than the others. */
function rank(sought: Word[], { title, text = "", translations = "" }: Candidate): number {
  // Other languages count when the shown one has no match, and rank below it: for n words a direct
  // match scores at least n, one in the translations at most 3n / 10.
  return scoreOf(sought, text.startsWith(title) ? "" : title, text) || scoreOf(sought, "", translations) / 10;
}

function orderOf(sort: NonNullable<SearchRequest["sort"]>[number] | undefined): (a: Hit, b: Hit) => number {
  // Hits without a date compare as "" and come last.
  const recent = (a: Hit, b: Hit) => (b.candidate.updated ?? "").localeCompare(a.candidate.updated ?? "");
  if (sort?.type === "recent") return sort.asc ? (a, b) => recent(b, a) : recent;
  if (sort?.type === "alphabetical") {
    // Alphabetical order ascends unless asc is false, whereas "recent" puts the newest first
    // unless asc is true.
    const direction = sort.asc === false ? -1 : 1;
    return (a, b) => direction * a.candidate.title.localeCompare(b.candidate.title);
  }
  // Equal scores are settled by date, newest first.
  return (a, b) => b.score - a.score || recent(a, b);
}

/**
 * The step from text to markup: the title is escaped here, the content by snippet. Empty text and
 * missing dates leave their fields out.
 */
function entryOf({ title, text, updated, entry }: Candidate, sought: Word[]): SearchResultEntry {
  return {
    ...entry,
    title: escapeHtml(title),
    ...(text && { content: snippet(sought, text) }),
    ...(updated && { updatedAt: updated }),
  };
}
