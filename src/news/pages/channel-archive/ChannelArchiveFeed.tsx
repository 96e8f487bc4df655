/** The feed of a channel's posts. */
import type { ReactNode } from "react";
import type { Channel } from "../../../core/api/records";
import type { useChannelPosts } from "../../../core/posts/postQueries";
import { NewsFeedView } from "../news-page/NewsFeedView";
import { useFeedQuery } from "../news-page/useFeedQuery";
import { useLeaveMissing } from "./useLeaveMissing";

/**
 * Turns the posts query of a channel into the state that NewsFeedView draws. A refresh loads the
 * channel first and its posts after it.
 */
export interface ChannelArchiveFeedProps {
  channel: Channel;
  posts: ReturnType<typeof useChannelPosts>;
  /** How many of the newest posts are left out. */
  offset: number;
  isClassic: boolean;
  refreshChannel: () => Promise<unknown>;
}

export function ChannelArchiveFeed(props: ChannelArchiveFeedProps): ReactNode {
  const { channel, posts, offset, isClassic, refreshChannel } = props;
  // With an offset of 10 the feed does not begin at the newest post, so the marker is held back.
  const unreadMarker = offset === 0 ? channel.unreadMarker : undefined;
  const feed = useFeedQuery(posts, { unreadMarker, refresh: refreshChannel });
  // Posts that are already there keep the reader here when a later request fails.
  useLeaveMissing(isClassic && !posts.data && posts.error);
  return <NewsFeedView {...feed} leavesOutNewest={offset > 0} />;
}
