/** Connects a paged query with the feed that shows it, and lets the page be refreshed from outside. */
import { use, useImperativeHandle, useRef } from "react";
import type { ResultPage, UnreadMarker } from "../../../core/api/records";
import { defaultOnError } from "../../../ui-kit/errors/defaultOnError";
import type { FeedEntry } from "../../../content/posts/feed/FeedEntry";
import { PageContext } from "../../../navigation/page-host/PageContext";
import { useUnreadPosts } from "./useUnreadPosts";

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
  /** When the posts were asked for that are shown. */
  askedAt?: number;
  refetch: (options?: { cancelRefetch: boolean }) => Promise<Outcome>;
  fetchMore: () => Promise<Outcome>;
}

export interface FeedState {
  isLoading: boolean;
  pages?: ResultPage<FeedEntry>[];
  hasMore: boolean;
  /** Takes what stands above the first post. */
  beginningRef: (element: HTMLElement | null) => void;
  /** Loads everything anew. */
  onRefresh: () => Promise<void>;
  /** Answers whether yet more remains. */
  onLoadMore: () => Promise<boolean>;
}

/** The channel or menu item that a feed belongs to. */
interface FeedPlace {
  unreadMarker?: UnreadMarker;
  /** Loads it anew. */
  refresh: () => Promise<unknown>;
}

export function useFeedQuery(query: FeedQuery, { unreadMarker, refresh }: FeedPlace): FeedState {
  const { refreshRef } = use(PageContext);
  const { data: pages, isLoading, canFetchMore: hasMore, refetch, fetchMore } = query;
  const toldAt = useRef(0);
  const { beginningRef, callAgain } = useUnreadPosts(query, unreadMarker);
  useImperativeHandle(refreshRef, () => ({ refresh: () => refetch(), callAgain }), [refetch, callAgain]);
  return {
    pages,
    isLoading,
    hasMore,
    beginningRef,
    onRefresh: async () => {
      await refresh();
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
