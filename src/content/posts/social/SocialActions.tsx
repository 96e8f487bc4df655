/** The end of a card and of a post's own page: how many like it and talk about it, and the buttons to join in. */
import type { ReactNode } from "react";
import { App } from "../../../core/config/App";
import { FeatureFlag, FlagMgr } from "../../../core/config/FlagMgr";
import type { PostModel } from "../models/PostModel";
import { BookmarkButton } from "./BookmarkButton";
import { CommentButton } from "./CommentButton";
import { LikeButton } from "./LikeButton";
import { ShareButton } from "./ShareButton";
import "./social.css";
import { SocialCounts } from "./SocialCounts";

export interface SocialActionsProps {
  post: PostModel;
  /** On the post's own page. */
  isDetail?: boolean;
  /** false: icons only. */
  showLabel?: boolean;
}

/**
 * An undefined `showLabel` is passed on as it is, so the default of `SocialButton`, true, decides.
 */
export function SocialActions({ post, isDetail = false, showLabel }: SocialActionsProps): ReactNode {
  const { likesActive, commentsActive, shareActive } = post;
  const mayJoinIn = !App.isPublic;
  const hasCounts = mayJoinIn && (likesActive || commentsActive);
  // The order here is the order on screen. Dropping the false entries makes the length the true
  // number of buttons, which `data-count` hands to the markup. In public only sharing can remain.
  const buttons = [
    mayJoinIn && likesActive && <LikeButton key="like" {...{ post, showLabel }} />,
    mayJoinIn && isDetail && canBookmark(post) && <BookmarkButton key="bookmark" {...{ post, showLabel }} />,
    shareActive && <ShareButton key="share" {...{ post, showLabel }} />,
    mayJoinIn && commentsActive && <CommentButton key="comment" {...{ post, isDetail, showLabel }} />,
  ].filter(Boolean);
  // Counts need no check of their own: whenever `hasCounts` is true, the like or the comment
  // button is there as well.
  if (buttons.length === 0) return null;
  return (
    <footer className="news-feed-post-social-footer">
      {hasCounts && <SocialCounts post={post} />}
      <div className="news-feed-post-social-actions" data-count={buttons.length}>
        {buttons}
      </div>
    </footer>
  );
}

/**
 * A post that is already bookmarked keeps its button even if it can no longer be bookmarked, so
 * that the bookmark can be removed. The flag outweighs both and hides the button in either case.
 */
const canBookmark = ({ isBookmarked, canBeBookmarked }: PostModel) =>
  !FlagMgr.has(FeatureFlag.NO_BOOKMARKING) && (isBookmarked || canBeBookmarked);
