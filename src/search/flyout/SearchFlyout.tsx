/** The best hits, below the header's search field while somebody types. */
import { keepPreviousData, useQuery } from "@tanstack/react-query";
import { type ReactNode, useState } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import type { SearchAnswer } from "../../core/api/SearchClient";
import { openSearchResults } from "../../navigation/header/openSearchResults";
import type { SearchFlyoutProps } from "../../navigation/shellParts";
import { decodeHTML } from "../../ui-kit/html/sanitize";
import { SectionSpinner } from "../../ui-kit/spinner/LoaderSpinner";
import { NoSearchResults, SearchFailed } from "../blank/NoSearchResults";
import { interactionType } from "../hits/openHit";
import { SearchResultItem } from "../hits/SearchResultItem";
import { ResultsHeader } from "../lists/ResultsHeader";
import { previewRequests } from "../lists/searchRequests";
import { SectionTitle } from "../lists/SectionTitle";
import { useSearchFailure } from "../lists/useSearchFailure";
import { searchClient } from "../lists/useSearchList";
import "./search-flyout.css";

/**
 * `term` is decoded for the service and for display, but passed on undecoded to the page of
 * results. What is shown follows `data`, not `term`, as the two differ while a new answer is on
 * its way.
 */
export function SearchFlyout({ term, close }: SearchFlyoutProps): ReactNode {
  const t = useTranslate();
  // The initialiser runs on the first render only, so the requests stay the same while the flyout
  // is mounted. Their order matters: the answers are told apart by place below.
  const [requests] = useState(previewRequests);
  const { data, isFetching, refetch } = useQuery({
    queryKey: ["search-preview", term],
    // The term travels with its answers. After "pla" becomes "plan", `data` still holds the hits
    // for "pla" until the new ones arrive, and header, rows and links must name the word that
    // those hits belong to.
    queryFn: async ({ signal }) => ({
      term,
      answers: await searchClient.searchMulti(decodeHTML(term), requests, signal),
    }),
    // What was found for the word before stays until the next answer is there.
    placeholderData: keepPreviousData,
  });
  const answers = data?.answers ?? [];
  // One failed answer is enough to withhold the total from the header, as the sum would be
  // incomplete. Hits from the other answer are still listed; `SearchFailed` appears only when
  // there are none.
  const failed = answers.find((answer) => answer.error);
  useSearchFailure([{ isLoading: isFetching, error: failed?.error }]);

  // By place: users first, content second, as in `requests`.
  const [users, content] = answers;
  // Counts all that was found, not just the rows shown: 2 users and 30 pieces of content make 32.
  // At zero, `failed` decides between the notice of a failure and that of an empty result.
  const total = answers.reduce((sum, answer) => sum + answer.total, 0);
  return (
    <section
      className="search-results-main-container header-dropdown"
      aria-label={t("search.results")}
      data-testid="search-flyout"
      // The field keeps the focus.
      onMouseDown={(event) => event.preventDefault()}
    >
      <ResultsHeader
        isHidden
        total={data && !failed ? total : undefined}
        term={decodeHTML(data?.term ?? "")}
      />
      {!data && <SectionSpinner />}
      {data && total === 0 && failed && <SearchFailed onRetry={() => void refetch()} />}
      {data && total === 0 && !failed && <NoSearchResults term={decodeHTML(data.term)} />}
      {data && total > 0 && (
        <>
          <div className="search-entries-container" tabIndex={-1}>
            <FlyoutSection title={t("search.users-section")} answer={users} term={data.term} {...{ close }} />
            <FlyoutSection
              title={t("search.content-section")}
              answer={content}
              term={data.term}
              firstIndex={users?.entries.length}
              {...{ close }}
            />
          </div>
          <button
            type="button"
            className="more-search-results"
            onClick={(event) => {
              // Opens the results for the word whose hits are on display, even if a newer one has
              // been typed since.
              close();
              openSearchResults(data.term, "moreResultsItem", interactionType(event));
            }}
          >
            {t("search.more-results")}
          </button>
        </>
      )}
    </section>
  );
}

/**
 * `term` is still undecoded here, as in the flyout itself.
 */
interface FlyoutSectionProps extends SearchFlyoutProps {
  title: string;
  answer?: SearchAnswer;
  /** Place of its first hit among all. */
  firstIndex?: number;
}

/**
 * A section without hits leaves out its title too. `firstIndex` carries the count on from the
 * section before: after 3 rows of users, the first piece of content has `categoryIndex` 0 and
 * `totalIndex` 3. It builds on the rows shown, not on the total, since it tells a place on the
 * screen.
 */
function FlyoutSection({ title, answer, term, firstIndex = 0, close }: FlyoutSectionProps): ReactNode {
  if (!answer?.total) return null;
  return (
    <section>
      <SectionTitle title={title} total={answer.total} />
      <ul className="list-rows">
        {answer.entries.map((result, index) => (
          <SearchResultItem
            key={result.id}
            result={result}
            searchTerm={decodeHTML(term)}
            source="MainSearchFlyout"
            categoryIndex={index}
            totalIndex={firstIndex + index}
            sortType={answer.request.sort?.[0]?.type}
            closeFlyout={close}
          />
        ))}
      </ul>
    </section>
  );
}
