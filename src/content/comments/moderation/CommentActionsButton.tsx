/** Opens the menu of a comment, where there is anything in it. */
import { useTranslate } from "../../../core/adapters/i18n";
import { type ReactNode, use } from "react";
import { ButtonFlavor, ButtonStyled } from "../../../ui-kit/button/ButtonStyled";
import { IconName } from "../../../ui-kit/icons/IconName";
import { CommentContext } from "../CommentContext";
import type { CommentModel } from "../CommentModel";
import { getCommentActions } from "./getCommentActions";
import { showCommentActions } from "./showCommentActions";

/**
 * The list that decides whether the button appears is also the one that the menu shows, so both
 * follow the same rights and the same options of the surrounding context.
 */
export function CommentActionsButton({ comment }: { comment: CommentModel }): ReactNode {
  const t = useTranslate();
  const options = use(CommentContext);
  const entries = getCommentActions(comment, options);
  // Without any entry there is no button, rather than a menu that opens empty. This comes after
  // the hooks, which have to run in the same order on each render.
  if (entries.length === 0) return null;
  return (
    <ButtonStyled
      className="comment-actions"
      flavor={ButtonFlavor.NEUTRAL}
      flavorLight
      char={IconName.verticalEllipsis}
      label={t("rendering.comments.actions")}
      aria-haspopup="dialog"
      onClick={() => showCommentActions(entries, comment, options.onAction)}
    />
  );
}
