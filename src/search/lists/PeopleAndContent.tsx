/** People first, and below them everything else that was found. */
import type { ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { App } from "../../core/config/App";
import { SectionSpinner } from "../../ui-kit/spinner/LoaderSpinner";
import { ResultList } from "./ResultList";
import { SectionTitle } from "./SectionTitle";
import type { SearchList } from "./useSearchList";

/**
 * Places two independent lists below each other, both drawn by ResultList. Control passes three
 * stages: a spinner while a list is still empty and loading, one shared message if neither has
 * entries, and then a section for each list that has hits or an error. Whether onShowUsers is
 * given decides if people are cut to a few or can be read on in place.
 */
export interface PeopleAndContentProps {
  searchTerm: string;
  users: SearchList;
  content: SearchList;
  contentTitle: string;
  /** Further tabs show more of some hits. */
  hasTabs?: boolean;
  /** Leads to all people; without it they can be read on here. */
  onShowUsers?: () => void;
}

export function PeopleAndContent(props: PeopleAndContentProps): ReactNode {
  const { searchTerm, users, content, contentTitle, hasTabs, onShowUsers } = props;
  const t = useTranslate();
  // A failed list is not empty in this sense, so its section stays and offers the retry.
  const isEmpty = ({ entries, error }: SearchList) => entries.length === 0 && !error;
  // Without this wait, content that arrives first would be pushed down by the people. A list that
  // has entries does not bring the spinner back.
  if ([users, content].some((list) => isEmpty(list) && list.isLoading)) return <SectionSpinner />;
  // One message is enough where there is nothing at all.
  const isFound = users.entries.length + content.entries.length > 0;
  // An error of the people list goes first. Otherwise the content list speaks for both, with its
  // own error or the message that nothing was found.
  if (!isFound) {
    return (
      <section className="section-card">
        <ResultList list={users.error ? users : content} searchTerm={searchTerm} />
      </section>
    );
  }
  const limit = onShowUsers && (App.isMobile ? 3 : 4);
  // Measured by the total, not by the entries read: with a limit of 4, a total of 5 brings the
  // button and a total of 4 does not.
  const hasMoreUsers = limit !== undefined && users.total > limit;
  const hasCounts = hasTabs && !App.isMobile;
  // Counts the rows really shown: 2 entries under a limit of 4 give 2. Without a limit, slice
  // keeps them all.
  const shownOf = ({ entries }: SearchList, most?: number) =>
    hasCounts ? entries.slice(0, most).length : undefined;
  return (
    <>
      {!isEmpty(users) && (
        <section className="section-card search-people">
          <SectionTitle title={t("search.users-section")} total={users.total} shown={shownOf(users, limit)}>
            {hasMoreUsers && (
              <button type="button" className="light" onClick={onShowUsers}>
                {t("search.result.view-all-users-results")}
              </button>
            )}
          </SectionTitle>
          <ResultList list={users} searchTerm={searchTerm} limit={limit} />
        </section>
      )}
      {!isEmpty(content) && (
        <section className="section-card">
          <SectionTitle title={contentTitle} total={content.total} shown={shownOf(content)}>
            {!App.isMobile && !hasCounts && <small>{t("search.last-modified")}</small>}
          </SectionTitle>
          <ResultList list={content} searchTerm={searchTerm} startTotalIndexFrom={users.entries.length} />
        </section>
      )}
    </>
  );
}
