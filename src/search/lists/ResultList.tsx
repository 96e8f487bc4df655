/** The hits of one list with the way to more of them, or what stands in their place. */
import { type ReactNode, type RefObject, useEffect, useRef } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { App } from "../../core/config/App";
import { SectionSpinner } from "../../ui-kit/spinner/LoaderSpinner";
import { NoSearchResults, SearchFailed } from "../blank/NoSearchResults";
import { SearchResultItem } from "../hits/SearchResultItem";
import "./result-list.css";
import type { SearchList } from "./useSearchList";

/**
 * Draws the entries of a SearchList, or a spinner, a failure or an empty message in their place.
 * The button for more calls a wrapper from useReadMore, which notes where the new rows will begin
 * before it asks for them. Once the entries have changed, an effect finds that row and moves the
 * focus to its link.
 */
export interface ResultListProps {
  list: SearchList;
  searchTerm: string;
  /** Shows only the first hits. */
  limit?: number;
  /** How many hits stand before this list. */
  startTotalIndexFrom?: number;
}

/**
 * Rows are numbered twice, within the list and across lists: with startTotalIndexFrom 4, the third
 * row has categoryIndex 2 and totalIndex 6. A limit also removes the button for more.
 */
export function ResultList({ list, searchTerm, limit, startTotalIndexFrom = 0 }: ResultListProps): ReactNode {
  const rows = useRef<HTMLUListElement>(null);
  const readMore = useReadMore(list, rows);
  if (list.entries.length === 0) {
    // Only a list that neither loads nor failed may claim that nothing was found, so that message
    // comes last.
    if (list.isLoading) return <SectionSpinner />;
    if (list.error) return <SearchFailed onRetry={list.retry} />;
    return <NoSearchResults term={searchTerm} />;
  }
  return (
    <>
      <ul ref={rows} className="list-rows" aria-busy={list.isLoading}>
        {list.entries.slice(0, limit).map((result, index) => (
          <SearchResultItem
            key={result.id}
            result={result}
            searchTerm={searchTerm}
            source="MainSearchResultsPage"
            categoryIndex={index}
            totalIndex={startTotalIndexFrom + index}
            sortType={list.sort?.type}
            showLastModifiedDate={!App.isMobile}
          />
        ))}
      </ul>
      {limit === undefined && <MoreResults list={list} readMore={readMore} />}
    </>
  );
}

/** Whoever asks for more goes on at the first new hit, also by keyboard. */
function useReadMore({ entries, readMore }: SearchList, rows: RefObject<Element | null>): () => void {
  // With 30 rows shown this becomes 30, the index of the 31st row. It is undefined while nobody
  // has asked for more.
  const firstNew = useRef<number>(undefined);
  useEffect(() => {
    // If nobody asked, the index lies behind the last row, no row is found and the focus stays
    // where it is.
    const row = rows.current?.children[firstNew.current ?? entries.length];
    if (!row) return;
    firstNew.current = undefined;
    row.querySelector("a")?.focus();
  }, [entries, rows]);
  return () => {
    firstNew.current = entries.length;
    readMore();
  };
}

function MoreResults({ list, readMore }: { list: SearchList; readMore: () => void }): ReactNode {
  const t = useTranslate();
  // Both failures look the same but differ in the remedy: a further page that failed is asked for
  // again by readMore, an error of the list itself goes to list.retry.
  const hasFailed = list.more === "failed" || Boolean(list.error);
  if (!list.hasMore && !hasFailed) return null;
  return (
    <div className="more-results">
      {hasFailed && <p role="status">{t("search.failed-title")}</p>}
      <button
        type="button"
        className="button"
        aria-busy={list.more === "pending"}
        onClick={list.error ? list.retry : readMore}
      >
        {t(hasFailed ? "search.retry" : App.isMobile ? "searchResult.tabs.loadMore" : "search.more-results")}
      </button>
    </div>
  );
}
