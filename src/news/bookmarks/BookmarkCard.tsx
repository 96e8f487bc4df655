/** A kept post: picture, title and what it is about. */
import { type ReactNode, useMemo } from "react";
import type { Post } from "../../core/api/records";
import { ChannelContentType } from "../../core/posts/newsEnums";
import { FeedPostCard, type FeedPostCardProps } from "../../content/posts/card/FeedPostCard";
import { PostAuthorPicture } from "../../content/posts/card/PostAuthorPicture";
import { PostMedia } from "../../content/posts/card/PostMedia";
import { PostMeta } from "../../content/posts/card/PostMeta";
import { PostTitle } from "../../content/posts/card/PostTitle";
import { useStoredPost } from "../../content/posts/card/useStoredPost";
import { MediaStyling } from "../../content/media/MediaStyling";
import { PostTeaserModel } from "../../content/posts/models/PostTeaserModel";

interface BookmarkCardProps extends Pick<FeedPostCardProps, "idx" | "isFirst" | "isLast"> {
  data: Post;
}

/**
 * The place in the list goes to the card unchanged, while the content comes from the stored
 * record.
 */
export function BookmarkCard({ data, ...place }: BookmarkCardProps): ReactNode {
  // Everything below reads this record and not `data`, including the check for deletion.
  const record = useStoredPost(data);
  // The model is built again only when the record is another object.
  const post = useMemo(() => new PostTeaserModel(record), [record]);
  // Has to stay below the hooks, which React needs in the same order on every render. A deleted
  // post leaves no card.
  if (record.deleted) return null;
  const isUpdate = post.contentType === ChannelContentType.Updates;
  // An update is headed by its author, or by the channel if the author's name is empty; other
  // posts have their own title.
  const title = isUpdate ? post.authorName || post.channelTitle : post.title;
  // Left out below when it equals the title, so that the same text does not stand there twice.
  const preview = post.shareContent({ length: 200 });
  return (
    <FeedPostCard
      {...place}
      post={post}
      isMinimal
      classes={`item item-type-posts post-type-${post.contentType}`}
    >
      {isUpdate ? (
        <PostAuthorPicture post={post} />
      ) : (
        <PostMedia post={post} layout={MediaStyling.MINIMAL} isVideoThumbnail={Boolean(post.video)} />
      )}
      <div className="news-feed-post-text">
        <PostTitle post={post} text={title} />
        {preview !== title && <p className="post-content-preview">{preview}</p>}
        <PostMeta post={post} />
      </div>
    </FeedPostCard>
  );
}
