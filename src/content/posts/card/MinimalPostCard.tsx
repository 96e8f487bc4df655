/** A post as one row of a compact list. */
import type { ReactNode } from "react";
import { MediaStyling } from "../../media/MediaStyling";
import { FeedPostCard } from "./FeedPostCard";
import type { PostCardProps } from "./PostCardProps";
import { PostKicker } from "./PostKicker";
import { PostMedia } from "./PostMedia";
import { PostMeta } from "./PostMeta";
import { PostTitle } from "./PostTitle";

export interface MinimalPostCardProps extends PostCardProps {
  /** Text only. */
  hiddenMedia?: boolean;
}

/**
 * Only the four props named below reach the card. useBigMedia and onPlayVideo have no effect in a
 * compact row, whose layout is fixed.
 */
export function MinimalPostCard({ hiddenMedia, heading, ...props }: MinimalPostCardProps): ReactNode {
  const { post, idx, isFirst, isLast } = props;
  // A video is shown as a still picture with a play sign. In this layout PostImage adds
  // autoplay=true to the link, so the video is started on the page of the post.
  return (
    <FeedPostCard {...{ post, idx, isFirst, isLast }} isMinimal>
      {!hiddenMedia && (
        <PostMedia post={post} layout={MediaStyling.MINIMAL} isVideoThumbnail={Boolean(post.video)} />
      )}
      <div className="news-feed-post-text">
        <PostKicker post={post} />
        <PostTitle post={post} heading={heading} />
        <PostMeta post={post} />
      </div>
    </FeedPostCard>
  );
}
