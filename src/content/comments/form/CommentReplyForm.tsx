/** Where a comment is answered, for those who may. */
import { useTranslate } from "../../../core/adapters/i18n";
import type { ReactNode } from "react";
import { HypermediaLinkStore } from "../../../core/api/HypermediaLinkStore";
import type { Id } from "../../../core/api/records";
import { useNewsComment } from "../../../core/comments/commentQueries";
import { useNewsPost } from "../../../core/posts/postQueries";
import { CommentParentType } from "../../../core/comments/commentActions";
import { CommentModel } from "../CommentModel";
import { CommentComposeForm } from "./CommentComposeForm";

/**
 * Renders nothing until both comment and post are there. The post is needed for its link to the
 * colleagues who can be mentioned.
 */
export function CommentReplyForm({ parentId }: { parentId: Id }): ReactNode {
  const t = useTranslate();
  const { data: comment } = useNewsComment(parentId);
  // Depends on the query above: until the comment has come, the id is undefined.
  const { data: post } = useNewsPost(comment?.rootID);
  // Has to stay below the hooks, which React needs in the same order on every render.
  if (!comment || !post || !new CommentModel(comment).allowsReplies) return null;
  return (
    <CommentComposeForm
      parentType={CommentParentType.Comment}
      parentId={parentId}
      placeholder={t("rendering.comments.replies.compose.placeholder")}
      accessorLink={HypermediaLinkStore.getAction(post, "accessors")}
    />
  );
}
