/** What is meant for one person: notifications, messages on a journey, and the campaigns behind some news. */
import type { Campaign } from "../../src/core/api/records";
import type { StoredComment, StoredInboxEntry, StoredJourney, StoredPost } from "../state";
import { accounts, userID } from "./colleagues";
import { idOf } from "./ids";
import type { Newsroom } from "./newsPosts";

/**
 * Supplies fixed campaigns, one welcome journey and a few inbox entries for the employee account.
 * The campaigns are constants, whereas journeys and inbox take their time from the newsroom's
 * `now`. Ids are derived from names or post ids, so they're the same on each start.
 */
export const campaigns: Campaign[] = [
  {
    id: idOf("campaign", "safe-year"),
    title: "Safe through the year",
    goal: "One accident fewer each month",
  },
  {
    id: idOf("campaign", "solar"),
    title: "Sun on every roof",
    goal: "Everybody knows what our roofs produce",
  },
  {
    id: idOf("campaign", "volunteers"),
    title: "Two days for others",
    goal: "Every second colleague takes part",
  },
];

export function createJourneys({ now }: Newsroom): StoredJourney[] {
  return [
    {
      id: idOf("journey", "first-week"),
      title: "Your first week",
      content:
        "<p>Welcome to Zavik! Your buddy waits for you at the staff entrance at a quarter to nine.</p>",
      receivedAt: now.toISOString(),
    },
  ];
}

export function createInbox({
  posts,
  newsroom,
}: {
  posts: StoredPost[];
  comments: StoredComment[];
  newsroom: Newsroom;
}): StoredInboxEntry[] {
  const created = newsroom.now.toISOString();
  // Takes the first three posts in the order given, without sorting, and fewer if there are fewer.
  // The entry's id comes from the post's id, so a post must not appear twice. A post without an
  // English title gives an empty text.
  return posts.slice(0, 3).map((post) => ({
    id: idOf("inbox", post.id),
    recipientID: userID(accounts.employee),
    createdAt: created,
    updatedAt: created,
    text: post.contents.en_US?.title ?? "",
    link: `/content/news/post/${post.id}`,
  }));
}
