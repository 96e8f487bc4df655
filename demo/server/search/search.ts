/** The search over posts, pages, people, apps, files and connected accounts, with filters, sorting and pages. */
import type {
  Choice,
  Id,
  Iso,
  Localized,
  SearchRequest,
  SearchResult,
  SearchResultEntry,
  SearchType,
} from "../../../src/core/api/records";
import type { StoredInstallation, StoredPost } from "../../state";
import { omit } from "../platform/omit";
import type { Platform } from "../platform/Platform";
import { type Reader, isPublished } from "../platform/Reader";
import { invalid } from "../platform/Refusal";
import { normalize } from "../texts/normalize";
import { escapeHtml, plainText } from "../texts/plainText";
import { inLocale, titleFor } from "../texts/titles";
import { type Api, bodyOf } from "../transport/Call";

/** Something that can be found: what is searched, what filters ask for, and the entry that is shown. */
interface Candidate {
  title: string;
  text?: string;
  updated?: Iso;
  author?: Id;
  newsChannel?: Id;
  hashtag?: string[];
  entry: Omit<SearchResultEntry, "title" | "content" | "updatedAt">;
}

const filtersByType: Partial<Record<SearchType, string[]>> = {
  post: ["author", "hashtag", "newsChannel", "updatedAt"],
  installation: ["hashtag", "updatedAt"],
};

const searchTypes: SearchType[] = [
  "content",
  "files",
  "installation",
  "launchpadApp",
  "ms365",
  "post",
  "user",
];

export function addSearch(api: Api, platform: Platform): void {
  api.get("/api/search/discover", (c) =>
    c.json({
      types: searchTypes.map((id) => ({ id, ...(filtersByType[id] && { filters: filtersByType[id] }) })),
    }),
  );

  api.post("/api/search", async (c) => c.json(search(c.var.reader, await bodyOf<SearchRequest>(c))));

  api.post("/api/search/filters/hashtag/suggest/:prefix?", (c) => {
    const prefix = normalize(c.req.param("prefix") ?? "");
    const { reader } = c.var;
    const tags = platform.state.posts
      .filter((post) => reader.seesPost(post))
      .flatMap(({ contents }) => hashtags(contents));
    const matching = [...new Set(tags)].filter((tag) => normalize(tag).startsWith(prefix));
    return c.json(matching.sort((a, b) => a.localeCompare(b)).slice(0, 10));
  });
}

function search(reader: Reader, request: Partial<SearchRequest>): SearchResult {
  const { q = "", types = [], limit = 20, cursor = "0", filters = {}, include } = request;
  if (!/^\d+$/.test(cursor)) throw invalid("cursor");
  const unknown = types.find((type) => !searchTypes.includes(type));
  if (types.length === 0 || unknown) throw invalid("types");

  const words = normalize(q).split(/\s+/).filter(Boolean);
  const patterns = words.map(beginningWith);
  const hits = types
    .flatMap((type) => finders[type](reader))
    .map((candidate) => ({ candidate, score: scoreOf(candidate, patterns) }))
    .filter(({ score }) => score > 0);
  const unfiltered = hits.map(({ candidate }) => candidate);
  const matching = hits.filter(({ candidate }) => passes(candidate, filters));
  matching.sort(orderOf(request.sort?.[0]));

  const start = Number(cursor);
  const entries = matching.slice(start, start + limit).map(({ candidate }) => entryOf(candidate, words));
  return {
    entries,
    total: matching.length,
    ...(start + limit < matching.length && { cursor: String(start + limit) }),
    request: { q, types, limit, ...omit(request, "cursor") },
    ...(include?.filterSuggestions && { filterSuggestions: suggestions(reader, unfiltered) }),
    ...(include?.filterDescriptions && { filterDescriptions: descriptions(reader, filters) }),
  };
}

/** Every word must begin a word of the title or the text. Titles weigh more. */
function scoreOf({ title, text = "" }: Candidate, words: RegExp[]): number {
  const [inTitle, inText] = [normalize(title), normalize(text)];
  let score = 0;
  for (const word of words) {
    const isInTitle = word.test(inTitle);
    if (!isInTitle && !word.test(inText)) return 0;
    score += isInTitle ? 10 : 1;
  }
  return score;
}

const beginningWith = (word: string) =>
  new RegExp(`(?<![\\p{L}\\p{N}])${word.replace(/[.*+?^${}()|[\]\\/-]/g, "\\$&")}`, "u");

function passes(candidate: Candidate, filters: NonNullable<SearchRequest["filters"]>): boolean {
  const { author, hashtag, newsChannel, updatedAt } = filters;
  const day = candidate.updated?.slice(0, 10) ?? "";
  return (
    (!author?.length || author.includes(candidate.author ?? "")) &&
    (!newsChannel?.length || newsChannel.includes(candidate.newsChannel ?? "")) &&
    (!hashtag?.length || hashtag.some((tag) => candidate.hashtag?.includes(tag))) &&
    (!updatedAt?.from || day >= updatedAt.from.slice(0, 10)) &&
    (!updatedAt?.to || day <= updatedAt.to.slice(0, 10))
  );
}

type Hit = { candidate: Candidate; score: number };

function orderOf(sort: NonNullable<SearchRequest["sort"]>[number] | undefined): (a: Hit, b: Hit) => number {
  const recent = (a: Hit, b: Hit) => (b.candidate.updated ?? "").localeCompare(a.candidate.updated ?? "");
  if (sort?.type === "recent") return sort.asc ? (a, b) => recent(b, a) : recent;
  if (sort?.type === "alphabetical") {
    const direction = sort.asc === false ? -1 : 1;
    return (a, b) => direction * a.candidate.title.localeCompare(b.candidate.title);
  }
  return (a, b) => b.score - a.score || recent(a, b);
}

function entryOf({ title, text, updated, entry }: Candidate, words: string[]): SearchResultEntry {
  const content = text && excerpt(text, words);
  return {
    ...entry,
    title: escapeHtml(title),
    ...(content && { content }),
    ...(updated && { updatedAt: updated }),
  };
}

/** The text around the first word that was found. */
function excerpt(text: string, words: string[]): string {
  const position = Math.max(0, normalize(text).indexOf(words[0] ?? ""));
  const start = position < 60 ? 0 : text.indexOf(" ", position - 40) + 1;
  return escapeHtml((start > 0 ? "… " : "") + text.slice(start, start + 200));
}

function postCandidates(reader: Reader): Candidate[] {
  const { platform, locale } = reader;
  return platform.state.posts
    .filter((post) => isPublished(post) && reader.seesPost(post))
    .map((post) => {
      const content = inLocale(post.contents, locale) ?? {};
      const channel = platform.installation(post.channelID);
      const picture = content.image?.compact ?? content.image?.original;
      const channelLink = `/content/news/channel/${post.channelID}/${post.contentType}/0`;
      return {
        title: content.title || textOf(post.contents, locale).slice(0, 80),
        text: textOf(post.contents, locale),
        updated: post.published ?? post.updated,
        author: post.authorID,
        newsChannel: post.channelID,
        hashtag: hashtags(post.contents),
        entry: {
          id: post.id,
          type: "post",
          link: `/content/news/${post.contentType.slice(0, -1)}/${post.id}`,
          breadcrumbs: [{ title: escapeHtml(titleFor(channel?.config, locale)), link: channelLink }],
          ...(picture && { image: { type: "image", href: picture.url } }),
        },
      };
    });
}

function installationCandidates(reader: Reader): Candidate[] {
  const { installations, menu } = reader.platform.state;
  return installations
    .filter(({ pluginID, published }) => pluginID === "page" && published)
    .filter((page) => reader.sees(page))
    .map((page) => {
      const node = menu.find(({ installationID }) => installationID === page.id);
      const char = node?.config?.icon ?? page.config?.icon;
      return {
        title: titleFor(page.config, reader.locale),
        text: textOf(page.contents, reader.locale),
        updated: page.updated,
        hashtag: hashtags(page.contents),
        entry: {
          id: page.id,
          type: "installation",
          link: node ? `/content/page/${node.id}` : `/content/page/${page.id}/i`,
          breadcrumbs: breadcrumbs(reader, node?.parentID),
          ...(char && { icon: { char } }),
        },
      };
    });
}

function breadcrumbs(reader: Reader, folderID: Id | undefined): { title: string; link: string }[] {
  const folder = reader.platform.state.menu.find(({ id }) => id === folderID);
  if (!folder) return [];
  const title = escapeHtml(titleFor(folder.config, reader.locale));
  const link = `/content/${folder.restrictedPluginID ?? "menu"}/${folder.id}`;
  return [...breadcrumbs(reader, folder.parentID), { title, link }];
}

const finders: Record<SearchType, (reader: Reader) => Candidate[]> = {
  content: (reader) => [...installationCandidates(reader), ...postCandidates(reader)],
  installation: installationCandidates,
  post: postCandidates,

  user: (reader) =>
    (reader.user ? reader.platform.state.users : [])
      .filter(({ status, enabled }) => status === "activated" && enabled !== false)
      .map((user) => ({
        title: [user.firstName, user.lastName].filter(Boolean).join(" "),
        text: [user.position, user.department, user.location].filter(Boolean).join(", "),
        entry: { id: user.id, type: "user", link: `/profile/${user.id}`, authorId: user.id },
      })),

  launchpadApp: (reader) =>
    (reader.user ? reader.platform.state.apps : []).map((app) => ({
      title: app.label,
      text: app.description,
      entry: {
        id: app.id,
        type: "launchpadApp",
        link: app.url,
        enforceNewWindow: app.enforceNewWindow,
        ...(app.image && { image: { type: "image", href: app.image } }),
      },
    })),

  files: (reader) =>
    (reader.user ? reader.platform.state.media : [])
      .filter(({ searchable }) => searchable)
      .map((file) => ({
        title: file.label,
        updated: file.created,
        author: file.userID,
        entry: { id: file.id, type: "medium", link: file.resourceInfo.url },
      })),

  ms365: (reader) =>
    reader.platform.state.accounts
      .filter(
        ({ userID, credentials, target }) => userID === reader.user?.id && credentials && target === "ms365",
      )
      .flatMap(({ id, documents = [] }) =>
        documents.map(({ title, url, updated, excerpt: text }, index) => ({
          title,
          text,
          updated,
          entry: { id: `${id}-${index}`, type: "ms365" as const, link: url },
        })),
      ),
};

type Contents = StoredPost["contents"] | StoredInstallation["contents"];

/** Texts are taken from their markup once; saving replaces the record and with it the entry here. */
const texts = new WeakMap<object, Map<string, string>>();

function textOf(contents: Contents = {}, locale: string): string {
  const known = texts.get(contents) ?? new Map<string, string>();
  texts.set(contents, known);
  const text =
    known.get(locale) ?? plainTextOf(inLocale<{ teaser?: string; content?: string }>(contents, locale));
  known.set(locale, text);
  return text;
}

function plainTextOf(content: { teaser?: string; content?: string } = {}): string {
  return plainText(`${content.teaser ?? ""} ${content.content ?? ""}`);
}

function hashtags(contents: Contents = {}): string[] {
  const all = Object.keys(contents as Localized<object>).map((locale) => textOf(contents, locale));
  return [
    ...new Set(
      all.flatMap((text) => [...text.matchAll(/(?<![\w&])#([\p{L}\d_]+)/gu)].map(([, tag]) => tag!)),
    ),
  ];
}

function suggestions(reader: Reader, hits: Candidate[]): Record<string, Choice[]> {
  const choices = (values: (string | undefined)[], title: (id: string) => string | undefined): Choice[] =>
    [...new Set(values)].flatMap((id) => {
      const text = id && title(id);
      return text ? [{ id, title: text }] : [];
    });
  const { author, newsChannel } = titlesFor(reader);
  return {
    author: choices(
      hits.map((hit) => hit.author),
      author,
    ),
    newsChannel: choices(
      hits.map((hit) => hit.newsChannel),
      newsChannel,
    ),
    hashtag: choices(
      hits.flatMap((hit) => hit.hashtag ?? []),
      (tag) => tag,
    ),
  };
}

/** The titles of the values that are chosen, which may not be among the suggestions. */
function descriptions(reader: Reader, filters: NonNullable<SearchRequest["filters"]>) {
  const titles = titlesFor(reader);
  const described: Record<string, Record<string, Choice>> = {};
  for (const key of ["author", "newsChannel", "hashtag"] as const) {
    if (!filters[key]?.length) continue;
    described[key] = Object.fromEntries(filters[key].map((id) => [id, { id, title: titles[key](id) ?? id }]));
  }
  return described;
}

function titlesFor(reader: Reader) {
  const { platform, locale } = reader;
  return {
    author: (id: string) => {
      const user = platform.user(id);
      return user && [user.firstName, user.lastName].filter(Boolean).join(" ");
    },
    newsChannel: (id: string) => titleFor(platform.installation(id)?.config, locale),
    hashtag: (id: string): string | undefined => id,
  };
}
