/** One comment: who wrote what, what can be done with it, and the form that changes it. */
import { useTranslate } from "../../core/adapters/i18n";
import { type ReactNode, type RefObject, use, useEffect, useLayoutEffect, useRef, useState } from "react";
import { flushSync } from "react-dom";
import type { Id } from "../../core/api/records";
import { PerformanceTracker } from "../../core/reporting/PerformanceTracker";
import { isCommentEditable } from "../../core/comments/commentSlice";
import { showReplyForm } from "../../core/comments/commentWrites";
import { useStore } from "../../core/state/store";
import { CommentContext } from "./CommentContext";
import type { CommentModel } from "./CommentModel";
import { CommentAuthorBlock } from "./CommentAuthorBlock";
import { CommentContent } from "./CommentContent";
import { CommentStatusLabel } from "./CommentStatusLabel";
import { CommentFooter } from "./footer/CommentFooter";
import { CommentEditForm } from "./form/CommentEditForm";
import { commentField, focusField } from "./form/focusField";
import { useUnsentForms } from "./form/useUnsentForms";
import { HiddenCommentPlaceholder } from "./HiddenCommentPlaceholder";
import { CommentActionsButton } from "./moderation/CommentActionsButton";
import { showTarget } from "./showInPage";
import { whenShown } from "./whenShown";

/**
 * Draws the comment in one of three forms: the edit form, a placeholder for withheld content, or
 * the text with its status. Editing comes first, so a withheld comment that is being edited shows
 * its form and not the placeholder. Actions and footer are absent meanwhile.
 */
export function CommentArticle({ comment }: { comment: CommentModel }): ReactNode {
  const t = useTranslate();
  const { id, status, isPublished, allowsReplies, replyRights } = comment;
  const article = useRef<HTMLElement>(null);
  // Remembers the status in which the reader opened the comment, not a mere yes. If a withheld
  // comment is opened and its status then changes while it is still withheld, the two differ and
  // it is covered again.
  const [openedStatus, setOpenedStatus] = useState<string>();
  const isCovered = comment.isWithheld && openedStatus !== status;
  // Kept in the store and not in this component, so other parts can open and close the form.
  const isEditing = useStore((state) => isCommentEditable(state, id));
  useRenderTime(comment);
  useTarget(article, id);
  useFocusWithForm(article, isEditing);
  useUnsentForms(comment);

  const reply = () => {
    // At once, as phones open the keyboard only while they handle the press.
    flushSync(() => showReplyForm(id));
    // Counts on the reply form being inside the element right after this article. It exists by now
    // because flushSync has already rendered it. Without a form the chain ends in undefined.
    focusField(article.current?.nextElementSibling?.querySelector<HTMLElement>(commentField));
  };
  // Conditions that do not hold leave a falsy entry, which is filtered out before joining. The
  // names tell styles what the reader may do with the comment.
  const classes = [
    "comment",
    comment.hasReplies && "has-replies",
    comment.allowsEditing && "can-edit",
    comment.allowsPublishing && "can-publish",
    comment.allowsUnpublishing && "can-unpublish",
    comment.allowsDeletion && "can-delete",
    !isPublished && "unpublished",
    isEditing && "editing",
  ];
  const label = `rendering.comments.status.${isPublished ? "active" : "unpublished"}`;
  return (
    <article
      ref={article}
      className={classes.filter(Boolean).join(" ")}
      tabIndex={-1}
      aria-label={t(label, comment.authorName)}
      data-comment-id={id}
      data-author={comment.authorName}
      data-reply-rights={(allowsReplies && replyRights?.join(",")) || undefined}
    >
      <CommentAuthorBlock comment={comment} isCovered={isCovered} />
      {isEditing && <CommentEditForm comment={comment} />}
      {!isEditing && isCovered && (
        <HiddenCommentPlaceholder comment={comment} onShow={() => setOpenedStatus(status)} />
      )}
      {!isEditing && !isCovered && (
        <>
          <CommentContent comment={comment} />
          <CommentStatusLabel comment={comment} />
        </>
      )}
      {!isEditing && <CommentActionsButton comment={comment} />}
      {!isEditing && <CommentFooter comment={comment} isCovered={isCovered} onReply={reply} />}
    </article>
  );
}

function useRenderTime({ id, image }: CommentModel): void {
  // Starts during the render itself. The effect below has no dependency list, so it runs after
  // each render and closes the measurement that this render began.
  const measurement = PerformanceTracker.start("render-comment", id);
  useEffect(() => PerformanceTracker.finishPaint(measurement, { withImage: Boolean(image) }));
}

/** The comment that the page's address names comes into view. */
function useTarget(article: RefObject<HTMLElement | null>, id: Id): void {
  // timesCalled is a dependency so that the same comment can be shown again: the target stays
  // equal, but a new count runs the effect once more.
  const { focusTarget, timesCalled } = use(CommentContext);
  const isTarget = focusTarget === id;
  useEffect(() => {
    const element = article.current;
    if (!isTarget || !element) return undefined;
    // What whenShown returns serves as the effect's cleanup, run when the target changes or the
    // comment goes.
    return whenShown(element, () => showTarget(element, timesCalled, "center"));
  }, [article, isTarget, timesCalled]);
}

/** Into the form when it opens, and back to the menu that it was opened from. A comment that goes hands on the focus. */
function useFocusWithForm(article: RefObject<HTMLElement | null>, isEditing: boolean): void {
  // Holds the state of the last run. The first run finds no difference, so a comment that appears
  // does not take the focus, not even one already in editing.
  const wasEditing = useRef(isEditing);
  useEffect(() => {
    if (wasEditing.current === isEditing) return;
    wasEditing.current = isEditing;
    // Effects run after the page has been updated: the form's field is there when editing starts,
    // and the actions button is back when it ends.
    if (isEditing) focusField(article.current?.querySelector<HTMLElement>(commentField));
    else article.current?.querySelector<HTMLElement>(".comment-actions")?.focus();
  }, [article, isEditing]);

  // Has to be a layout effect: its cleanup runs before React takes the article out of the page,
  // while the focus is still inside. The cleanup of a plain effect would come too late to see
  // that.
  useLayoutEffect(() => {
    // Kept in a variable because the ref may already be empty when the cleanup runs.
    const element = article.current;
    return () => {
      // When the focus is elsewhere it stays there. Otherwise the section around the comments
      // takes it, without scrolling, so keyboard users do not start again at the top of the page.
      if (!element?.contains(document.activeElement)) return;
      element.closest<HTMLElement>(".comments-section")?.focus({ preventScroll: true });
    };
  }, [article]);
}
