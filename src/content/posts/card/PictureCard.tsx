/** A picture with its line of text. */
import type { ReactNode } from "react";
import { MediaStyling } from "../../media/MediaStyling";
import { SocialActions } from "../social/SocialActions";
import { FeedPostCard } from "./FeedPostCard";
import { PostBadges } from "./PostBadges";
import { PostByline } from "./PostByline";
import type { PostCardProps } from "./PostCardProps";
import { PostMedia } from "./PostMedia";
import { PostTitle } from "./PostTitle";

/**
 * Has neither kicker nor teaser, unlike an article. The post stays inside card, so the frame
 * receives it with the position in the feed.
 */
export function PictureCard({ useBigMedia, heading, onPlayVideo, ...card }: PostCardProps): ReactNode {
  const { post } = card;
  // The small layout is taken whenever useBigMedia is missing, without asking whether the post has
  // a picture. The first card of the feed marks its media as urgent, since it is likely to be in
  // view at once.
  return (
    <FeedPostCard {...card} classes={useBigMedia ? undefined : "small-media"}>
      <PostMedia
        post={post}
        layout={useBigMedia ? MediaStyling.LARGE : MediaStyling.SMALL}
        isUrgent={card.isFirst}
        onPlayVideo={onPlayVideo}
      />
      <div className="news-feed-post-text">
        <div className="news-feed-post-eyebrow">
          <PostBadges post={post} />
        </div>
        <PostTitle post={post} heading={heading} />
        <PostByline post={post} />
      </div>
      <SocialActions post={post} />
    </FeedPostCard>
  );
}
