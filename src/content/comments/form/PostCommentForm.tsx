/** Where a post is commented, for those who may. */
import { useTranslate } from "../../../core/adapters/i18n";
import type { ReactNode } from "react";
import { HypermediaLinkStore } from "../../../core/api/HypermediaLinkStore";
import type { Id } from "../../../core/api/records";
import { useNewsPost } from "../../../core/posts/postQueries";
import { CommentParentType } from "../../../core/comments/commentActions";
import { CommentComposeForm } from "./CommentComposeForm";

/**
 * The right to comment is read from the post itself, so nothing shows before the post has loaded.
 */
export function PostCommentForm({ parentId }: { parentId: Id }): ReactNode {
  const t = useTranslate();
  const { data: post } = useNewsPost(parentId);
  if (!post?.comments?.rights?.includes("CREATE")) return null;
  // Only a count of exactly 0 invites the first comment; an unknown count gets the usual words.
  // When the count leaves 0, the placeholder changes, and MentionField moves the text into a new
  // editor.
  const invitation = post.comments.total === 0 ? ".bethefirst" : "";
  return (
    <CommentComposeForm
      parentType={CommentParentType.Post}
      parentId={parentId}
      placeholder={t(`rendering.comments.compose.placeholder${invitation}`)}
      accessorLink={HypermediaLinkStore.getAction(post, "accessors")}
    />
  );
}
