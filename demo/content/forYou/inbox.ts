/** The notifications that wait for the three accounts: news, answers to what they wrote, likes, reminders. */
import type { Iso } from "../../../src/core/api/records";
import type { StoredComment, StoredInboxEntry, StoredPost, StoredUser } from "../../state";
import { accounts, userID } from "../company/colleagues";
import { idOf } from "../ids";
import { menuID } from "../navigation/menu";
import { channelID, channelPlans } from "../news/channels";
import { day } from "../news/times";

/**
 * Collects what each account should be notified of: recent articles, answers to its own posts and
 * comments, and fixed reminders. The three sources produce entries of one common shape without id,
 * recipient or read state. `createInbox` then merges them per account, drops what the account did
 * itself, sorts, cuts the list and adds the missing fields. All times are relative to `now` or
 * taken from the content, so nothing here reads the clock.
 */
interface Sources {
  posts: StoredPost[];
  comments: StoredComment[];
  users: StoredUser[];
  now: Date;
}

type Entry = Pick<
  StoredInboxEntry,
  "text" | "caption" | "german" | "link" | "source" | "userId" | "createdAt"
>;

/** Entries older than this were read. */
const readAfter = 1.5 * day;

export function createInbox(sources: Sources): StoredInboxEntry[] {
  return Object.values(accounts).flatMap((account) => {
    const recipientID = userID(account);
    // The order of steps matters: sorting comes before the cut, so the 45 newest entries stay
    // whichever source they're from. Comparing dates as text works because ISO times in the same
    // format sort like the moments they stand for. The id holds the rank after sorting, so a newer
    // entry shifts the ids of those behind it. An entry older than 1.5 days gets a `readAt` equal
    // to its creation; for others the spread of `false` adds nothing.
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

/**
 * The address wants the singular, so the last letter of the content type is cut: "articles"
 * becomes "article". This needs types whose plural is formed with a single final letter.
 */
const linkTo = (post: StoredPost) => `/content/news/${post.contentType.slice(0, -1)}/${post.id}`;

function recentNews({ posts }: Sources): Entry[] {
  // Filtering comes before the cut, so other content types don't use up the 14 places. The posts
  // aren't sorted here; which 14 are taken depends on the order given.
  return posts
    .filter(({ contentType, contents }) => contentType === "articles" && contents.en_US)
    .slice(0, 14)
    .map((post) => {
      // A post knows only the id of its channel, so the id of each plan is computed again and
      // compared to find the channel's names.
      const channel = channelPlans.find(({ key }) => channelID(key) === post.channelID);
      // An article without a German version shows its English title in the German notification.
      const germanTitle = post.contents.de_DE?.title ?? post.contents.en_US?.title;
      return {
        text: `New in ${channel?.en[0]}`,
        caption: plain(post.contents.en_US?.title),
        german: { text: `Neu in ${channel?.de[0]}`, caption: plain(germanTitle) },
        link: linkTo(post),
        source: "news",
        ...(post.authorID && { userId: post.authorID }),
        createdAt: post.published ?? post.updated,
      };
    });
}

function answersFor(recipientID: string, { posts, comments, users }: Sources): Entry[] {
  const postsByID = new Map(posts.map((post) => [post.id, post]));
  const authors = new Map(comments.map((comment) => [comment.id, comment.authorID]));
  return comments.flatMap((comment) => {
    const post = postsByID.get(comment.rootID);
    const isReply = comment.parentType === "comment";
    // For a reply the person answered is the author of the parent comment, not of the post. If A
    // writes a post, B comments and C replies to B, then C's reply notifies B, and only B's
    // comment notifies A.
    const answered = isReply ? authors.get(comment.parentID) : post?.authorID;
    const author = users.find(({ id }) => id === comment.authorID);
    // A comment whose post or author can't be found is skipped. A missing parent gives undefined,
    // which equals no recipient, so it drops out here too. Comments on one's own texts pass, and
    // are removed later in `createInbox`.
    if (!post || !author || answered !== recipientID) return [];
    const name = `${author.firstName} ${author.lastName}`;
    const caption = plain(comment.text);
    const germanDeed = isReply ? "hat auf Ihren Kommentar geantwortet" : "hat Ihren Beitrag kommentiert";
    return [
      {
        text: `${name} ${isReply ? "replied to your comment" : "commented on your post"}`,
        caption,
        german: { text: `${name} ${germanDeed}`, caption },
        link: `${linkTo(post)}/comments/${comment.id}`,
        source: "comments",
        userId: author.id,
        createdAt: comment.created,
      },
    ];
  });
}

type Texts = [text: string, caption: string];

/**
 * Ages are in days and may be fractions. With the limit of 1.5 days, those of 0.2 and 1.1 arrive
 * unread, and those of 4.3 and 6.6 count as read. Page and sender are keys that `menuID` and
 * `userID` turn into ids.
 */
const reminders: [page: string, from: string, daysAgo: number, english: Texts, german: Texts][] = [
  [
    "emergency",
    "katerina-holubova",
    0.2,
    ["Your refresher course is on Thursday", "First aid, half a day, sturdy voice required"],
    ["Ihr Auffrischungskurs ist am Donnerstag", "Erste Hilfe, ein halber Tag, kräftige Stimme erwünscht"],
  ],
  [
    "time",
    "sabine-gruber",
    1.1,
    ["Your shift plan is ready", "Four weeks, two free Saturdays"],
    ["Ihr Schichtplan ist fertig", "Vier Wochen, zwei freie Samstage"],
  ],
  [
    "academy",
    "michael-auer",
    4.3,
    ["Ten learning hours are waiting for you", 'Simon still has places in "Plants in ninety minutes"'],
    ["Zehn Lernstunden warten auf Sie", "Simon hat noch Plätze in „Pflanzen in neunzig Minuten“"],
  ],
  [
    "start",
    "emil-kratochvil",
    6.6,
    ["Your workwear has arrived", "Apron, size M, with a pocket for the pencil"],
    ["Ihre Arbeitskleidung ist da", "Schürze, Größe M, mit einer Tasche für den Bleistift"],
  ],
];

/**
 * Every account gets the same reminders, except one whose sender is the account itself. The
 * English text sits at the top level of the entry and the German one under `german`.
 */
function createReminders({ now }: Sources): Entry[] {
  const ago = (days: number): Iso => new Date(now.getTime() - days * day).toISOString();
  const textsOf = ([text, caption]: Texts) => ({ text, caption });
  return reminders.map(([page, from, days, english, german]) => ({
    ...textsOf(english),
    german: textsOf(german),
    link: `/content/page/${menuID(page)}`,
    source: "pages",
    userId: userID(from),
    createdAt: ago(days),
  }));
}

/** Notifications are text, not markup. */
function plain(html = ""): string {
  // The ampersand is decoded last: otherwise "&amp;lt;" would turn into "<" instead of the "&lt;"
  // that was meant. Cutting to 120 characters comes after decoding, so no entity is split in half.
  // A missing title becomes an empty string.
  return html.replaceAll("&lt;", "<").replaceAll("&gt;", ">").replaceAll("&amp;", "&").slice(0, 120);
}
