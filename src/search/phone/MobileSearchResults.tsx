/** What the phone's search has found for the field above it. */
import { type ReactNode, useEffect, useRef } from "react";
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import {
  selectActiveTab,
  selectSearchQuery,
  setActiveTab,
  setSearchQuery,
} from "../../core/state/mobileSearchSlice";
import { store, useStore } from "../../core/state/store";
import { decodeHTML } from "../../ui-kit/html/sanitize";
import { SearchInvitation } from "../blank/SearchInvitation";
import { ResultsHeader } from "../lists/ResultsHeader";
import { countOf, everything, useSearchResults } from "../lists/useSearchResults";
import { SimpleSearchResults } from "../page/SimpleSearchResults";
import { TabBar } from "../tabs/TabBar";
import { TabContent } from "../tabs/TabContent";

export function MobileSearchResults(): ReactNode {
  // The stored term may hold HTML entities, so it is decoded once here for both kinds of results.
  const searchTerm = decodeHTML(useStore(selectSearchQuery));
  // The empty dependency list makes this cleanup run on unmount. Without it the old term would
  // still be in the store when the search is opened again.
  useEffect(() => () => void store.dispatch(setSearchQuery("")), []);
  if (!searchTerm) return <SearchInvitation />;
  const hasTabs = FlagMgr.has(FeatureFlag.MOBILE_SEARCH_TABS_VIEW);
  return hasTabs ? (
    <TabbedMobileSearchResults {...{ searchTerm }} />
  ) : (
    <SimpleSearchResults {...{ searchTerm }} />
  );
}

/**
 * A component of its own, so that its hooks run only when there is a term and the flag is on.
 */
function TabbedMobileSearchResults({ searchTerm }: { searchTerm: string }): ReactNode {
  const results = useSearchResults(searchTerm);
  const { tabs, lists } = results;
  const activeKey = useStore(selectActiveTab);
  // The stored key may name a tab that this search does not offer. The view then falls back to
  // everything, while the key in the store stays as it is.
  const active = tabs.find(({ key }) => key === activeKey) ?? everything;
  const top = useRef<HTMLDivElement>(null);
  const showTab = (key: string) => {
    store.dispatch(setActiveTab(key));
    // Both tabs share one scrolling ancestor, so the new list would otherwise open at the offset
    // of the old one.
    top.current?.closest(".scrolling")?.scrollTo(0, 0);
  };
  const hasUsersTab = tabs.some(({ key }) => key === "users");
  return (
    <div ref={top}>
      <ResultsHeader isHidden total={countOf(active, lists)} term={searchTerm} />
      <TabBar
        {...{ tabs, active }}
        countOf={(tab) => countOf(tab, lists)}
        onSelect={({ key }) => showTab(key)}
      />
      <TabContent
        tab={active}
        {...{ searchTerm, results }}
        onShowUsers={hasUsersTab ? () => showTab("users") : undefined}
      />
    </div>
  );
}
