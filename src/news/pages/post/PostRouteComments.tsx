/** The comments below a post. */
import { type ReactNode, useMemo, useState } from "react";
import type { Post } from "../../../core/api/records";
import type { usePostComments } from "../../../core/comments/commentQueries";
import { CommentContext, commentContextDefaults } from "../../../content/comments/CommentContext";
import { CommentSection } from "../../../content/comments/CommentSection";
import { getCommentSort } from "../../../content/comments/getCommentSort";
import { commentDrafts } from "../../../content/comments/form/commentDrafts";
import { FirstCommentButton } from "./FirstCommentButton";

export interface PostRouteCommentsProps {
  post: Post;
  comments: ReturnType<typeof usePostComments>;
  /** Id of a comment, "stream" for all of them, or "create" for the form. */
  focusTarget?: string;
  timesCalled: number;
  /** On phones with the older navigation: the oldest comment first, and a button in place of the first one's field. */
  isClassic?: boolean;
}

export function PostRouteComments(props: PostRouteCommentsProps): ReactNode {
  const { post, comments, focusTarget, timesCalled, isClassic } = props;
  // Whoever has begun to write finds it again.
  const [hasField, setHasField] = useState(() => Boolean(commentDrafts.get(`post/${post.id}`)));
  const [isPressed, setPressed] = useState(false);
  const options = useMemo(
    () => ({ ...commentContextDefaults, isClassic, timesCalled }),
    [isClassic, timesCalled],
  );
  const { total, rights } = post.comments ?? {};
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
    <CommentContext value={options}>
      <CommentSection
        data={comments}
        parentId={post.id}
        parentType="post"
        sort={isClassic ? "asc" : getCommentSort()}
        allowEmpty
        focusTarget={focusTarget ?? (isPressed ? "create" : undefined)}
      />
    </CommentContext>
  );
}
