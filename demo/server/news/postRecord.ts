/** How a post is shown to its reader, with everything this reader may do with it. */
import type { Acknowledgements, Link, Post } from "../../../src/core/api/records";
import type { StoredInstallation, StoredPost } from "../../state";
import { installationRecord } from "../menu/installationRecord";
import { personById } from "../people/userRecord";
import { omit } from "../platform/omit";
import type { Platform } from "../platform/Platform";
import type { Reader } from "../platform/Reader";
import { found } from "../platform/Refusal";
import { translation } from "../texts/translations";
import { commentsTotal } from "./commentRecord";
import { likesOf } from "./likes";

/**
 * Turns a stored post into the record for one reader. `isOn` settles each of these topics from
 * channel and post, and `postRecord` hands that decision on to `linksOf`, so a topic that is off
 * loses its data and its link together. `postRecord` does not ask whether the reader may see the
 * post: callers settle that first, many of them through `visiblePost`.
 */
export const topics = ["commenting", "liking", "acknowledging", "sharing"] as const;

type Topic = (typeof topics)[number];

export function newestFirst(a: StoredPost, b: StoredPost): number {
  // Drafts have no publication time and sort by their last change. ISO times in the same form
  // compare correctly as text.
  return (b.published ?? b.updated).localeCompare(a.published ?? a.updated);
}

export function postRecord(reader: Reader, post: StoredPost): Post {
  const channel = reader.platform.installation(post.channelID);
  const may = (topic: Topic) => isOn(post, channel, topic);
  // "liking" gives `likingAllowed`, which is false without a channel. Highlighting is added here
  // alone, as it has no switch of the `Enabled` kind.
  const allowed = Object.fromEntries(
    [...topics, "highlighting" as const].map((topic) => [
      `${topic}Allowed`,
      channel?.[`${topic}Allowed`] ?? false,
    ]),
  );
  // Later fields win, so each `Enabled` shows the settled value and not the stored one. Topics
  // that are off leave their key out altogether, which `checkCommenting` relies on. Lists of
  // people who liked or acknowledged are held back and appear as totals.
  return {
    ...omit(post, "likedBy", "acknowledgedBy", "translations", "statistics"),
    ...allowed,
    ...Object.fromEntries(topics.map((topic) => [`${topic}Enabled`, may(topic)])),
    ref: `post.${post.id}`,
    channel: channel && (installationRecord(reader, channel) as Post["channel"]),
    author: personById(reader, post.authorID),
    layout: post.layout ?? channel?.layout,
    rights: reader.changes(post) ? ["MODIFY", "DELETE"] : [],
    ...(may("liking") && { likes: likesOf(reader, post) }),
    ...(may("acknowledging") && { acknowledgements: acknowledgementsOf(reader, post) }),
    ...(may("commenting") && {
      comments: { total: commentsTotal(reader, post), rights: reader.user ? ["CREATE"] : [] },
    }),
    ...(may("sharing") && { sharingURLs: { default: openLink(reader.platform, post), ...post.sharingURLs } }),
    links: linksOf(reader, post, may),
  };
}

/** What the channel allows and the post, or else the channel's default, switches on. */
export function isOn(post: StoredPost, channel: StoredInstallation | undefined, topic: Topic): boolean {
  if (!channel?.[`${topic}Allowed`]) return false;
  // An explicit false on the post beats a default of true; only a post that says nothing takes the
  // channel's default.
  return post[`${topic}Enabled`] ?? channel[`${topic}EnabledDefault`] ?? false;
}

function openLink(platform: Platform, post: StoredPost): string {
  // Cuts the plural: "articles" becomes "article".
  const kind = post.contentType.slice(0, -1);
  return `${platform.state.app.system.webURLs.default}/openlink/content/news/${kind}/${post.id}`;
}

function linksOf(reader: Reader, post: StoredPost, may: (topic: Topic) => boolean): Record<string, Link> {
  const { user } = reader;
  if (!user) return {};
  const path = `/api/posts/${post.id}`;
  const links: Record<string, Link> = { accessors: reader.link(`${path}/accessors`) };
  if (may("liking")) {
    const { isLiked } = likesOf(reader, post);
    // Both links share one path and differ in method, and only the one that changes something is
    // offered.
    links[isLiked ? "unlike" : "like"] = reader.link(`${path}/likes`, isLiked ? "DELETE" : "POST");
  }
  if (may("acknowledging") && !acknowledgementsOf(reader, post).isAcknowledged) {
    links.acknowledge = reader.link(`${path}/acknowledgements`, "POST");
  }
  if (user.bookmarkIDs?.includes(post.id)) {
    links.bookmark = reader.link(path);
    links.delete_bookmark = reader.link(`${path}/bookmark`, "DELETE");
  } else links.create_bookmark = reader.link(`${path}/bookmark`, "POST");
  return { ...links, ...translation(reader, path, post.contents) };
}

export function acknowledgementsOf(reader: Reader, { acknowledgedBy = [] }: StoredPost): Acknowledgements {
  // Without a signed-in user the id is undefined and matches nobody, so the answer is false.
  const isAcknowledged = acknowledgedBy.some(({ userID }) => userID === reader.user?.id);
  return { total: acknowledgedBy.length, isAcknowledged };
}

export function visiblePost(reader: Reader, id: string): StoredPost {
  const post = reader.platform.state.posts.find((candidate) => candidate.id === id);
  // A post that is hidden and one that does not exist are refused alike. What comes back is the
  // stored post, so changes to it last.
  return found(reader.seesPost(post) ? post : undefined);
}
