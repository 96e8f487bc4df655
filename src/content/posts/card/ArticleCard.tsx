/** An article in a feed: the picture, the title and what it is about; who wrote it comes last. */
import type { ReactNode } from "react";
import { MediaStyling } from "../../media/MediaStyling";
import { SocialActions } from "../social/SocialActions";
import { FeedPostCard } from "./FeedPostCard";
import { PostBadges } from "./PostBadges";
import { PostByline } from "./PostByline";
import type { PostCardProps } from "./PostCardProps";
import { PostKicker } from "./PostKicker";
import { PostMedia } from "./PostMedia";
import { PostTeaser } from "./PostTeaser";
import { PostTitle } from "./PostTitle";

/**
 * The three props taken out here concern the media and the title. All the rest, the post included,
 * goes on to the frame of the card.
 */
export function ArticleCard({ useBigMedia, heading, onPlayVideo, ...card }: PostCardProps): ReactNode {
  const { post } = card;
  // Only a post with a picture or a video gets the class for small media. Without either, and
  // without useBigMedia, the card has no extra class, so no layout is asked for that has nothing
  // to show. With useBigMedia the class is "big-media" whether or not there is something to show.
  const hasSmallMedia = !useBigMedia && Boolean(post.image ?? post.video);
  return (
    <FeedPostCard {...card} classes={useBigMedia ? "big-media" : hasSmallMedia ? "small-media" : undefined}>
      <PostMedia
        post={post}
        layout={useBigMedia ? MediaStyling.LARGE : MediaStyling.SMALL}
        isUrgent={card.isFirst}
        onPlayVideo={onPlayVideo}
      />
      <div className="news-feed-post-text">
        <div className="news-feed-post-eyebrow">
          <PostBadges post={post} />
          <PostKicker post={post} />
        </div>
        <PostTitle post={post} heading={heading} />
        <PostTeaser post={post} />
        <PostByline post={post} />
      </div>
      <SocialActions post={post} />
    </FeedPostCard>
  );
}
