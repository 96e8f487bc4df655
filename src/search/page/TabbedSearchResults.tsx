/** What was found, one tab for each kind, each with its own order and filters. */
import { type ReactNode, useState } from "react";
import { ResultsHeader } from "../lists/ResultsHeader";
import type { ChosenFilters } from "../lists/useSearchList";
import { countOf, everything, type SearchTab, useSearchResults } from "../lists/useSearchResults";
import type { SearchQuery } from "../query/SearchQuery";
import { countChoices } from "../filters/changeFilters";
import { TabBar } from "../tabs/TabBar";
import { TabContent } from "../tabs/TabContent";
import { trackSearch } from "../../core/reporting/trackSearch";
import { ListToolbar } from "./ListToolbar";

/**
 * Joins the tabs, their lists and the query that the address reflects. The query picks the active
 * tab, and the tab's key picks the list. A change of tab or filters passes through one function
 * that updates the state and tells the owner, so both hold the same query.
 */
export interface TabbedSearchResultsProps {
  /** What the page begins with. */
  searchState: SearchQuery;
  /** Another tab or other filters are shown. */
  onChange: (query: SearchQuery) => void;
}

export function TabbedSearchResults({ searchState, onChange }: TabbedSearchResultsProps): ReactNode {
  const { searchTerm } = searchState;
  const [query, setQuery] = useState(searchState);
  // The lists take only their first filters from searchState; later ones reach them through
  // filterBy.
  const results = useSearchResults(searchTerm, searchState);
  // A type whose tab is not offered, perhaps from a shared address, ends at the tab for
  // everything.
  const active = results.tabs.find(({ type }) => type === query.type) ?? everything;
  const list = results.lists[active.key];

  const change = (next: SearchQuery) => {
    setQuery(next);
    onChange(next);
  };
  const showTab = ({ key, type }: SearchTab) => {
    const next = query.replaceType(type);
    // Each list keeps its own filters while other tabs are open. They are copied into the query,
    // so the address fits the hits shown.
    if (next !== query) change(next.replaceFilters(type, results.lists[key].filters));
  };
  const filter = (filters: ChosenFilters) => {
    const choices = countChoices(filters);
    // List and query hold the filters separately: this makes the list ask again, the next line
    // updates the address.
    list.filterBy(filters);
    change(query.replaceFilters(query.type, filters));
    // Filters without any choice are applied but not tracked.
    if (Object.keys(choices).length === 0) return;
    trackSearch("SEARCH_FILTER_APPLIED", searchTerm, {
      source: "MainSearchResultsPage",
      filters: JSON.stringify(choices),
    });
  };
  // Where the users tab is not offered, no callback is passed on that would lead to it.
  const users = results.tabs.find(({ key }) => key === "users");
  return (
    <>
      <ResultsHeader total={countOf(everything, results.lists)} term={searchTerm} />
      <TabBar
        tabs={results.tabs}
        active={active}
        countOf={(tab) => countOf(tab, results.lists)}
        onSelect={showTab}
      />
      <ListToolbar key={active.key} tab={active} {...{ list, searchTerm }} onFilter={filter} />
      <TabContent tab={active} {...{ searchTerm, results }} onShowUsers={users && (() => showTab(users))} />
    </>
  );
}
