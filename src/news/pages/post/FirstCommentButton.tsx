/** Invites to write the first comment. The field for it comes with the press, as does the phone's keyboard. */
import { type ReactNode, useRef } from "react";
import { flushSync } from "react-dom";
import { useTranslate } from "../../../core/adapters/i18n";
import { usePressInPage } from "../../../content/comments/usePressInPage";
import { ButtonStyled } from "../../../ui-kit/button/ButtonStyled";
import { IconName } from "../../../ui-kit/icons/IconName";
import "./first-comment.css";

export function FirstCommentButton({ onPress }: { onPress: () => void }): ReactNode {
  const t = useTranslate();
  const place = useRef<HTMLDivElement>(null);
  const open = () => flushSync(onPress);
  usePressInPage(place, ".feed-post-detail .action-comment", open);
  return (
    <div ref={place} className="first-comment">
      <ButtonStyled
        className="comments-bethefirst"
        flavorLight
        char={IconName.commentBubble}
        text={t("post.comments.bethefirst")}
        onClick={open}
      />
    </div>
  );
}
