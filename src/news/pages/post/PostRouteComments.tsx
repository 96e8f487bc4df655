/** The comments below a post. */
import type { ReactNode } from "react";
import type { Id } from "../../../core/api/records";
import { App } from "../../../core/config/App";
import { usePostComments } from "../../../core/comments/commentQueries";
import { useNewsPost } from "../../../core/posts/postQueries";
import { CommentSection } from "../../../content/comments/CommentSection";
import { getCommentSort } from "../../../content/comments/getCommentSort";
import { PostModel } from "../../../content/posts/models/PostModel";

export interface PostRouteCommentsProps {
  postId: Id;
  /** Id of a comment, "stream" for all of them, or "create" for the form. */
  focusTarget?: string;
}

export function PostRouteComments({ postId, focusTarget }: PostRouteCommentsProps): ReactNode {
  const { data: post } = useNewsPost(postId);
  const isActive = !App.isPublic && Boolean(post && new PostModel(post).commentsActive);
  const comments = usePostComments(postId, isActive);
  if (!isActive) return null;
  return (
    <CommentSection
      data={comments}
      parentId={postId}
      parentType="post"
      sort={getCommentSort()}
      allowEmpty
      focusTarget={focusTarget}
    />
  );
}
