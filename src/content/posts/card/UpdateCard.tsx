/** What somebody wrote to everybody: the person comes first, then the words and the pictures. */
import type { ReactNode } from "react";
import { GridGallery } from "../../gallery/GridGallery";
import { SocialActions } from "../social/SocialActions";
import { FeedPostCard } from "./FeedPostCard";
import { PostBadges } from "./PostBadges";
import { PostByline } from "./PostByline";
import type { PostCardProps } from "./PostCardProps";
import { PostTeaser } from "./PostTeaser";

/**
 * Takes its pictures from the media box and leaves the gallery out when the post has none. The
 * position goes to the frame of the card, but the handler for videos goes to the gallery alone, as
 * nothing else here plays them. The gallery leads to the post for what it does not show.
 */
export function UpdateCard({ post, idx, isFirst, isLast, onPlayVideo }: PostCardProps): ReactNode {
  return (
    <FeedPostCard {...{ post, idx, isFirst, isLast }}>
      <div className="news-feed-post-text">
        <PostByline post={post} namesCard />
        <div className="news-feed-post-eyebrow">
          <PostBadges post={post} />
        </div>
        <PostTeaser post={post} />
      </div>
      {post.mediaBox && (
        <GridGallery data={post.mediaBox} moreURL={post.getLink()} onPlayVideo={onPlayVideo} />
      )}
      <SocialActions post={post} />
    </FeedPostCard>
  );
}
