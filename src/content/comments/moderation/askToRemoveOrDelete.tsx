/** Lets an editor choose whether a comment leaves a note behind or disappears altogether. */
import { useTranslate } from "../../../core/adapters/i18n";
import type { ReactNode } from "react";
import { i18n } from "../../../core/i18n/i18n";
import { Dialog } from "../../../ui-kit/dialog/Dialog";
import { renderToFragment, unmountSafely } from "../../../ui-kit/dom/renderToFragment";
import { Icon } from "../../../ui-kit/icons/Icon";
import { type CommentDeleteType, CommentRemoveType } from "../../../core/comments/commentActions";
import type { CommentModel } from "../CommentModel";
import { getCommentDeleteType } from "./getCommentActions";

/**
 * Asks with two radio buttons in a confirm dialog and calls `act` with the one that is chosen when
 * OK is pressed. The dialog takes ready-made content, so the React part is rendered to a fragment
 * and reports back through a callback.
 */
export function askToRemoveOrDelete(
  comment: CommentModel,
  act: (choice: CommentRemoveType) => Promise<unknown>,
): void {
  // Has to match the radio button that is checked at first: onChange does not fire for it, so
  // pressing OK right away acts on this value.
  let choice: CommentRemoveType = CommentRemoveType.REMOVE;
  const choose = (chosen: CommentRemoveType) => (choice = chosen);
  const dialog = new Dialog(
    {
      type: "confirm",
      headline: i18n.get("comment.action.removeanddelete.dialog.title"),
      content: renderToFragment(
        <Choices isReply={comment.isReply} deleteType={getCommentDeleteType()} onChoose={choose} />,
      ),
      okButtonText: i18n.get("comment.action.removeanddelete.dialog.ok"),
      okButtonClass: "negative",
      autoHide: false,
      // The choices are rendered apart from the page's own React tree, so they are unmounted here
      // when the dialog hides.
      onHide: () => void unmountSafely(dialog.widget.querySelector(".dialog-content")),
    },
    async () => {
      dialog.okButtonLoading(true);
      // `act` should resolve even when the action fails, since a rejection would skip the hiding
      // below and leave the button loading. deleteComment and performCommentAction keep to that by
      // answering false.
      await act(choice);
      dialog.hide();
    },
  );
}

interface ChoicesProps {
  isReply: boolean;
  /**
   * Only changes the wording and the class of the second choice. What is reported stays "delete",
   * with or without a trash.
   */
  deleteType: CommentDeleteType;
  onChoose: (choice: CommentRemoveType) => unknown;
}

function Choices({ isReply, deleteType, onChoose }: ChoicesProps): ReactNode {
  const t = useTranslate();
  const kind = isReply ? "reply" : "root";
  return (
    <div className="comment-remove-choices">
      <label>
        <input type="radio" name="comment-remove" defaultChecked onChange={() => onChoose("remove")} />
        <strong>{t("comment.action.remove.dialog.title")}</strong>
        <p>{t(`comment.action.remove.dialog.description.${kind}`)}</p>
        <div className="comment-removed-preview" aria-hidden>
          <span className="comment-avatar nobody">
            <Icon name="person" />
          </span>
          <span className="comment-placeholder">{t("comment.placeholder.removed")}</span>
        </div>
      </label>
      <label className={`type-${deleteType}`}>
        <input type="radio" name="comment-remove" onChange={() => onChoose("delete")} />
        <strong>{t(`comment.action.${deleteType}.dialog.title`)}</strong>
        <p>{t(`comment.action.remove.dialog.${deleteType}.description.${kind}`)}</p>
      </label>
    </div>
  );
}
