/** The notifications that wait for the three accounts: news, answers to what they wrote, likes, reminders. */
import type { Iso } from "../../../src/core/api/records";
import type { StoredComment, StoredInboxEntry, StoredPost, StoredUser } from "../../state";
import { accounts, userID } from "../company/colleagues";
import { idOf } from "../ids";
import { menuID } from "../navigation/menu";
import { channelID, channelPlans } from "../news/channels";
import { day } from "../news/times";

interface Sources {
  posts: StoredPost[];
  comments: StoredComment[];
  users: StoredUser[];
  now: Date;
}

type Entry = Pick<StoredInboxEntry, "text" | "caption" | "link" | "source" | "userId" | "createdAt">;

/** Entries older than this were read. */
const readAfter = 1.5 * day;

export function createInbox(sources: Sources): StoredInboxEntry[] {
  return Object.values(accounts).flatMap((account) => {
    const recipientID = userID(account);
    return [...recentNews(sources), ...answersFor(recipientID, sources), ...createReminders(sources)]
      .filter(({ userId }) => userId !== recipientID)
      .sort((first, second) => second.createdAt.localeCompare(first.createdAt))
      .slice(0, 45)
      .map((entry, index) => ({
        id: idOf("inbox", `${account} ${index}`),
        recipientID,
        updatedAt: entry.createdAt,
        ...entry,
        ...(sources.now.getTime() - Date.parse(entry.createdAt) > readAfter && { readAt: entry.createdAt }),
      }));
  });
}

const linkTo = (post: StoredPost) => `/content/news/${post.contentType.slice(0, -1)}/${post.id}`;

function recentNews({ posts }: Sources): Entry[] {
  return posts
    .filter(({ contentType, contents }) => contentType === "articles" && contents.en_US)
    .slice(0, 14)
    .map((post) => ({
      text: `New in ${channelPlans.find(({ key }) => channelID(key) === post.channelID)?.en[0]}`,
      caption: plain(post.contents.en_US?.title),
      link: linkTo(post),
      source: "news",
      ...(post.authorID && { userId: post.authorID }),
      createdAt: post.published ?? post.updated,
    }));
}

function answersFor(recipientID: string, { posts, comments, users }: Sources): Entry[] {
  const postsByID = new Map(posts.map((post) => [post.id, post]));
  const authors = new Map(comments.map((comment) => [comment.id, comment.authorID]));
  return comments.flatMap((comment) => {
    const post = postsByID.get(comment.rootID);
    const isReply = comment.parentType === "comment";
    const answered = isReply ? authors.get(comment.parentID) : post?.authorID;
    const author = users.find(({ id }) => id === comment.authorID);
    if (!post || !author || answered !== recipientID) return [];
    return [
      {
        text: `${author.firstName} ${author.lastName} ${isReply ? "replied to your comment" : "commented on your post"}`,
        caption: plain(comment.text),
        link: `${linkTo(post)}/comments/${comment.id}`,
        source: "comments",
        userId: author.id,
        createdAt: comment.created,
      },
    ];
  });
}

const reminders: [text: string, caption: string, page: string, from: string, daysAgo: number][] = [
  [
    "Your refresher course is on Thursday",
    "First aid, half a day, sturdy voice required",
    "emergency",
    "katerina-holubova",
    0.2,
  ],
  ["Your shift plan is ready", "Four weeks, two free Saturdays", "time", "sabine-gruber", 1.1],
  [
    "Ten learning hours are waiting for you",
    'Simon still has places in "Plants in ninety minutes"',
    "academy",
    "michael-auer",
    4.3,
  ],
  [
    "Your workwear has arrived",
    "Apron, size M, with a pocket for the pencil",
    "start",
    "emil-kratochvil",
    6.6,
  ],
];

function createReminders({ now }: Sources): Entry[] {
  const ago = (days: number): Iso => new Date(now.getTime() - days * day).toISOString();
  return reminders.map(([text, caption, page, from, days]) => ({
    text,
    caption,
    link: `/content/page/${menuID(page)}`,
    source: "pages",
    userId: userID(from),
    createdAt: ago(days),
  }));
}

/** Notifications are text, not markup. */
function plain(html = ""): string {
  return html.replaceAll("&lt;", "<").replaceAll("&gt;", ">").replaceAll("&amp;", "&").slice(0, 120);
}
