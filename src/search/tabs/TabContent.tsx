/** What stands below the tabs. */
import type { ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { isSignedInTo } from "../../core/integrations/useIntegrations";
import { PeopleAndContent } from "../lists/PeopleAndContent";
import { ResultList } from "../lists/ResultList";
import type { SearchResults, SearchTab } from "../lists/useSearchResults";
import { IntegrationLoginPrompt } from "./IntegrationLoginPrompt";

export interface TabContentProps {
  searchTerm: string;
  tab: SearchTab;
  results: SearchResults;
  /** Absent where people have no tab. */
  onShowUsers?: () => void;
}

export function TabContent({ searchTerm, tab, results, onShowUsers }: TabContentProps): ReactNode {
  const t = useTranslate();
  const { lists, accounts } = results;
  const list = lists[tab.key];
  // The top results join two lists: people come from lists.users, content from the list of this
  // tab. This branch returns early, so the sign-in check below does not concern it.
  if (tab.key === "topResults") {
    return (
      <PeopleAndContent
        {...{ searchTerm, onShowUsers }}
        hasTabs
        users={lists.users}
        content={list}
        contentTitle={t("search.top-results")}
      />
    );
  }
  const authenticated = isSignedInTo(accounts, "ms365");
  // Loading and failure count as found, so that ResultList can show them. A signed-in user with 0
  // entries gets the prompt only once loading has ended without an error; whoever is not signed in
  // gets it in any case.
  const hasFound = list.entries.length > 0 || list.isLoading || Boolean(list.error);
  return (
    <section className="section-card">
      {tab.key === "ms365" && !(authenticated && hasFound) ? (
        <IntegrationLoginPrompt {...{ searchTerm, authenticated }} />
      ) : (
        <ResultList {...{ list, searchTerm }} />
      )}
    </section>
  );
}
