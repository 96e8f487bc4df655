/** Everything that can be found: what is searched in it, what filters ask for, and the entry that is shown. */
import type { Id, Iso, Localized, SearchResultEntry, SearchType } from "../../../src/core/api/records";
import type { StoredInstallation, StoredPost } from "../../state";
import type { Reader } from "../platform/Reader";
import { escapeHtml, plainText } from "../texts/plainText";
import { inLocale, titleFor, withTextsFor } from "../texts/titles";

/**
 * What the finders make of posts, pages, people and the rest, so that scoring, filters and sorting
 * need not know the type. Title and text are plain text here and become markup when the entry is
 * handed out; the filter fields stay empty for types that have no such value.
 */
export interface Candidate {
  title: string;
  text?: string;
  /** Title and text in every language, for those who search in another one than they read. */
  translations?: string;
  updated?: Iso;
  author?: Id;
  newsChannel?: Id;
  hashtag?: string[];
  /**
   * Goes to the client as it stands. The three fields left out are filled in from the candidate
   * once it is known what was searched for.
   */
  entry: Omit<SearchResultEntry, "title" | "content" | "updatedAt">;
}

/** Of the client's icon font. */
const [articleIcon, fileIcon] = ["N", "\ue88c"];

/**
 * Drafts are left out even for those who may edit them.
 */
function postCandidates(reader: Reader): Candidate[] {
  const { platform, locale } = reader;
  return platform.state.posts
    .filter((post) => platform.isPublished(post) && reader.seesPost(post))
    .map((post) => {
      const content = inLocale(post.contents, locale) ?? {};
      // The small version will do for a list; the original steps in where there is none.
      const picture = content.image?.compact ?? content.image?.original;
      // A post without a title is called by the first 80 characters of its text. The ranking
      // recognises this by the text starting with the title, so the cut must stay a plain
      // beginning, without an ellipsis.
      return {
        title: content.title || textOf(post.contents, locale).slice(0, 80),
        text: textOf(post.contents, locale),
        translations: inAllLanguages(post.contents, post.contents),
        updated: post.published ?? post.updated,
        author: post.authorID,
        newsChannel: post.channelID,
        hashtag: hashtags(post.contents),
        entry: {
          id: post.id,
          type: "post",
          link: `/content/news/${post.contentType.slice(0, -1)}/${post.id}`,
          ...(picture ? { image: { type: "image", href: picture.url } } : { icon: { char: articleIcon } }),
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
      // A page need not be in the menu. If it is, the link goes by the menu entry's id and the
      // entry's icon comes before the page's own; if not, the link takes the page's id and ends in
      // "/i".
      const node = menu.find(({ installationID }) => installationID === page.id);
      const char = node?.config?.icon ?? page.config?.icon;
      return {
        title: titleFor(page.config, reader.locale),
        text: textOf(page.contents, reader.locale),
        translations: inAllLanguages(page.config?.localization, page.contents),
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

/**
 * Climbs from the folder to the top and puts each folder behind its parents, so the outermost
 * comes first. It ends at a parentID that no menu entry has, which includes undefined.
 */
function breadcrumbs(reader: Reader, folderID: Id | undefined): { title: string; link: string }[] {
  const folder = reader.platform.state.menu.find(({ id }) => id === folderID);
  if (!folder) return [];
  // Escaped here, because breadcrumbs are part of the entry, which is passed on unchanged, unlike
  // the title of the hit.
  const title = escapeHtml(titleFor(folder.config, reader.locale));
  const link = `/content/${folder.restrictedPluginID ?? "menu"}/${folder.id}`;
  return [...breadcrumbs(reader, folder.parentID), { title, link }];
}

/**
 * The keys are also the list of types that the search accepts and offers, so a type added here can
 * be searched at once.
 */
export const finders: Record<SearchType, (reader: Reader) => Candidate[]> = {
  content: (reader) => [...installationCandidates(reader), ...postCandidates(reader)],
  installation: installationCandidates,
  post: postCandidates,

  // Colleagues are shown to signed-in users. A missing "enabled" counts as enabled; an explicit
  // false hides the person.
  user: (reader) =>
    (reader.user ? reader.platform.state.users : [])
      .filter(({ status, enabled }) => status === "activated" && enabled !== false)
      .map((user) => ({
        title: [user.firstName, user.lastName].filter(Boolean).join(" "),
        text: [user.position, user.department, user.location].filter(Boolean).join(", "),
        entry: { id: user.id, type: "user", link: `/profile/${user.id}`, authorId: user.id },
      })),

  // The texts in the reader's language are put in first, as title and text are read from the
  // result.
  launchpadApp: (reader) =>
    (reader.user ? reader.platform.state.apps : [])
      .map((app) => withTextsFor(reader.locale, app))
      .map((app) => ({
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

  // Label and format make up the file name: "plan" and "pdf" give "plan.pdf", and without a format
  // the dot is left out, too. There is no text, so files are found by name.
  files: (reader) =>
    (reader.user ? reader.platform.state.media : [])
      .filter(({ searchable }) => searchable)
      .map((file) => ({
        title: [file.label, file.resourceInfo.format].filter(Boolean).join("."),
        updated: file.created,
        author: file.userID,
        entry: { id: file.id, type: "medium", link: file.resourceInfo.url },
      })),

  // Limited to the reader's own accounts that hold credentials. Documents get an id from their
  // account and place: the second one of account a is "a-1".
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
          entry: { id: `${id}-${index}`, type: "ms365" as const, link: url, icon: { char: fileIcon } },
        })),
      ),
};

type Contents = StoredPost["contents"] | StoredInstallation["contents"];

/** Texts are taken from their markup once; saving replaces the record and with it the entry here. */
const texts = new WeakMap<object, Map<string, string>>();

/**
 * Contents are the key of the cache, so they must be replaced and not changed in place; otherwise
 * the old text would still be found. Each record holds one text per locale.
 */
function textOf(contents: Contents = {}, locale: string): string {
  const known = texts.get(contents) ?? new Map<string, string>();
  texts.set(contents, known);
  // An empty text is a valid entry: ?? takes it from the cache, where || would work it out again.
  const text =
    known.get(locale) ?? plainTextOf(inLocale<{ teaser?: string; content?: string }>(contents, locale));
  known.set(locale, text);
  return text;
}

/**
 * The languages are those of the titles; the text is looked up for each. Pages keep titles and
 * contents in two places, posts in one, hence the two parameters.
 */
function inAllLanguages(titles: Localized<{ title?: string }> = {}, contents: Contents): string {
  return Object.entries(titles)
    .map(([locale, { title = "" }]) => `${title} ${textOf(contents, locale)}`)
    .join(" ");
}

function plainTextOf(content: { teaser?: string; content?: string } = {}): string {
  return plainText(`${content.teaser ?? ""} ${content.content ?? ""}`);
}

/** Pictures have theirs in the title. */
export function hashtags(contents: Contents = {}): string[] {
  // Posts have their titles inside the contents, so the same record serves as both.
  const text = inAllLanguages(contents as Localized<{ title?: string }>, contents);
  // A tag must not follow a word character or "&", which keeps out "a#b" and entities like
  // "&#38;". "#garten, a#b, #garten" gives one tag, garten. Upper and lower case make different
  // tags.
  return [...new Set(Array.from(text.matchAll(/(?<![\w&])#([\p{L}\d_]+)/gu), ([, tag]) => tag!))];
}
