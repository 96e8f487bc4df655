/** The feed of a channel's posts. */
import type { ReactNode } from "react";
import type { Channel } from "../../../core/api/records";
import { useChannelPosts } from "../../../core/posts/postQueries";
import { NewsFeedView } from "../news-page/NewsFeedView";
import { useFeedQuery } from "../news-page/useFeedQuery";
import { useLeaveMissing } from "./useLeaveMissing";

export interface ChannelArchiveFeedProps {
  channel: Channel;
  /** How many of the newest posts are left out. */
  offset: number;
  isClassic: boolean;
  refreshChannel: () => Promise<unknown>;
}

export function ChannelArchiveFeed(props: ChannelArchiveFeedProps): ReactNode {
  const { channel, offset, isClassic, refreshChannel } = props;
  const posts = useChannelPosts(channel.id, 10, offset);
  const feed = useFeedQuery(posts, refreshChannel);
  useLeaveMissing(isClassic && !posts.data && posts.error);
  return (
    <NewsFeedView
      {...feed}
      leavesOutNewest={offset > 0}
      unreadMarker={offset === 0 ? channel.unreadMarker : undefined}
    />
  );
}
