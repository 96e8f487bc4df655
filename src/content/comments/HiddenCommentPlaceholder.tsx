/** Stands in the place of a hidden or removed comment. Those who may still read it can open it. */
import { useTranslate } from "../../core/adapters/i18n";
import type { ReactNode } from "react";
import { App } from "../../core/config/App";
import type { CommentModel } from "./CommentModel";
import { CommentStatusLabel } from "./CommentStatusLabel";

export interface HiddenCommentPlaceholderProps {
  comment: CommentModel;
  onShow: () => unknown;
}

export function HiddenCommentPlaceholder({ comment, onShow }: HiddenCommentPlaceholderProps): ReactNode {
  const t = useTranslate();
  const form = App.isMobile ? "mobile" : "desktop";
  return (
    <div className="comment-placeholder">
      <CommentStatusLabel comment={comment} />
      {comment.hasContent && (
        <button type="button" className="link-style clickable" onClick={onShow}>
          {t(`comment.hidden.placeholder.show-button.${form}`)}
        </button>
      )}
    </div>
  );
}
