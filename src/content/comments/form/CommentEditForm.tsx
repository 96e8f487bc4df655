/** Changes a comment in its place. */
import type { ReactNode } from "react";
import { HypermediaLinkStore } from "../../../core/api/HypermediaLinkStore";
import { FeatureFlag, FlagMgr } from "../../../core/config/FlagMgr";
import { useNewsPost } from "../../../core/posts/postQueries";
import { decodeHTML } from "../../../ui-kit/html/sanitize";
import { CommentParentType } from "../../../core/comments/commentActions";
import type { CommentModel } from "../CommentModel";
import { CommentComposeForm } from "./CommentComposeForm";

export function CommentEditForm({ comment }: { comment: CommentModel }): ReactNode {
  const { data: post } = useNewsPost(comment.postId);
  if (!post) return null;
  const { text } = comment.raw;
  return (
    <CommentComposeForm
      parentType={CommentParentType.Comment}
      parentId={comment.id}
      // Stored texts may hold entities. The editor takes them as they are, a text area needs the characters.
      initialData={{
        text: FlagMgr.has(FeatureFlag.MENTIONS_POC) ? text : decodeHTML(text),
        image: comment.image,
      }}
      accessorLink={HypermediaLinkStore.getAction(post, "accessors")}
    />
  );
}
