/** The comments below a post. */
import type { ReactNode } from "react";
import { App } from "../../../core/config/App";
import { flattenPages, useNewsPost, usePostComments } from "../../../core/state/newsQueries";
import { PostModel } from "../../models/PostModel";

export interface PostRouteCommentsProps {
  postId: string;
  /** Id of a comment, "stream" for all of them, or "create" for the form. */
  focusTarget?: string;
}

export function PostRouteComments({ postId }: PostRouteCommentsProps): ReactNode {
  const { data: post } = useNewsPost(postId);
  const isActive = !App.isPublic && Boolean(post && new PostModel(post).commentsActive);
  const comments = usePostComments(postId, isActive);
  if (!isActive) return null;
  return (
    <ul>
      {flattenPages(comments.data)?.map((comment) => (
        <li key={comment.id}>{comment.text}</li>
      ))}
    </ul>
  );
}
