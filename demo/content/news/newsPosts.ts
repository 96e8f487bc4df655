/** Turns written news into the posts of the platform, with their readers' likes, confirmations and comments. */
import type { Localized, PostContent } from "../../../src/core/api/records";
import { type SeededChoice, seededChoice } from "../../media/seededChoice";
import type { StoredComment, StoredPost } from "../../state";
import { colleagues, userID } from "../company/colleagues";
import { idOf } from "../ids";
import { escapeHtml, mediaBox } from "../writing/contentMarkup";
import {
  type Language,
  type WritingContext,
  type WrittenBody,
  fillDates,
  writeBlocks,
  writeInline,
} from "../writing/manuscript";
import { type Newsroom, type WrittenText, locales } from "../writing/texts";
import { campaignID } from "./campaigns";
import { channelID, channelPlans } from "./channels";
import { createComments } from "./comments";
import { publishedAt, soonAfter } from "./times";

export const postID = (key: string) => idOf("post", key);

/** Newest first. */
export function createPosts(items: WrittenText[], newsroom: Newsroom) {
  const posts: StoredPost[] = [];
  const comments: StoredComment[] = [];
  for (const item of items) {
    // The post has to exist first, because its comments take their parent, root and starting time
    // from it.
    const post = createPost(item, newsroom);
    posts.push(post);
    comments.push(...createComments(item, post, newsroom.now));
  }
  // ISO times in UTC sort by date when compared as text; swapping first and second puts the newest
  // on top.
  posts.sort((first, second) => (second.published ?? "").localeCompare(first.published ?? ""));
  return { posts, comments };
}

function createPost({ key, head, texts }: WrittenText, { media, now, resolveLink }: Newsroom): StoredPost {
  const channel = channelPlans.find((plan) => plan.key === head.channel);
  // Reports the key of the text, so that a mistyped channel is easy to find.
  if (!channel) throw new Error(`${key}: there is no channel "${head.channel}"`);
  const published = publishedAt(head.age ?? "", now);
  const contents: Localized<PostContent> = {};
  const translations: Localized<PostContent> = {};
  for (const [language, text] of Object.entries(texts) as [Language, WrittenBody][]) {
    const context: WritingContext = { media, language, published, resolveLink };
    const content = createContent(head, text, channel.contentType, context);
    // If the head says translated: de, the German text goes to translations under its locale and
    // the others to contents. Without that line, everything goes to contents.
    (head.translated === language ? translations : contents)[locales[language]] = content;
  }
  // One sequence of draws serves the whole post: number of likes, readers, then visits. A draw
  // added or moved in between changes the results that follow it.
  const choice = seededChoice(key);
  // The head holds text, so "0" counts as given and means no likes; only a missing or empty value
  // is replaced by a random number.
  const likes = head.likes ? Number(head.likes) : choice.whole(2, 24);
  const readers = choice.some(colleagues, likes).map((reader) => userID(reader.key));
  const time = published.toISOString();
  // Those who confirm a post are the same people who like it, at steps of 47: the first after 47,
  // the second after 94, the third after 141.
  return {
    id: postID(key),
    entityType: "post",
    channelID: channelID(channel.key),
    contentType: channel.contentType,
    contents,
    translations,
    published: time,
    updated: time,
    authorID: userID(head.author ?? ""),
    creatorId: userID(head.author ?? ""),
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
    acknowledgingEnabled: head.acknowledge === "true",
    likedBy: readers,
    ...(head.acknowledge === "true" && {
      acknowledgedBy: readers.map((reader, index) => ({
        userID: reader,
        created: soonAfter(published, (index + 1) * 47, now),
      })),
    }),
    ...(head.campaign && { campaignId: campaignID(head.campaign) }),
    statistics: countVisits(readers.length, choice),
  };
}

/**
 * Visitors number at least as many as likes and at most as many as there are colleagues, so likes
 * must not exceed that number. With 10 likes, a draw of 30 and 1.5 visits each, there are 40
 * visitors and 60 visits.
 */
function countVisits(likes: number, choice: SeededChoice) {
  const visitsEach = choice.whole(12, 24) / 10;
  const registeredVisitors = likes + choice.whole(0, colleagues.length - likes);
  return {
    registeredVisits: Math.round(registeredVisitors * visitsEach),
    registeredVisitors,
    shares: choice.whole(0, 9),
  };
}

function createContent(
  head: Record<string, string>,
  { title, blocks }: WrittenBody,
  contentType: StoredPost["contentType"],
  context: WritingContext,
): PostContent {
  const { media, language } = context;
  // Dates are filled in before escaping, so their text is escaped as well. Undefined and empty
  // text pass through unchanged, and the optional fields below rely on that.
  const plain = (text: string | undefined) => text && escapeHtml(fillDates(text, context));
  // The head may name several pictures, separated by single spaces. Updates show all of them; the
  // other types use the first.
  const pictures = head.picture?.split(" ") ?? [];
  if (contentType === "updates") {
    return { content: writeBlocks(blocks, context) + mediaBox(media, pictures) };
  }
  const image = pictures[0] && media.postImage(pictures[0]);
  // A picture post consists of its title, once as plain text and once with inline markup as
  // content; its blocks are not used.
  if (contentType === "pictures") {
    return { title: plain(title), content: writeInline(title, context), ...(image && { image }) };
  }

  // The first block is the teaser, the rest the body. A text without blocks gets an empty teaser
  // and an empty body.
  const [teaser = "", ...body] = blocks;
  const [kicker, imageCaption] = [plain(head[`kicker-${language}`]), plain(head[`caption-${language}`])];
  return {
    title: plain(title),
    teaser: writeInline(teaser.replaceAll("\n", " "), context),
    content: writeBlocks(body, context),
    ...(kicker && { kicker }),
    ...(imageCaption && { imageCaption }),
    ...(image && { image }),
    ...(head.video && { video: media.film(head.video, title) }),
  };
}
