/** What was found, where the tenant has no tabs. */
import { type ReactNode, useState } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { App } from "../../core/config/App";
import { PeopleAndContent } from "../lists/PeopleAndContent";
import { ResultsHeader } from "../lists/ResultsHeader";
import { simpleRequests } from "../lists/searchRequests";
import { useSearchFailure } from "../lists/useSearchFailure";
import { useSearchList } from "../lists/useSearchList";

/**
 * Reads people and content as two lists, tells their failures once and gives both to
 * PeopleAndContent. As no onShowUsers is passed, people are not cut and can be read on in place.
 */
export function SimpleSearchResults({ searchTerm }: { searchTerm: string }): ReactNode {
  const t = useTranslate();
  const [requests] = useState(simpleRequests);
  // Later pages are one shorter than the first: on large screens 11 people come first, then 10 at
  // a time; content goes from 31 to 30.
  const users = useSearchList(searchTerm, requests.users, { nextLimit: requests.users.limit - 1 });
  const content = useSearchList(searchTerm, requests.content, { nextLimit: requests.content.limit - 1 });
  useSearchFailure([users, content]);
  return (
    <>
      <ResultsHeader
        isHidden={App.isMobile}
        total={users.isKnown && content.isKnown ? users.total + content.total : undefined}
        term={searchTerm}
      />
      <PeopleAndContent {...{ searchTerm, users, content }} contentTitle={t("search.content-section")} />
    </>
  );
}
