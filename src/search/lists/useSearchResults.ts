/** Everything that is found for a query: one list for each tab. */
import { useEffect, useState } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import type { ConnectedAccount, SearchType } from "../../core/api/records";
import { App } from "../../core/config/App";
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import { showNotice } from "../../core/failures/userNotices";
import { isSignedInTo, useIntegrations } from "../../core/integrations/useIntegrations";
import { chosenFilters } from "../filters/filterDefinitions";
import type { SearchQuery } from "../query/SearchQuery";
import { buildSearchRequests, type TabKey } from "./searchRequests";
import { useSearchFailure } from "./useSearchFailure";
import { type SearchList, useSearchList } from "./useSearchList";

/**
 * Keeps one search list for each tab and decides which tabs are offered. The accounts are read
 * first, because the ms365 list depends on them; then each key gets its list, with a request or
 * without one. Phones and desktops share these lists and differ only in the order and labels of
 * the tabs. countOf later derives the number for a tab from the same lists.
 */
export interface SearchTab {
  key: TabKey;
  /** Absent: hits of all kinds. */
  type?: SearchType;
  /** Key of its text. */
  label: string;
}

/**
 * Without a type it matches a query that names none. TabbedSearchResults also falls back to it
 * when no offered tab fits the query.
 */
export const everything: SearchTab = { key: "topResults", label: "search.all" };

const desktopTabs: SearchTab[] = [
  everything,
  { key: "installations", type: "installation", label: "search.content-section" },
  { key: "posts", type: "post", label: "search.post" },
  { key: "files", type: "files", label: "search.files" },
  { key: "users", type: "user", label: "search.user" },
  { key: "apps", type: "launchpadApp", label: "about.apps" },
  { key: "ms365", type: "ms365", label: "ms365.title" },
];

/**
 * Keys and types must match those of the desktop, since both look up the same lists. Here users
 * stand before files.
 */
const phoneTabs: SearchTab[] = [
  { key: "topResults", label: "searchResult.tabs.all" },
  { key: "installations", type: "installation", label: "search.content-section" },
  { key: "posts", type: "post", label: "search.post" },
  { key: "users", type: "user", label: "search.user" },
  { key: "files", type: "files", label: "searchResult.tabs.files" },
  { key: "apps", type: "launchpadApp", label: "searchResult.tabs.apps" },
  { key: "ms365", type: "ms365", label: "ms365.title" },
];

export interface SearchResults {
  tabs: SearchTab[];
  lists: Record<TabKey, SearchList>;
  accounts: ConnectedAccount[];
}

/** The filters of a query apply to hits of its type only. */
export function useSearchResults(searchTerm: string, query?: SearchQuery): SearchResults {
  // Built at the first render only, so a flag that changes later has no effect until the component
  // is mounted anew.
  const [requests] = useState(buildSearchRequests);
  const accounts = useAccounts();
  // This calls hooks, so it must run for the same keys in the same order at each render. That is
  // why an unreachable list is still called, with an undefined request that keeps it from asking.
  const useTabList = (key: TabKey, isReachable = true) => {
    const request = isReachable ? requests[key] : undefined;
    // For the type "post" only the posts list matches. Without a type no list gets filters.
    const isFiltered = query?.type && query.type === request?.types[0];
    return useSearchList(searchTerm, request, { filters: isFiltered ? chosenFilters(query) : undefined });
  };
  // What is seen first is asked for first.
  const lists = {
    topResults: useTabList("topResults"),
    users: useTabList("users"),
    installations: useTabList("installations"),
    posts: useTabList("posts"),
    files: useTabList("files"),
    apps: useTabList("apps"),
    ms365: useTabList("ms365", isSignedInTo(accounts, "ms365")),
  };
  // If several lists failed, the first error in the order above is the one that is told.
  useSearchFailure(Object.values(lists));

  // Users and apps have a request in any case, so a public app has to exclude them here. Files are
  // missing when their flag left them without a request.
  const isAvailable = ({ key }: SearchTab) => {
    if (key === "ms365") return isMs365SearchAvailable(accounts);
    if (key === "users" || key === "apps") return !App.isPublic;
    return Boolean(requests[key]);
  };
  const tabs = App.isMobile ? phoneTabs : desktopTabs;
  return { tabs: tabs.filter(isAvailable), lists, accounts };
}

/** Nothing while nobody knows. */
export function countOf({ key }: SearchTab, lists: SearchResults["lists"]): number | undefined {
  // The request for top results does not ask for people, so both totals can be added: 3 people and
  // 20 other hits make 23.
  const counted = key === "topResults" ? [lists.users, lists.topResults] : [lists[key]];
  // A single list without an answer makes the whole sum unknown, as a partial sum would look
  // final.
  if (!counted.every(({ isKnown }) => isKnown)) return undefined;
  return counted.reduce((sum, { total }) => sum + total, 0);
}

function useAccounts(): ConnectedAccount[] {
  const t = useTranslate();
  // Until there is data the accounts are an empty list, which also keeps the ms365 tab away.
  const { data = [], isError } = useIntegrations(
    !App.isPublic && FlagMgr.has(FeatureFlag.INTEGRATION_SETTINGS_EX),
  );
  const text = t("searchResult.integrations.failure");
  // As an effect, the notice appears when the error arrives and is not repeated by every render.
  useEffect(() => {
    if (isError) void showNotice(text, { type: "error" });
  }, [isError, text]);
  return data;
}

/**
 * One and the same account must have both the target and the feature.
 */
const isMs365SearchAvailable = (accounts: ConnectedAccount[]): boolean =>
  accounts.some(({ target, features }) => target === "ms365" && features.includes("search"));
