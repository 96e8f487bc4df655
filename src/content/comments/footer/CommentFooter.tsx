/** What readers can do with a comment, and when it was written. */
import { useTranslate } from "../../../core/adapters/i18n";
import { type ReactNode, use } from "react";
import { FeatureFlag, FlagMgr } from "../../../core/config/FlagMgr";
import { isCommentReplyable } from "../../../core/comments/commentSlice";
import { useStore } from "../../../core/state/store";
import { Icon } from "../../../ui-kit/icons/Icon";
import { CommentContext, isOffered } from "../CommentContext";
import type { CommentModel } from "../CommentModel";
import { CommentLiking } from "./CommentLiking";
import { CommentPostNote } from "./CommentPostNote";
import { CommentTranslation } from "./CommentTranslation";

export interface CommentFooterProps {
  comment: CommentModel;
  /** A placeholder covers the comment: there is nothing to translate. */
  isCovered: boolean;
  onReply: () => unknown;
}

/**
 * An action shows only if the comment's own permissions and the options of the list both allow it.
 * Liking and translating follow the list's offers, replying follows withReplyAction.
 */
export function CommentFooter({ comment, isCovered, onReply }: CommentFooterProps): ReactNode {
  const t = useTranslate();
  const options = use(CommentContext);
  const { withReplyAction, showPostLinks } = options;
  // The same state makes CommentItem open the thread with its form, so the reply button disappears
  // as the form appears.
  const isReplyFormOpen = useStore((state) => isCommentReplyable(state, comment.id));
  // Covers the list's side only; CommentTranslation checks the comment's permissions itself and
  // may render nothing.
  const canTranslate = isOffered(options, "translate");
  // Withheld comments cannot be liked here even if the server sends their likes.
  const canLike = comment.allowsLikes && !comment.isWithheld && isOffered(options, "like");
  // Below replies, the form stands open.
  const canReply = comment.allowsReplies && !comment.hasReplies && !isReplyFormOpen && withReplyAction;
  const { creationDate, isApproved } = comment;
  // One class for each part, so that styles can tell what the footer holds. Conditions that fail
  // leave a falsy entry, which is filtered out below: a comment with only likes and a date gives
  // "comment-footer with-liking with-date".
  const classes = [
    "comment-footer",
    canTranslate && comment.allowsTranslation && "with-translating",
    canTranslate && comment.allowsRetranslation && "with-retranslating",
    canLike && "with-liking",
    canReply && "with-replying",
    creationDate && "with-date",
    showPostLinks && "with-parent",
  ];
  return (
    <div className={classes.filter(Boolean).join(" ")}>
      {canTranslate && !isCovered && <CommentTranslation comment={comment} />}
      {canLike && <CommentLiking comment={comment} />}
      {canReply && (
        <span className="comment-replying">
          <button type="button" className="action-reply clickable" onClick={onReply}>
            {t("rendering.comments.actions.replying")}
          </button>
        </span>
      )}
      {creationDate && <span className="published">{creationDate}</span>}
      {showPostLinks && <CommentPostNote comment={comment} />}
      {isApproved && FlagMgr.has(FeatureFlag.IMPROVED_COMMENTS_MODERATION) && (
        <span className="comment-approved">
          <Icon name="checkmark" />
          {t("rendering.comments.status.approved")}
        </span>
      )}
    </div>
  );
}
