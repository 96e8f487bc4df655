/** A feed that needs nothing around it: widgets and the classic pages give it a first page of entries. */
import {
  type ReactNode,
  type Ref,
  useImperativeHandle,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from "react";
import { HypermediaLinkStore } from "../../../core/api/HypermediaLinkStore";
import type { ResultPage } from "../../../core/api/records";
import { storePosts } from "../../../core/posts/postRecords";
import { defaultOnError } from "../../../ui-kit/errors/defaultOnError";
import { AppProviders } from "../../../ui-kit/page/AppProviders";
import { FeedOptionsContext, type FeedOptions, feedOptionsDefaults } from "./FeedOptionsContext";
import { type FeedEntry, isNewsChannel, isPost } from "./FeedEntry";
import { FeedItemList } from "./FeedItemList";

type FeedPage = Pick<ResultPage<FeedEntry>, "data" | "total" | "links">;

/** What a `ref` gives. */
export interface NewsFeedListHandle {
  /** Takes a new first page; links and total that it lacks stay as they are. */
  refresh(page: FeedPage): void;
  hasMore(): boolean;
  /** Answers whether yet more remains. */
  loadMore(): Promise<boolean>;
  isLoaded(position: { index: number }): boolean;
}

/** Takes the fields of a page one by one, as the page's own `ref` is something else. */
export interface NewsFeedListProps extends FeedPage {
  /** What the reader scrolls. */
  scrollEl?: HTMLElement | Window | null;
  options?: Partial<FeedOptions>;
  ref?: Ref<NewsFeedListHandle>;
}

export function NewsFeedList({ data, total, links, scrollEl, options, ref }: NewsFeedListProps): ReactNode {
  const [page, setPage] = useState({ data: data ?? [], total, links });
  // Calls that follow each other in one turn see each other's pages.
  const current = useRef(page);
  const change = (changes: Partial<typeof page>) => {
    current.current = { ...current.current, ...changes };
    setPage(current.current);
  };

  const hasMore = () => HypermediaLinkStore.hasAction(current.current, "next");
  const handle: NewsFeedListHandle = {
    refresh(first) {
      storeEntries(first.data);
      change({ ...first, data: first.data ?? [] });
    },
    hasMore,
    async loadMore() {
      if (!hasMore()) return false;
      const shown = current.current;
      try {
        const next = await HypermediaLinkStore.performActionPromise<FeedPage>(shown, "next");
        storeEntries(next.data);
        // After a refresh it no longer follows what is shown.
        if (shown === current.current) {
          change({ data: [...shown.data, ...(next.data ?? [])], links: next.links ?? {} });
        }
        return hasMore();
      } catch (error) {
        defaultOnError(error);
        throw error;
      }
    },
    isLoaded: ({ index }) => index in current.current.data,
  };
  useImperativeHandle(ref, () => handle);
  useLayoutEffect(() => storeEntries(current.current.data), []);

  const feedOptions = useMemo(() => ({ ...feedOptionsDefaults, ...options }), [options]);
  return (
    <AppProviders>
      <FeedOptionsContext value={feedOptions}>
        <div className="news-feed scroller">
          <FeedItemList
            data={page.data}
            total={page.total ?? 0}
            loadMore={() => handle.loadMore()}
            hasMore={HypermediaLinkStore.hasAction(page, "next")}
            scrollEl={scrollEl instanceof HTMLElement ? scrollEl : null}
          />
        </div>
      </FeedOptionsContext>
    </AppProviders>
  );
}

/** Every view of a post reads it from the store. */
function storeEntries(entries: FeedEntry[] = []): void {
  storePosts(
    entries.flatMap((entry) => {
      if (isPost(entry)) return entry;
      return (isNewsChannel(entry) && entry.articles?.data) || [];
    }),
  );
}
