/** In which order the hits of one kind stand. */
import type { ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import type { SearchType } from "../../core/api/records";
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import type { SearchList, SearchSort } from "../lists/useSearchList";
import { trackSearch } from "../../core/reporting/trackSearch";

/**
 * Offers the orders that fit the type of hits and passes the chosen one to the list, which asks
 * again with it. The choice is kept in the list and not here, so it outlasts this component when
 * the tab changes. Each choice is also tracked with the search term.
 */
interface SortOption extends SearchSort {
  label: string;
}

const relevance: SortOption = { type: "relevance", label: "searchResult.sorting.most-relevant" };
const recent: SortOption = { type: "recent", label: "searchResult.sorting.most-recent" };
/**
 * The only option with a direction; asc travels with the type into the request.
 */
const alphabetical: SortOption = {
  type: "alphabetical",
  asc: true,
  label: "searchResult.sorting.alphabetically",
};

/** The first one is the order in which hits come by themselves. */
const SORT_OPTIONS: Partial<Record<SearchType, SortOption[]>> = {
  installation: [relevance, recent],
  post: [relevance, recent],
  user: [relevance, alphabetical],
  launchpadApp: [relevance, alphabetical],
};

export interface SortingDropdownProps {
  type: SearchType;
  list: SearchList;
  searchTerm: string;
}

export function SortingDropdown({ type, list, searchTerm }: SortingDropdownProps): ReactNode {
  const t = useTranslate();
  // Types without an entry, such as files and ms365, get no options and therefore no dropdown.
  const options = SORT_OPTIONS[type] ?? [];
  // A single hit has no order to choose, so it takes at least two.
  const isOffered = FlagMgr.has(FeatureFlag.SEARCH_RESULTS_SORTING) && list.entries.length > 1;
  if (!isOffered || options.length === 0) return null;

  const choose = (name: string) => {
    const option = options.find((candidate) => candidate.type === name);
    if (!option) return;
    // The label is only for display and must not get into the request: the alphabetical option
    // becomes type "alphabetical" with asc true.
    const { label: _label, ...sort } = option;
    list.sortBy(sort);
    trackSearch("SEARCH_SORTING_APPLIED", searchTerm, {
      source: "MainSearchResultsPage",
      sortType: sort.type,
      searchTabType: type,
    });
  };
  // Before the first choice list.sort is undefined and the browser shows the first option, so that
  // one has to be the default order.
  return (
    <label>
      {t("searchResult.sorting.label")}:
      <select value={list.sort?.type} onChange={({ target }) => choose(target.value)}>
        {options.map((option) => (
          <option key={option.type} value={option.type}>
            {t(option.label)}
          </option>
        ))}
      </select>
    </label>
  );
}
