/** What the cached queries of all subjects have in common. */
import {
  infiniteQueryOptions,
  type QueryKey,
  queryOptions,
  useInfiniteQuery,
  useQuery,
} from "@tanstack/react-query";
import { useMemo } from "react";
import { type HypermediaLink, HypermediaLinkStore } from "../api/HypermediaLinkStore";
import type { ResultPage } from "../api/records";
import { PerformanceTracker } from "../reporting/PerformanceTracker";
import { sizeof } from "../sizeof";
import { queryCache } from "./queryCache";
import { startOfRead } from "./RecordWrites";
import { type RootState, store, useStore } from "./store";

/** Measures a request that succeeds. Answers that name no plugin are news. */
export async function timed<Answer extends object>(name: string, request: Promise<Answer>): Promise<Answer> {
  const measurement = PerformanceTracker.start(name);
  const answer = await request;
  PerformanceTracker.finish(measurement, () => {
    const pluginId = "pluginID" in answer ? answer.pluginID : "news";
    return { pluginId, size: sizeof(answer) };
  });
  return answer;
}

/** For what others change without a sign. What memory holds shows until the answer comes. */
export const askedAtEachOpening = { refetchOnMount: "always" } as const;

export interface PagedQuery<Item> {
  key: QueryKey;
  timing: string;
  /** In ms. "opening": others change the list without a sign, so each view that opens asks anew. */
  lasts: number | "opening";
  firstPage: (signal: AbortSignal) => Promise<ResultPage<Item>>;
  /** Default: what the "next" link of the last page brings. */
  nextPage?: (offset: number, signal: AbortSignal) => Promise<ResultPage<Item>>;
  /** Called with each page that arrives, before the query shows it, and with when it was asked for. */
  onPage: (page: ResultPage<Item>, start: number, isFirst: boolean) => void;
  enabled?: boolean;
}

interface NextPage {
  link: HypermediaLink;
  offset: number;
}

const pagesQuery = <Item>({ key, timing, lasts, firstPage, nextPage, onPage }: PagedQuery<Item>) =>
  infiniteQueryOptions({
    queryKey: key,
    ...(lasts === "opening" ? askedAtEachOpening : { staleTime: lasts }),
    initialPageParam: null as NextPage | null,
    queryFn: async ({ pageParam: next, signal }) => {
      const start = startOfRead();
      const request = next
        ? (nextPage?.(next.offset, signal) ?? next.link.performPromise<ResultPage<Item>>())
        : timed(timing, firstPage(signal));
      const askedAt = Date.now();
      const page = await request;
      onPage(page, start, !next);
      return { ...page, askedAt };
    },
    getNextPageParam: (last, pages) => {
      const link = HypermediaLinkStore.getAction(last, "next");
      return link && { link, offset: flattenPages(pages)?.length ?? 0 };
    },
  });

/** Asks for the first page of a list that is going to be shown. Never rejects: `usePages` tells of a failure. */
export const prefetchPages = <Item>(options: PagedQuery<Item>): Promise<void> =>
  queryCache.prefetchInfiniteQuery(pagesQuery(options));

/** A list whose following pages come from the "next" link of the last one. */
export function usePages<Item>(options: PagedQuery<Item>) {
  const query = useInfiniteQuery({ ...pagesQuery(options), enabled: options.enabled ?? true });
  return {
    data: query.data?.pages,
    isLoading: query.isLoading,
    isError: query.isError,
    error: query.error,
    refetch: query.refetch,
    /** When the list was asked for that is shown. */
    askedAt: query.data?.pages[0]?.askedAt,
    canFetchMore: query.hasNextPage,
    /** Does nothing while a page is on its way. */
    fetchMore: () => query.fetchNextPage({ cancelRefetch: false }),
  };
}

export interface PositionedQuery<Item> {
  key: QueryKey;
  limit: number;
  load: (page: { limit: number; offset: number }, signal: AbortSignal) => Promise<ResultPage<Item>>;
  /** How long the list is kept for somebody who comes back, in ms. Default: as long as one reads. */
  gcTime?: number;
}

export interface PositionedList<Item> {
  /** Of all loaded pages; undefined until the first one is there. */
  entries?: Item[];
  hasMore: boolean;
  isLoading: boolean;
  /** The first page, or a further one, could not be loaded. */
  error: unknown;
  /** Also for another try. */
  loadMore: () => unknown;
  refetch: () => Promise<unknown>;
}

/** A list whose following pages are asked for by their position. Each view that opens asks for it anew. */
export function useListByPosition<Item>(options: PositionedQuery<Item>): PositionedList<Item> {
  const { key, limit, load, gcTime } = options;
  const query = useInfiniteQuery({
    queryKey: key,
    gcTime,
    initialPageParam: 0,
    queryFn: async ({ pageParam: offset, signal }) => {
      const page = await load({ limit, offset }, signal);
      if (!Array.isArray(page.data)) throw new TypeError("The answer holds no list");
      return page;
    },
    getNextPageParam: ({ total = 0, data = [] }, pages) => {
      const offset = flattenPages(pages)?.length ?? 0;
      return data.length > 0 && total > offset ? offset : undefined;
    },
  });
  const { data, refetch, fetchNextPage } = query;
  return {
    entries: useMemo(() => flattenPages(data?.pages), [data]),
    hasMore: query.hasNextPage,
    isLoading: query.isFetching,
    error: query.error,
    loadMore: () => (data ? fetchNextPage({ cancelRefetch: false }) : refetch()),
    refetch,
  };
}

/** All loaded pages as one list. */
export function flattenPages<Item>(pages?: ResultPage<Item>[]): Item[] | undefined {
  return pages?.flatMap((page) => page.data ?? []);
}

export interface HeldRecord<Item> {
  isLoading: boolean;
  /** The record could not be loaded, and there is none from before. */
  isError: boolean;
  error: unknown;
  result?: Item;
  /** Loads the record anew. Never rejects. */
  refresh: () => Promise<void>;
}

export interface HeldRecordOptions<Item> {
  /** Without an id nothing is loaded. */
  id?: string;
  key: string;
  select: (state: RootState) => Item | undefined;
  /** In ms: then whoever opens a view of the record asks anew. By default it stays as it is. */
  lasts?: number;
  /** Puts the record into the store. */
  load: (id: string, signal: AbortSignal) => Promise<Item>;
}

const heldRecordQuery = <Item extends object>({ id, key, lasts, load }: HeldRecordOptions<Item>) =>
  queryOptions({
    queryKey: [key, id],
    staleTime: lasts,
    queryFn: ({ signal }) => timed("fetch_store_item", load(id ?? "", signal)),
  });

export const fetchHeldRecord = <Item extends object>(options: HeldRecordOptions<Item>): Promise<Item> =>
  queryCache.fetchQuery({ ...heldRecordQuery(options), staleTime: 0 });

/** Asks for a record that is going to be shown, unless it is there and still counts. Never rejects. */
export async function prefetchHeldRecord<Item extends object>(
  options: HeldRecordOptions<Item>,
): Promise<void> {
  if (options.id && (options.lasts || !options.select(store.getState()))) {
    await queryCache.prefetchQuery(heldRecordQuery(options));
  }
}

/** A record of the store that is loaded when it is not there yet, or no longer counts. */
export function useHeldRecord<Item extends object>(options: HeldRecordOptions<Item>): HeldRecord<Item> {
  const { id, lasts, select } = options;
  const result = useStore(select);
  const { isFetching, isError, error, refetch } = useQuery({
    ...heldRecordQuery(options),
    enabled: Boolean(id) && (lasts !== undefined || !result),
  });
  return {
    result,
    isLoading: !result && isFetching,
    isError: !result && isError,
    error,
    refresh: async () => {
      if (id) await refetch();
    },
  };
}
