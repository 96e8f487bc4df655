/** What somebody has said below posts, the newest first. */
import type { MouseEvent, ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import type { UserRecord } from "../../core/api/records";
import type { useUserComments } from "../../core/comments/commentQueries";
import { flattenPages } from "../../core/state/recordQueries";
import { CommentContext } from "../../content/comments/CommentContext";
import { CommentItem } from "../../content/comments/CommentSection";
import { goToWithReferrer } from "../../navigation/referrer/goToWithReferrer";
import { PostReferrer } from "../../navigation/referrer/PostReferrer";
import { ErrorBlankSlate } from "../../ui-kit/blank-slate/ErrorBlankSlate";
import { LoadMoreButton } from "../../ui-kit/button/LoadMoreButton";
import { parseInternalLink } from "../../ui-kit/links/openLink";
import { opensNewTab } from "../../ui-kit/links/opensNewTab";
import { LoaderSpinner } from "../../ui-kit/spinner/LoaderSpinner";
import { fullName } from "./ProfileDetails";

/** All comments are by the same author, and are answered where they were written. */
const options = { linkProfiles: false, showPostLinks: true, withReplyAction: false };

interface ProfileCommentListProps {
  user: UserRecord;
  isMyself: boolean;
  /**
   * Started by `Profile` and handed down, so this component loads nothing at first and only asks
   * for further pages or a retry.
   */
  query: ReturnType<typeof useUserComments>;
}

/**
 * Each state has its own condition. If an older page fails to load, the comments already there
 * stay and the button for more goes away; the error takes the list's place only when there is
 * none.
 */
export function ProfileCommentList({ user, isMyself, query }: ProfileCommentListProps): ReactNode {
  const t = useTranslate();
  // Undefined until there is data, which differs from an empty list: only the latter says that
  // there are no comments.
  const comments = flattenPages(query.data);
  return (
    <section className="comments-section" onClickCapture={openFromProfile}>
      <h3>{t("profile.comments")}</h3>
      {query.isLoading && <LoaderSpinner asRelative />}
      {comments?.length === 0 && (
        <p className="profile-without-comments">
          {isMyself
            ? t("profile.comments.blank-slate.myself")
            : t("profile.comments.blank-slate", fullName(user))}
        </p>
      )}
      {query.isError && !comments && <ErrorBlankSlate onReloadClick={query.refetch} />}
      <CommentContext value={options}>
        <ul className="comments-list">
          {comments?.map(({ id }) => (
            <li key={id}>
              <CommentItem commentId={id} hideChildComments />
            </li>
          ))}
        </ul>
      </CommentContext>
      {query.canFetchMore && !query.isError && (
        <LoadMoreButton label={t("rendering.comments.load-older")} onClick={query.fetchMore} />
      )}
    </section>
  );
}

/** Posts are told that they are opened from here. The list of likes opens by itself. */
function openFromProfile(event: MouseEvent): void {
  // The click may land on something inside the link, so the link is looked for upwards from there.
  const link = event.target instanceof Element ? event.target.closest("a") : null;
  // These clicks go on as usual: those outside links, those on the number of likes, and those that
  // open a new tab.
  if (!link || link.matches(".comment-like-count") || opensNewTab(event)) return;
  const path = parseInternalLink(link);
  // The link leads to no page of the app, so the browser or the link's own handler deals with it.
  if (!path) return;
  // From here on the click is handled in full, so the browser must not follow the link as well.
  event.preventDefault();
  // The section listens in the capture phase, before the link does. Stopped here, the click does
  // not reach the link's own handler, which could otherwise navigate a second time and without the
  // referrer.
  event.stopPropagation();
  goToWithReferrer(path, PostReferrer.PROFILE);
}
