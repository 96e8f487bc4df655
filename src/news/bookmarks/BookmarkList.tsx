/** The kept posts, one row each. */
import type { ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import type { Bookmark, Post } from "../../core/api/records";
import { withoutRepeats } from "../../core/common/withoutRepeats";
import { useBookmarks } from "../../core/posts/bookmarkQueries";
import { ErrorBlankSlate } from "../../ui-kit/blank-slate/ErrorBlankSlate";
import { useFailureNotice } from "../../ui-kit/errors/useFailureNotice";
import { EmptyState } from "../../ui-kit/layout/EmptyState";
import { ListEnd } from "../../ui-kit/scroll-end/ListEnd";
import { SectionSpinner } from "../../ui-kit/spinner/LoaderSpinner";
import { BookmarkCard } from "./BookmarkCard";
import "./bookmarks.css";

/**
 * Turns the bookmark query into a feed of cards. The entries are reduced to the posts they point
 * to, and the rest of the query's state goes unchanged to the end of the list. Before the first
 * entries are there, a spinner or an error with a way to try again takes the place of the feed.
 */
export function BookmarkList(): ReactNode {
  const t = useTranslate();
  const { entries, ...list } = useBookmarks();
  useFailureNotice(list.error);
  // An empty array passes this check: only entries that are not there at all lead to the spinner
  // or the error.
  if (!entries)
    return list.isLoading ? <SectionSpinner /> : <ErrorBlankSlate onReloadClick={list.loadMore} />;
  const posts = postsOf(entries);
  // Loaded bookmarks may all lack a post while more are to come. Then the feed stays, with no
  // cards, so that the list end below it is still rendered.
  if (posts.length === 0 && !list.hasMore) {
    return <EmptyState className="blank-slate" icon="star" text={t("bookmarks.blankslate")} />;
  }
  return (
    <>
      <div className="ma-list content-list type-posts" role="feed" aria-label={t("bookmarks.title")}>
        {posts.map((post, index) => (
          <BookmarkCard
            key={post.id}
            data={post}
            idx={index}
            isFirst={index === 0}
            isLast={index === posts.length - 1}
          />
        ))}
      </div>
      <ListEnd {...list} />
    </>
  );
}

/** Each once, without those that the reader may no longer see. */
function postsOf(bookmarks: Bookmark[]): Post[] {
  // Targets that are missing or have no id drop out here. Bookmarks for A, nothing and A give [A,
  // A], then [A], which also keeps the cards' keys unique.
  const posts = bookmarks.flatMap(({ target }) => (target?.id ? [target] : []));
  return withoutRepeats(posts, ({ id }) => id);
}
