/** The cards of a feed, which asks for its next page when the reader comes near the end. */
import type { ReactNode } from "react";
import type { ResultPage } from "../../core/api/records";
import type { FeedEntry } from "./FeedEntry";

export interface FeedItemListProps {
  data: FeedEntry[];
  /** Of the whole feed, not only of what is loaded. */
  total: number;
  links?: ResultPage["links"];
  /** What the reader scrolls; none for the window. */
  scrollEl?: HTMLElement | null;
  /** Answers whether yet more remains. Failures are the caller's to tell. */
  loadMore: () => Promise<unknown>;
  hasMore: boolean;
}

export function FeedItemList(_props: FeedItemListProps): ReactNode {
  return <div className="news-feed-list" role="feed" aria-label="" />;
}
