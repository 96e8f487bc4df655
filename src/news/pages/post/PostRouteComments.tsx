/** The comments below a post. */
import { type ReactNode, useState } from "react";
import type { Id } from "../../../core/api/records";
import { App } from "../../../core/config/App";
import { usePostComments } from "../../../core/comments/commentQueries";
import { useNewsPost } from "../../../core/posts/postQueries";
import { CommentContext, commentContextDefaults } from "../../../content/comments/CommentContext";
import { CommentSection } from "../../../content/comments/CommentSection";
import { getCommentSort } from "../../../content/comments/getCommentSort";
import { commentDrafts } from "../../../content/comments/form/commentDrafts";
import { FirstCommentButton } from "./FirstCommentButton";
import { PostModel } from "../../../content/posts/models/PostModel";

export interface PostRouteCommentsProps {
  postId: Id;
  /** Id of a comment, "stream" for all of them, or "create" for the form. */
  focusTarget?: string;
  /** On phones with the older navigation: the oldest comment first, and a button in place of the first one's field. */
  isClassic?: boolean;
}

const classicOptions = { ...commentContextDefaults, isClassic: true };

export function PostRouteComments(props: PostRouteCommentsProps): ReactNode {
  const { postId, focusTarget, isClassic } = props;
  // Whoever has begun to write finds it again.
  const [hasField, setHasField] = useState(() => Boolean(commentDrafts.get(`post/${postId}`)));
  const [isPressed, setPressed] = useState(false);
  const { data: post } = useNewsPost(postId);
  const isActive = !App.isPublic && Boolean(post && new PostModel(post).commentsActive);
  const comments = usePostComments(postId, isActive);
  if (!isActive) return null;
  const { total, rights } = post?.comments ?? {};
  // It stays when the last comment goes.
  if (!hasField && (total || focusTarget)) setHasField(true);
  if (isClassic && !hasField && rights?.includes("CREATE")) {
    const open = () => {
      setPressed(true);
      setHasField(true);
    };
    return <FirstCommentButton onPress={open} />;
  }
  return (
    <CommentContext value={isClassic ? classicOptions : commentContextDefaults}>
      <CommentSection
        data={comments}
        parentId={postId}
        parentType="post"
        sort={isClassic ? "asc" : getCommentSort()}
        allowEmpty
        focusTarget={focusTarget ?? (isPressed ? "create" : undefined)}
      />
    </CommentContext>
  );
}
