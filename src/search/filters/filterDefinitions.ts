/** By what hits can be narrowed down, for each kind of content. */
import type { SearchDiscovery, SearchType } from "../../core/api/records";
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import type { ChosenFilters } from "../lists/useSearchList";
import type { SearchQuery } from "../query/SearchQuery";

export type FilterKey = keyof ChosenFilters;

const [hashtag, updatedAt] = ["searchResult.filtering.hashtag", "searchResult.filtering.date"];

/** The labels' keys. */
export const FILTER_DEFINITIONS: Partial<Record<SearchType, Partial<Record<FilterKey, string>>>> = {
  post: {
    author: "searchResult.filtering.author",
    hashtag,
    newsChannel: "searchResult.filtering.channel",
    updatedAt,
  },
  installation: { hashtag, updatedAt },
};

/** What the tenant allows and the search service can do. */
export function filtersOf(type: SearchType | undefined, discovery: SearchDiscovery | undefined): FilterKey[] {
  const definitions = type && FILTER_DEFINITIONS[type];
  if (!definitions || !allowsFilters(type)) return [];
  const offered = discovery?.types?.find(({ id }) => id === type)?.filters ?? [];
  return (offered as FilterKey[]).filter((key) => Object.hasOwn(definitions, key));
}

function allowsFilters(type: SearchType): boolean {
  const needed = type === "installation" ? [FeatureFlag.SEARCH_RESULTS_DATE_FILTERING] : [];
  return [FeatureFlag.SEARCH_RESULTS_FILTERING, ...needed].every((flag) => FlagMgr.has(flag));
}

/** What an address asks for, as far as it can be undone on the page. */
export function chosenFilters({ type, filters }: SearchQuery): ChosenFilters {
  const definitions = type && allowsFilters(type) ? FILTER_DEFINITIONS[type] : undefined;
  const known = Object.entries(filters).filter(
    ([key, value]) =>
      definitions && Object.hasOwn(definitions, key) && Array.isArray(value) === (key !== "updatedAt"),
  );
  return Object.fromEntries(known);
}
