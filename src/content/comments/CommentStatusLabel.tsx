/** Says why a comment is hidden or gone. */
import type { ReactNode } from "react";
import { i18n } from "../../core/i18n/i18n";
import { CommentStatus } from "../../core/comments/commentActions";
import type { CommentModel } from "./CommentModel";

export function CommentStatusLabel({ comment }: { comment: CommentModel }): ReactNode {
  const title = titleKey(comment);
  if (!title) return null;
  return (
    <div className="comment-status">
      <p className="comment-status-title">{i18n.get(title)}</p>
      {comment.hasContent && <p>{i18n.get("comment.hidden.placeholder.body")}</p>}
    </div>
  );
}

function titleKey({ status, isOwnComment, hasContent }: CommentModel): string | undefined {
  const reader = isOwnComment ? "for-author" : "for-non-author";
  if (status === CommentStatus.HiddenForModeration) return `comment.hidden.placeholder.title.${reader}`;
  if (status === CommentStatus.RemovedByAuthor)
    return `comment.removed-by-author.placeholder.title.${reader}`;
  if (status !== CommentStatus.Removed) return undefined;
  return `comment.removed.placeholder.title.${reader}.${hasContent ? "with" : "without"}-content`;
}
