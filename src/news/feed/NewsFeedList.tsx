/** A feed that needs nothing around it: widgets and the classic pages give it a first page of entries. */
import type { ReactNode, Ref } from "react";
import type { ResultPage } from "../../core/api/records";
import type { FeedOptions } from "../post-link/FeedOptionsContext";
import type { FeedEntry } from "./FeedEntry";

/** What a `ref` gives. */
export interface NewsFeedListHandle {
  /** Takes a new first page; what it lacks stays as it is. */
  refresh(page: ResultPage<FeedEntry>): void;
  hasMore(): boolean;
  /** Answers whether yet more remains. */
  loadMore(): Promise<boolean>;
  isLoaded(position: { index: number }): boolean;
}

export interface NewsFeedListProps extends ResultPage<FeedEntry> {
  /** What the reader scrolls. */
  scrollEl?: HTMLElement | Window | null;
  options?: Partial<FeedOptions>;
  ref?: Ref<NewsFeedListHandle>;
}

export function NewsFeedList(_props: NewsFeedListProps): ReactNode {
  return <div className="news-feed scroller" />;
}
