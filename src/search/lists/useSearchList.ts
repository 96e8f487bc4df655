/** A list of hits that can be read on, sorted and filtered. What it showed stays until the next answer is there. */
import { type InfiniteData, useInfiniteQuery } from "@tanstack/react-query";
import { useState } from "react";
import type { SearchRequest } from "../../core/api/records";
import { type SearchAnswer, SearchClient } from "../../core/api/SearchClient";
import { queryCache } from "../../core/state/queryCache";
import type { ListRequest } from "./searchRequests";

export type SearchSort = NonNullable<SearchRequest["sort"]>[number];
export type ChosenFilters = NonNullable<SearchRequest["filters"]>;

export interface SearchList extends Pick<SearchAnswer, "filterSuggestions" | "filterDescriptions"> {
  /** Of all pages that were read. */
  entries: SearchAnswer["entries"];
  /** Of all pages that there are. */
  total: number;
  /** Whether there was an answer. */
  isKnown: boolean;
  sort?: SearchSort;
  filters: ChosenFilters;
  /** Nothing was answered yet, or the answer belongs to another order or selection. */
  isLoading: boolean;
  /** Why there is no answer. */
  error: unknown;
  hasMore: boolean;
  more: "idle" | "pending" | "failed";
  readMore: () => void;
  sortBy: (sort: SearchSort) => void;
  filterBy: (filters: ChosenFilters) => void;
  retry: () => void;
}

export const searchClient = new SearchClient();

/** Without a term or a request nothing is asked for. */
export function useSearchList(
  term: string,
  request: ListRequest | undefined,
  { nextLimit = request?.limit, filters: firstFilters = {} as ChosenFilters } = {},
): SearchList {
  const [sort, sortBy] = useState<SearchSort>();
  const [filters, filterBy] = useState(firstFilters);
  const asked = {
    q: term,
    ...request,
    ...(sort && { sort: [sort] }),
    ...(Object.keys(filters).length > 0 && { filters }),
  } as SearchRequest;
  const query = useInfiniteQuery({
    queryKey: ["search", asked],
    enabled: Boolean(term && request),
    initialPageParam: asked,
    queryFn: ({ pageParam, signal }) => searchClient.search(pageParam, signal),
    getNextPageParam: ({ cursor, nextRequest = asked }) =>
      cursor ? { ...nextRequest, limit: nextLimit ?? nextRequest.limit } : undefined,
    select: joinPages,
  });

  const [shown, setShown] = useState({ term, answer: query.data });
  if (query.data && query.data !== shown.answer) setShown({ term, answer: query.data });
  const answer = query.data ?? (shown.term === term ? shown.answer : undefined);
  return {
    entries: [],
    total: 0,
    ...answer,
    isKnown: answer !== undefined,
    sort,
    filters,
    isLoading: query.isLoading,
    error: query.isFetchNextPageError ? null : query.error,
    hasMore: query.hasNextPage,
    more: query.isFetchingNextPage ? "pending" : query.isFetchNextPageError ? "failed" : "idle",
    readMore: () => void query.fetchNextPage({ cancelRefetch: false }),
    sortBy,
    filterBy,
    retry,
  };
}

/** The lists that failed mostly share the reason, so all of them are asked for again. */
function retry(): void {
  const hasFailed = ({ state }: { state: { status: string } }) => state.status === "error";
  void queryCache.refetchQueries({ queryKey: ["search"], type: "active", predicate: hasFailed });
}

function joinPages({ pages }: InfiniteData<SearchAnswer>) {
  const { total, filterSuggestions, filterDescriptions } = pages.at(-1) ?? {};
  const entries = pages.flatMap((page) => page.entries ?? []);
  return { entries, total: total ?? 0, filterSuggestions, filterDescriptions };
}
