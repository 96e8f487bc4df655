/** The comments below a post. */
import { type ReactNode, use, useLayoutEffect } from "react";
import { App } from "../../../core/config/App";
import { useNewsPost, usePostComments } from "../../../core/state/newsQueries";
import { CommentSection } from "../../comments/CommentSection";
import { getCommentSort } from "../../comments/getCommentSort";
import { CommentParentType } from "../../models/commentActions";
import { PostModel } from "../../models/PostModel";
import { PageContext } from "../../post-link/PageContext";

export interface PostRouteCommentsProps {
  postId: string;
  /** Id of a comment, "stream" for all of them, or "create" for the form. */
  focusTarget?: string;
}

export function PostRouteComments({ postId, focusTarget }: PostRouteCommentsProps): ReactNode {
  const { setPageProperty } = use(PageContext);
  const { data: post } = useNewsPost(postId);
  const isActive = !App.isPublic && Boolean(post && new PostModel(post).commentsActive);
  const comments = usePostComments(postId, isActive);
  // The navigation then leaves the focus to the comments, and does not scroll back to the top.
  useLayoutEffect(
    () => setPageProperty("scrollToComments", Boolean(focusTarget)),
    [setPageProperty, focusTarget],
  );
  if (!isActive) return null;
  return (
    <CommentSection
      data={comments}
      parentId={postId}
      parentType={CommentParentType.Post}
      sort={getCommentSort()}
      allowEmpty
      focusTarget={focusTarget}
    />
  );
}
