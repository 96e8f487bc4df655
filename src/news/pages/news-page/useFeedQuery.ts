/** Connects a paged query with the feed that shows it, and lets the page be refreshed from outside. */
import { use, useEffect, useEffectEvent, useImperativeHandle, useReducer, useRef, useState } from "react";
import type { ResultPage, UnreadMarker } from "../../../core/api/records";
import { navigationMgr } from "../../../core/page/navigationMgr";
import { UnreadMgr } from "../../../core/state/UnreadMgr";
import { scrollToPageTop } from "../../../ui-kit/dom/scrolling";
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
  /** When the posts were asked for that are shown. */
  askedAt?: number;
  refetch: (options?: { cancelRefetch: boolean }) => Promise<Outcome>;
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

/** The channel or menu item that a feed belongs to. */
interface FeedPlace {
  unreadMarker?: UnreadMarker;
  /** Loads it anew. */
  refresh: () => Promise<unknown>;
}

/** Phones put the home page below the post that a link has opened the app with: nobody has seen it yet. */
function useIsShown(): boolean {
  const { isOverlay } = use(PageContext);
  const isCovered = () => Boolean(navigationMgr()?.getAllOverlays().length);
  const [isShown, setShown] = useState(() => isOverlay || !isCovered());
  useEffect(() => {
    if (isShown) return undefined;
    const navigation = navigationMgr();
    const look = () => setShown(!isCovered());
    navigation?.on("onOverlayClosed", look);
    return () => void navigation?.off("onOverlayClosed", look);
  }, [isShown]);
  return isShown;
}

export function useFeedQuery(query: FeedQuery, { unreadMarker, refresh }: FeedPlace): FeedState {
  const { refreshRef } = use(PageContext);
  const { data: pages, isLoading, canFetchMore: hasMore, askedAt, refetch, fetchMore } = query;
  const toldAt = useRef(0);
  const [timesCalled, callAgain] = useReducer((times: number) => times + 1, 0);
  useImperativeHandle(refreshRef, () => ({ refresh: () => refetch(), callAgain }), [refetch]);

  const takeAsRead = useEffectEvent(() => {
    if (!unreadMarker || askedAt === undefined || UnreadMgr.markShown(unreadMarker, askedAt)) return;
    const isPressed = timesCalled > 0;
    void refetch({ cancelRefetch: false }).then(({ error }) => isPressed && error && defaultOnError(error));
    // The new ones come first.
    if (isPressed) scrollToPageTop();
  });
  const isShown = useIsShown();
  useEffect(() => {
    if (isShown) takeAsRead();
  }, [askedAt, timesCalled, isShown]);
  return {
    pages,
    isLoading,
    hasMore,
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
