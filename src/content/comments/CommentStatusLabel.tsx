/** Says why a comment is hidden or gone. */
import { useTranslate } from "../../core/adapters/i18n";
import type { ReactNode } from "react";
import { CommentStatus } from "../../core/comments/commentActions";
import type { CommentModel } from "./CommentModel";

/**
 * Renders nothing for a status without a title, such as an approved comment.
 */
export function CommentStatusLabel({ comment }: { comment: CommentModel }): ReactNode {
  const t = useTranslate();
  const title = titleKey(comment);
  if (!title) return null;
  return (
    <div className="comment-status">
      <p className="comment-status-title">{t(title)}</p>
      {comment.hasContent && <p>{t("comment.hidden.placeholder.body")}</p>}
    </div>
  );
}

/**
 * Builds the key from status, reader and content. The reader's own removed comment with only a
 * picture gives "comment.removed.placeholder.title.for-author.with-content", because hasContent
 * counts pictures too. Only removal by others tells apart comments with and without content; an
 * undefined status gets no title.
 */
function titleKey({ status, isOwnComment, hasContent }: CommentModel): string | undefined {
  const reader = isOwnComment ? "for-author" : "for-non-author";
  if (status === CommentStatus.HiddenForModeration) return `comment.hidden.placeholder.title.${reader}`;
  if (status === CommentStatus.RemovedByAuthor)
    return `comment.removed-by-author.placeholder.title.${reader}`;
  if (status !== CommentStatus.Removed) return undefined;
  return `comment.removed.placeholder.title.${reader}.${hasContent ? "with" : "without"}-content`;
}
