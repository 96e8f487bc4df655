/** Where a comment is answered, for those who may. */
import type { ReactNode } from "react";
import { HypermediaLinkStore } from "../../../core/api/HypermediaLinkStore";
import type { Id } from "../../../core/api/records";
import { i18n } from "../../../core/i18n/i18n";
import { useNewsComment, useNewsPost } from "../../../core/state/newsQueries";
import { CommentParentType } from "../../models/commentActions";
import { CommentModel } from "../../models/CommentModel";
import { CommentComposeForm } from "./CommentComposeForm";

/**
 * Loads the comment to be answered, then the post it belongs to, and shows the compose form once
 * both are there and the comment allows replies. Sending a reply refreshes what the caller asks
 * for and the answered comment.
 */
export function CommentReplyForm({ parentId, refresh }: { parentId: Id; refresh: () => unknown }): ReactNode {
  const { data: comment, refetch } = useNewsComment(parentId);
  // The post's id comes from the comment, so it is undefined until that has loaded.
  const { data: post } = useNewsPost(comment?.rootID);
  // Comes after both hooks, which have to run in each render.
  if (!comment || !post || !new CommentModel(comment).allowsReplies) return null;
  return (
    <CommentComposeForm
      parentType={CommentParentType.Comment}
      parentId={parentId}
      placeholder={i18n.get("rendering.comments.replies.compose.placeholder")}
      accessorLink={HypermediaLinkStore.getAction(post, "accessors")}
      // What may be done with an answered comment differs from before.
      refresh={() => Promise.all([refresh(), refetch()])}
    />
  );
}
