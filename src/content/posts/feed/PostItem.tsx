/** A post of a feed, as the store knows it, in the card that suits its kind and the feed's layout. */
import { memo, type ReactNode, useContext, useMemo } from "react";
import type { Post } from "../../../core/api/records";
import { FeatureFlag, FlagMgr } from "../../../core/config/FlagMgr";
import { ActivityTracker } from "../../../core/reporting/ActivityTracker";
import { ChannelContentType, MediaLayout } from "../../../core/posts/newsEnums";
import { ArticleCard } from "../card/ArticleCard";
import { MinimalPostCard } from "../card/MinimalPostCard";
import { PictureCard } from "../card/PictureCard";
import type { PostCardProps } from "../card/PostCardProps";
import { UpdateCard } from "../card/UpdateCard";
import { PostTeaserModel } from "../models/PostTeaserModel";
import { type FeedOptions, FeedOptionsContext } from "./FeedOptionsContext";
import { PostReferrer } from "../../../navigation/referrer/PostReferrer";
import { useStoredPost } from "../card/useStoredPost";

export interface PostItemProps extends Pick<PostCardProps, "idx" | "isFirst" | "isLast" | "heading"> {
  data: Post;
}

/**
 * The record from the store takes the place of the one passed in, and card, layout and tracking
 * all work from it. A layout set for the feed decides before the kind of the post does.
 */
export const PostItem = memo(function PostItem({ data, ...rest }: PostItemProps): ReactNode {
  const { primaryMediaLayout: layout } = useContext(FeedOptionsContext);
  const record = useStoredPost(data);
  // The model keeps the teasers and update parts it has worked out, so it lasts as long as its
  // record and is built anew for a changed one.
  const post = useMemo(() => new PostTeaserModel(record), [record]);
  // This return has to stay below the hooks, as React needs the same hooks in each render, also in
  // the one after a deletion.
  if (record.deleted) return null;
  const card: PostCardProps = {
    ...rest,
    post,
    useBigMedia: usesBigMedia(post, layout, rest.idx),
    onPlayVideo: () => trackPlaying(record),
  };
  // These two layouts win over the kind of the post, so pictures and updates get the small card
  // here as well.
  if (layout === "minimal" || layout === "hidden") {
    return <MinimalPostCard {...card} hiddenMedia={layout === "hidden"} />;
  }
  switch (post.contentType) {
    case ChannelContentType.Articles:
      return <ArticleCard {...card} />;
    case ChannelContentType.Pictures:
      return <PictureCard {...card} />;
    case ChannelContentType.Updates:
      return <UpdateCard {...card} />;
    // A post without a kind, from itself or its channel, ends here and leaves no card.
    default:
      return null;
  }
});

/**
 * Without a layout of the feed, the post's own layout decides. With "big first", index 0 gets big
 * media and index 1 does not, whatever the post prefers.
 */
function usesBigMedia(
  post: PostTeaserModel,
  layout: FeedOptions["primaryMediaLayout"],
  idx: number,
): boolean {
  if (!layout) return post.shouldUseBigFeedMedia(idx);
  return layout === MediaLayout.Big || (layout === MediaLayout.BigFirst && idx === 0);
}

/** Who watches a film in the feed has seen the post. */
function trackPlaying({ id, channel }: Post): void {
  if (!FlagMgr.has(FeatureFlag.FEED_VIDEO_PLAY_TRACKING)) return;
  ActivityTracker.trackActivity("SHOW_ARTICLE", {
    article: id,
    channel: channel?.id,
    source: PostReferrer.VIDEO,
  });
}
