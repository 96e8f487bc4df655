/** Likes a comment with one press, and leads to the people who like it. */
import { useTranslate } from "../../../core/adapters/i18n";
import { type MouseEvent, type ReactNode, use, useState } from "react";
import type { Id } from "../../../core/api/records";
import { App } from "../../../core/config/App";
import { navigationMgr } from "../../../core/page/navigationMgr";
import { pages } from "../../../core/page/pages";
import { openPage } from "../../../ui-kit/lazy/openPage";
import { defaultOnError } from "../../../ui-kit/errors/defaultOnError";
import { Icon } from "../../../ui-kit/icons/Icon";
import { CommentContext } from "../CommentContext";
import type { CommentModel } from "../CommentModel";
import { opensNewTab } from "../../../ui-kit/links/opensNewTab";
import { PostReferrer } from "../../../navigation/referrer/PostReferrer";
import { PostReferrerMgr } from "../../../navigation/referrer/PostReferrerMgr";
import { likeComment } from "../../../core/comments/commentWrites";

/**
 * Keeps no liked state of its own: button and count follow the comment passed in, so a press shows
 * its result once the comment arrives with new values.
 */
export function CommentLiking({ comment }: { comment: CommentModel }): ReactNode {
  const t = useTranslate();
  const [isBusy, setBusy] = useState(false);
  const { pageLink } = use(CommentContext);
  const { isLiked, likeCount } = comment;
  // On a page with its own path, the link stays below that path: "/a" and comment "k1" give
  // "/a/comments/k1/likes" before the query. Otherwise it leads below the post's article.
  const likesLink = pageLink
    ? `${pageLink}/comments/${comment.id}/likes?utm_medium=${PostReferrer.COMMENTS}`
    : comment.likesLink;
  // Asks for the opposite of the state shown. A rejected request goes to defaultOnError before the
  // await ends, so that the button is released after a failure too.
  const toggle = async () => {
    if (isBusy) return;
    setBusy(true);
    await likeComment(comment.raw, !isLiked).catch(defaultOnError);
    setBusy(false);
  };
  // While busy, the button only carries a class and is not disabled as an element; the check in
  // toggle ignores the press. Its label stays the same, and aria-pressed tells whether the comment
  // is liked. At a count of 0 there is no link.
  return (
    <span className="comment-liking">
      <button
        type="button"
        className={`${isLiked ? "action-unlike" : "action-like"} ${isBusy ? "disabled" : ""} clickable`}
        aria-pressed={isLiked}
        onClick={toggle}
      >
        {t("rendering.comments.actions.liking.like")}
      </button>
      {likeCount > 0 && (
        <>
          {" · "}
          <a
            className="comment-like-count internal-link clickable"
            href={likesLink}
            aria-label={`${t("userList.likes.dialog.title")}: ${likeCount}`}
            onClick={(event) => showPeople(event, comment.id, likesLink)}
          >
            <Icon name={isLiked ? "happinessFilled" : "happiness"} />
            <span className="count">{likeCount}</span>
          </a>
        </>
      )}
    </span>
  );
}

/**
 * Keeps the link's address for new tabs and takes over ordinary presses. The referrer is set
 * before either view opens.
 */
function showPeople(event: MouseEvent, id: Id, likesLink: string): void {
  if (opensNewTab(event)) return;
  event.preventDefault();
  event.stopPropagation();
  PostReferrerMgr.setPostReferrer(PostReferrer.COMMENTS);
  // The list of people takes the comment's id as postID; the type tells it that these are likes of
  // a comment.
  if (App.isMobile) navigationMgr()?.goTo(likesLink, { preventRouterNavigation: true });
  else void openPage(pages().userList, { postID: id, type: "commentLikes" });
}
