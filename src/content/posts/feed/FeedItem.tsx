/** One entry of a feed: a post, or a channel with its newest posts. Other entries take no place. */
import { memo } from "react";
import { ChannelGroup } from "./ChannelGroup";
import { type FeedEntry, isNewsChannel, isPost } from "./FeedEntry";
import { PostItem } from "./PostItem";

export interface FeedItemProps {
  data: FeedEntry;
  /** Position in the feed, from 0. */
  idx: number;
  isFirst: boolean;
  isLast: boolean;
  /** Of a channel, only the first post is shown yet. */
  isBeginning: boolean;
}

export const FeedItem = memo(function FeedItem(props: FeedItemProps) {
  const { data, idx, isFirst, isLast, isBeginning } = props;
  if (isPost(data)) return <PostItem {...{ data, idx, isFirst, isLast }} />;
  return isNewsChannel(data) && <ChannelGroup {...{ isFirst, isLast, isBeginning }} channel={data} />;
});
