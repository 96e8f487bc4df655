/** The feed of a channel's posts. */
import type { ReactNode } from "react";
import type { Channel } from "../../../core/api/records";
import { useChannelPosts } from "../../../core/posts/postQueries";
import { NewsFeedView } from "../news-page/NewsFeedView";
import { useFeedQuery } from "../news-page/useFeedQuery";

export interface ChannelArchiveFeedProps {
  channel: Channel;
  /** How many of the newest posts are left out. */
  offset: number;
  refreshChannel: () => Promise<unknown>;
}

export function ChannelArchiveFeed({ channel, offset, refreshChannel }: ChannelArchiveFeedProps): ReactNode {
  const feed = useFeedQuery(useChannelPosts(channel.id, 10, offset), refreshChannel);
  return <NewsFeedView {...feed} unreadMarker={offset === 0 ? channel.unreadMarker : undefined} />;
}
