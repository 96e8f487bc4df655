/** Shows a comment in the reader's language, and in its own words again. */
import { useTranslate } from "../../../core/adapters/i18n";
import { type ReactNode, use, useState } from "react";
import { defaultOnError } from "../../../ui-kit/errors/defaultOnError";
import { Icon } from "../../../ui-kit/icons/Icon";
import { CommentContext } from "../CommentContext";
import type { CommentModel } from "../CommentModel";
import { translateComment } from "../../../core/comments/commentWrites";

export function CommentTranslation({ comment }: { comment: CommentModel }): ReactNode {
  const t = useTranslate();
  const { onAction } = use(CommentContext);
  const [isBusy, setBusy] = useState(false);
  if (!comment.allowsTranslation && !comment.allowsRetranslation) return null;
  // If the comment allows both, going back to the original wins.
  const action = comment.allowsRetranslation ? "retranslate" : "translate";
  // Tells the list's onAction only after success, with the record as it was before the press; a
  // failed request goes to defaultOnError instead. Either way the button is released afterwards.
  const translate = async () => {
    if (isBusy) return;
    setBusy(true);
    await translateComment(comment.raw).then(() => onAction?.(action, comment.raw), defaultOnError);
    setBusy(false);
  };
  // The final "e" gives way to "ing": "translate" becomes "comment-translating", "retranslate"
  // becomes "comment-retranslating".
  return (
    <span className={`comment-${action.replace(/e$/, "ing")}`}>
      <button type="button" className={`action-${action} clickable`} aria-busy={isBusy} onClick={translate}>
        <Icon name="world" />
        {t(`rendering.comments.actions.${action}`)}
      </button>
    </span>
  );
}
