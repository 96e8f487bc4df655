/**
 * The comments on a post, or the replies to a comment, with the form for a new one. A comment shows its replies as
 * a section of their own, so the two stand in one module.
 */
import { useTranslate } from "../../core/adapters/i18n";
import { type ReactNode, use, useEffect, useEffectEvent, useMemo, useRef, useState } from "react";
import type { Comment, Id } from "../../core/api/records";
import { App } from "../../core/config/App";
import { i18n } from "../../core/i18n/i18n";
import { isCommentReplyable } from "../../core/comments/commentSlice";
import { useCommentReplies, useNewsComment, type usePostComments } from "../../core/comments/commentQueries";
import { showFirstReplies } from "../../core/comments/commentRecords";
import { flattenPages } from "../../core/state/recordQueries";
import { useStore } from "../../core/state/store";
import { ErrorBlankSlate } from "../../ui-kit/blank-slate/ErrorBlankSlate";
import { defaultOnError } from "../../ui-kit/errors/defaultOnError";
import { SectionSpinner } from "../../ui-kit/spinner/LoaderSpinner";
import { CommentParentType } from "../../core/comments/commentActions";
import {
  CommentContext,
  commentContextDefaults,
  type CommentOptions,
  type CommentSort,
  isCommentTarget,
} from "./CommentContext";
import { CommentModel } from "./CommentModel";
import { LoadMoreButton } from "../../ui-kit/button/LoadMoreButton";
import { opensNewTab } from "../../ui-kit/links/opensNewTab";
import { CommentArticle } from "./CommentArticle";
import { getCommentSort } from "./getCommentSort";
import { showInPage, showTarget } from "./showInPage";
import { usePressInPage } from "./usePressInPage";
import { useTargetEntry } from "./useTargetEntry";
import { useWrittenEntries } from "./useWrittenEntries";
import { whenShown } from "./whenShown";
import { CommentReplyForm } from "./form/CommentReplyForm";
import { PostCommentForm } from "./form/PostCommentForm";
import "./comments.css";

export interface CommentSectionProps {
  /**
   * Replies come through here too, from a query of the same shape.
   */
  data: ReturnType<typeof usePostComments>;
  /** Id of the post, or of the comment that is answered. */
  parentId: Id;
  parentType: Comment["parentType"];
  /**
   * "asc" puts the form below the list, "desc" above it.
   */
  sort: CommentSort;
  /** Shows the form also where there is no comment yet. */
  allowEmpty?: boolean;
  showPostLinks?: boolean;
  linkProfiles?: boolean;
  /** Id of a comment, "stream" for the whole list, or "create" for the form. */
  focusTarget?: string;
  offers?: CommentOptions["offers"];
}

/**
 * Joins the ids from the query with those of newly written and targeted comments, then lays out
 * button, list and form in the order that the sort asks for. Each id becomes a CommentItem, which
 * may hold CommentReplies and so another CommentSection. The context set here replaces the outer
 * one for everything inside, so nested sections read the options of the section around them.
 */
export function CommentSection(props: CommentSectionProps): ReactNode {
  const t = useTranslate();
  const { data: query, parentId, parentType, sort, allowEmpty, focusTarget } = props;
  const { linkProfiles = true, showPostLinks = false, offers } = props;
  // No props carry these three; they are handed on from the outer context, or nested sections
  // would lose them.
  const { isClassic, pageLink, timesCalled } = use(CommentContext);
  const isForPost = parentType === CommentParentType.Post;
  const comments = flattenPages(query.data);
  const listed = comments?.map(({ id }) => id) ?? [];
  const written = useWrittenEntries(parentId, listed, query.canFetchMore);
  // Never goes back to false while the section is mounted. If a retry clears the query's error
  // before comments arrive, isLoading would otherwise turn true again, and with "asc" the spinner
  // would take the place of the form and of what is typed in it.
  const [hasFailed, setFailed] = useState(false);
  // React allows setting a component's own state while it renders; the check of hasFailed keeps
  // this from repeating without end.
  if (query.isError && !hasFailed) setFailed(true);
  const isLoading = isForPost && !comments && !hasFailed;
  const section = useRef<HTMLElement>(null);
  const target = useTargetEntry(parentId, focusTarget);
  // A post's section also comes into view itself when the comment that was asked for is missing.
  const isTarget = focusTarget === "stream" || (isForPost && target.isMissing);
  // Only the post's own section answers, not the reply sections nested in it. Presses that open a
  // new tab keep their usual effect.
  usePressInPage(section, ".feed-post-detail .scroll-to-comments", (event) => {
    if (!isForPost || opensNewTab(event)) return;
    event.preventDefault();
    event.stopPropagation();
    showInPage(section.current);
  });
  // Waits until loading is over, because the section element is not there while only the spinner
  // is rendered. As timesCalled is a dependency, following the same link again brings the section
  // into view again.
  useEffect(() => {
    const element = section.current;
    if (isLoading || !isTarget || !element) return undefined;
    return whenShown(element, () => showTarget(element, timesCalled));
  }, [isLoading, isTarget, timesCalled]);
  // Kept stable between renders: a new object each time would render every reader of the context
  // again.
  const options = useMemo(() => {
    const own = { linkProfiles, showPostLinks, focusTarget, sort, offers };
    return { ...commentContextDefaults, ...own, isClassic, pageLink, timesCalled };
  }, [linkProfiles, showPostLinks, focusTarget, sort, offers, isClassic, pageLink, timesCalled]);

  // The form above them need not wait for the comments; one below them would be pushed down.
  if (isLoading && (sort === "asc" || !allowEmpty)) return <SectionSpinner />;
  // Ends here for an empty list and for one that never arrived, unless the form is wanted.
  if (!comments?.length && !allowEmpty) return null;

  // A Set keeps the first place of each id. With "4" and "3" listed, a target "1" gives 4, 3, 1,
  // while a target "3" adds nothing. The key of each list item relies on ids being unique.
  const ids = [...new Set([...listed, ...written, ...(target.id ? [target.id] : [])])];
  const Form = isForPost ? PostCommentForm : CommentReplyForm;
  const loadKey = `${isForPost ? "" : "replies."}${sort === "asc" ? "load-older" : "load-more"}`;
  // Written in the order for "asc" and reversed as a whole for "desc". The keys let React keep
  // each part's state when others come, go or change places; the form's key is parentId, so
  // another parent gets a fresh form.
  const parts = [
    query.canFetchMore && (
      <LoadMoreButton key="load" label={t(`rendering.comments.${loadKey}`)} onClick={() => loadMore(query)} />
    ),
    isLoading && <SectionSpinner key="loading" />,
    isForPost && !comments && !isLoading && (
      <ErrorBlankSlate
        key="error"
        errorMessage={t("rendering.comments.error")}
        onReloadClick={query.refetch}
      />
    ),
    <ul key="list" className="comments-list">
      {(sort === "asc" ? ids.toReversed() : ids).map((id) => (
        <li key={id}>
          <CommentItem commentId={id} />
        </li>
      ))}
    </ul>,
    <Form key={parentId} parentId={parentId} />,
  ];
  return (
    <section ref={section} className={`comments-section sort-${sort}`} tabIndex={-1}>
      {isForPost && <h3>{t("rendering.comments.title")}</h3>}
      <CommentContext value={options}>{sort === "asc" ? parts : parts.toReversed()}</CommentContext>
    </section>
  );
}

/** After a failure the button is there to try again. */
async function loadMore({ fetchMore }: CommentSectionProps["data"]): Promise<void> {
  // Failure is read from the result here, not caught as an exception.
  const { error } = await fetchMore();
  if (error) defaultOnError(i18n.get("rendering.comments.error"));
}

export interface CommentItemProps {
  commentId: Id;
  /** Shows the comment without its replies. */
  hideChildComments?: boolean;
}

export function CommentItem({ commentId, hideChildComments }: CommentItemProps): ReactNode {
  const { data: record } = useNewsComment(commentId);
  const comment = useMemo(() => record && new CommentModel(record), [record]);
  const isReplying = useStore((state) => isCommentReplyable(state, commentId));
  if (!comment) return null;
  // An open reply form needs the thread even where there are no replies yet.
  const hasThread = !hideChildComments && !App.isPublic && (comment.hasReplies || isReplying);
  return (
    <>
      <CommentArticle comment={comment} />
      {hasThread && (
        <div className="comment-replies" data-parent-comment-id={commentId}>
          <CommentReplies comment={comment} allowEmpty={isReplying} />
        </div>
      )}
    </>
  );
}

/**
 * Leaves out "edit", "unpublish" and "publish".
 */
const belowHidden: CommentOptions["offers"] = ["translate", "like", "delete"];

/**
 * Passes "stream" and "create" no further, since they mean the post's list and form; only the id
 * of a comment goes down to the replies.
 */
function CommentReplies({ comment, allowEmpty }: { comment: CommentModel; allowEmpty: boolean }): ReactNode {
  // Inside a section the sort is set by that section; getCommentSort serves an item shown outside
  // of one.
  const { linkProfiles, focusTarget, sort = getCommentSort(), isClassic } = use(CommentContext);
  // Before the query below reads them for the first time.
  useState(() => showFirstReplies(comment.raw));
  const replies = useCommentReplies(comment.id);
  // As an effect event it sees the latest query without being a dependency of the effect. With
  // cancelRefetch off, a request under way is not replaced.
  const load = useEffectEvent(() => void replies.refetch({ cancelRefetch: false }));
  // Runs on mounting and whenever the count changes: from 2 to 3 loads again, from 1 to 0 does
  // not.
  useEffect(() => {
    if (comment.replyCount > 0) load();
  }, [comment.replyCount]);
  return (
    <CommentSection
      data={replies}
      parentId={comment.id}
      parentType={CommentParentType.Comment}
      sort={sort}
      allowEmpty={allowEmpty}
      linkProfiles={linkProfiles}
      focusTarget={isCommentTarget(focusTarget) ? focusTarget : undefined}
      offers={isClassic && !comment.isPublished ? belowHidden : undefined}
    />
  );
}
