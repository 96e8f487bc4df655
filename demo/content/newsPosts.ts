/** Turns written news into the posts of the platform, with their readers' likes, confirmations and comments. */
import { readFileSync, readdirSync } from "node:fs";
import { fileURLToPath } from "node:url";
import type { Iso, Localized, PostContent } from "../../src/core/api/records";
import type { StoredComment, StoredPost } from "../state";
import { channelID, channelPlans } from "./channels";
import { colleagues, userID } from "./colleagues";
import { escapeHtml } from "./contentMarkup";
import { idOf } from "./ids";
import {
  type Language,
  type Manuscript,
  type WrittenComment,
  type WritingContext,
  fillDates,
  readManuscript,
  writeBlocks,
  writeInline,
} from "./manuscript";
import type { MediaLibrary } from "./mediaLibrary";
import { type SeededChoice, seededChoice } from "../media/seededChoice";

/**
 * The contents of a post are stored under these locales, while manuscripts use the short codes.
 * The Record type demands an entry for every language.
 */
export const locales: Record<Language, string> = { en: "en_US", de: "de_DE" };

export interface NewsItem extends Manuscript {
  key: string;
}

export interface Newsroom {
  media: MediaLibrary;
  /**
   * The one moment against which all ages are counted. Posts, confirmations and comments must
   * share it, or some could lie in the future.
   */
  now: Date;
  resolveLink: (target: string) => string;
}

export const postID = (key: string) => idOf("post", key);

/** Reads every text of a folder beside this module. */
export function readTexts(folder: string): NewsItem[] {
  const directory = fileURLToPath(new URL(`./${folder}/`, import.meta.url));
  // The key is the bare file name, without its subfolder, and the post's id is made from it. File
  // names must therefore be unique across all subfolders. Sorting makes the order independent of
  // the file system.
  return readdirSync(directory, { recursive: true, encoding: "utf8" })
    .filter((file) => file.endsWith(".md"))
    .sort()
    .map((file) => ({
      key: file.replace(/^.*[\\/]/, "").replace(".md", ""),
      ...readManuscript(readFileSync(`${directory}${file}`, "utf8")),
    }));
}

export function createPosts(items: NewsItem[], newsroom: Newsroom) {
  const posts: StoredPost[] = [];
  const comments: StoredComment[] = [];
  for (const item of items) {
    const post = createPost(item, newsroom);
    posts.push(post);
    comments.push(...createComments(item, post, newsroom.now));
  }
  // ISO times in UTC sort correctly as text. Newest comes first, and posts of the same moment keep
  // the order of the items.
  posts.sort((first, second) => (second.published ?? "").localeCompare(first.published ?? ""));
  return { posts, comments };
}

/**
 * "3 09:15" is a quarter past nine, three days ago, and "week 2 day 1 09:15" the Monday two weeks ago. A time
 * that has not come yet counts for the day before.
 */
function publishedAt(age: string, now: Date): Date {
  const [, weeks, weekday, days = "0", hours, minutes] =
    /^(?:week (\d+) day (\d)|(\d+)) (\d+):(\d+)$/.exec(age) ?? [];
  // On a Wednesday, "week 2 day 1" gives 2 * 7 + 3 - 1 = 16 days. Sunday is 0 in JavaScript and
  // counts as 7 here, so that it closes the week. "week 0" works too, because the text "0" is
  // truthy.
  const daysAgo = weeks ? Number(weeks) * 7 + (now.getUTCDay() || 7) - Number(weekday) : Number(days);
  const date = new Date(now);
  date.setUTCDate(date.getUTCDate() - daysAgo);
  date.setUTCHours(Number(hours), Number(minutes), 0, 0);
  if (date > now) date.setUTCDate(date.getUTCDate() - 1);
  return date;
}

function createPost(item: NewsItem, { media, now, resolveLink }: Newsroom): StoredPost {
  const { key, head, texts } = item;
  const channel = channelPlans.find((plan) => plan.key === head.channel);
  const author = head.author ?? "";
  if (!channel) throw new Error(`${key}: no channel "${head.channel}"`);
  const published = publishedAt(head.age ?? "1", now);
  const choice = seededChoice(key);
  const contents: Localized<PostContent> = {};
  for (const [language, text] of Object.entries(texts) as [Language, { title: string; blocks: string[] }][]) {
    const context: WritingContext = { media, language, published, resolveLink };
    contents[locales[language]] = createContent(head, text, channel.contentType, context);
  }
  const acknowledge = head.acknowledge === "true";
  // The same readers like the post, confirm it where that is asked for, 47 minutes apart at most,
  // and scale the statistics. The factor for visits starts at 19 and the one for visitors ends at
  // 18, so visits stay ahead whenever there are readers.
  const readers = choice.some(colleagues, readerCount(head, choice)).map((reader) => userID(reader.key));
  return {
    id: postID(key),
    entityType: "post",
    channelID: channelID(channel.key),
    contentType: channel.contentType,
    contents,
    published: published.toISOString(),
    updated: published.toISOString(),
    authorID: userID(author),
    creatorId: userID(author),
    notificationChannels: channel.contentType === "articles" ? ["push"] : [],
    highlightingAllowed: true,
    highlighted: head.pinned === "true",
    commentingAllowed: true,
    commentingEnabled: head.comments !== "off",
    likingAllowed: true,
    likingEnabled: true,
    sharingAllowed: channel.key !== "safety",
    sharingEnabled: channel.key !== "safety",
    acknowledgingAllowed: true,
    acknowledgingEnabled: acknowledge,
    likedBy: readers,
    ...(acknowledge && {
      acknowledgedBy: readers.map((reader, index) => ({
        userID: reader,
        created: soonAfter(published, (index + 1) * 47, now),
      })),
    }),
    statistics: {
      registeredVisits: readers.length * choice.whole(19, 31),
      registeredVisitors: readers.length * choice.whole(11, 18),
      shares: choice.whole(0, 9),
    },
  };
}

function readerCount(head: Record<string, string>, choice: SeededChoice): number {
  // A written "0" is a non-empty string and really means no likes. Only without a number is one
  // drawn, and that draw comes before the readers are chosen.
  return head.likes ? Number(head.likes) : choice.whole(2, 24);
}

function createContent(
  head: Record<string, string>,
  { title, blocks }: { title: string; blocks: string[] },
  contentType: StoredPost["contentType"],
  context: WritingContext,
): PostContent {
  const { media, language } = context;
  const postPicture = head.picture ? { image: media.postImage(head.picture) } : {};
  // Dates are filled in before escaping, so the inserted text is escaped as well.
  const writtenTitle = escapeHtml(fillDates(title, context));
  // Picture posts keep only title and picture, updates only their text. Everything below is for
  // the remaining content types.
  if (contentType === "pictures") return { title: writtenTitle, ...postPicture };
  if (contentType === "updates") return { content: writeBlocks(blocks, context) };

  // The first block is the teaser and is missing from the content. Its line breaks become spaces
  // because it is written as inline text.
  const [teaser = "", ...body] = blocks;
  // A missing kicker or caption stays undefined here, and the spreads below then leave the
  // property out altogether.
  const [kicker, caption] = [head[`kicker-${language}`], head[`caption-${language}`]].map(
    (text) => text && escapeHtml(fillDates(text, context)),
  );
  return {
    title: writtenTitle,
    teaser: writeInline(teaser.replaceAll("\n", " "), context),
    content: writeBlocks(body, context),
    ...(kicker && { kicker }),
    ...(caption && { imageCaption: caption }),
    ...postPicture,
    ...(head.video && { video: media.film(head.video, title) }),
  };
}

function createComments(item: NewsItem, post: StoredPost, now: Date): StoredComment[] {
  const choice = seededChoice(`comments:${item.key}`);
  const published = new Date(post.published ?? now);
  // Shared by all calls of create and only ever growing, so each comment is later than the one
  // created before it.
  let minutes = 0;

  function create(written: WrittenComment, name: string, parent: StoredComment | StoredPost): StoredComment {
    minutes += choice.whole(9, 190);
    return {
      id: idOf("comment", `${item.key}/${name}`),
      entityType: "comment",
      parentID: parent.id,
      parentType: parent.entityType,
      rootID: post.id,
      authorID: userID(written.author),
      text: escapeHtml(written.text),
      created: soonAfter(published, minutes, now),
      published: true,
      locale: /\b(der|die|das|und|ist|wir|ich|nicht)\b/i.test(written.text) ? "de_DE" : "en_US",
      likedBy: choice.some(colleagues, choice.whole(0, 7)).map((reader) => userID(reader.key)),
    };
  }

  return item.comments.flatMap((written, index) => {
    // The comment must be created before its replies: they need it as their parent, and the
    // running minutes place them after it. The ids follow the nesting, "0" for the first comment
    // and "0/1" for its second reply.
    const comment = create(written, `${index}`, post);
    return [comment, ...written.replies.map((reply, number) => create(reply, `${index}/${number}`, comment))];
  });
}

/** Never later than now, and the order of what happened is kept. */
function soonAfter(start: Date, minutes: number, now: Date): Iso {
  // Needs a start that is not after now. With one hour of room, 3 wanted hours become 1 - 1/4 = 45
  // minutes and 6 become about 51, so the hour is approached but never passed. With ten hours of
  // room, one wanted hour stays one hour, as the limit would be five.
  const room = now.getTime() - start.getTime();
  const wanted = minutes * 60_000;
  return new Date(
    start.getTime() + Math.min(wanted, room * (1 - 1 / (1 + wanted / 3_600_000))),
  ).toISOString();
}
