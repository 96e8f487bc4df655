/** Connects a paged query with the feed that shows it, and lets the page be refreshed from outside. */
import { use, useImperativeHandle, useRef } from "react";
import type { ResultPage } from "../../../core/api/records";
import { defaultOnError } from "../../../ui-kit/errors/defaultOnError";
import type { FeedEntry } from "../../../content/posts/feed/FeedEntry";
import { PageContext } from "../../../navigation/page-host/PageContext";

/** Scrolling on without a connection tries again and again, which need not be told each time. */
const noticePause = 10_000;

interface Outcome {
  error: unknown;
  hasNextPage?: boolean;
}

export interface FeedQuery {
  data?: ResultPage<FeedEntry>[];
  isLoading: boolean;
  canFetchMore: boolean;
  refetch: () => Promise<Outcome>;
  fetchMore: () => Promise<Outcome>;
}

export interface FeedState {
  isLoading: boolean;
  pages?: ResultPage<FeedEntry>[];
  hasMore: boolean;
  /** Loads everything anew. */
  onRefresh: () => Promise<void>;
  /** Answers whether yet more remains. */
  onLoadMore: () => Promise<boolean>;
}

/** `refreshPlace` loads the channel or menu item that the feed belongs to. */
export function useFeedQuery(query: FeedQuery, refreshPlace: () => Promise<unknown>): FeedState {
  const { refreshRef } = use(PageContext);
  const { data: pages, isLoading, canFetchMore: hasMore, refetch, fetchMore } = query;
  const toldAt = useRef(0);
  useImperativeHandle(refreshRef, () => ({ refresh: refetch }), [refetch]);
  return {
    pages,
    isLoading,
    hasMore,
    onRefresh: async () => {
      await refreshPlace();
      const { error } = await refetch();
      // Without pages the feed itself says so.
      if (error && pages) defaultOnError(error);
    },
    onLoadMore: async () => {
      const { error, hasNextPage = false } = await fetchMore();
      if (error && Date.now() - toldAt.current > noticePause) {
        toldAt.current = Date.now();
        defaultOnError(error);
      }
      return hasNextPage;
    },
  };
}
