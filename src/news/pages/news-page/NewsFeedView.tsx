/** The body of news pages and channel archives: their feed, or why there is none. */
import { FeedTypeSwitch } from "../../feed-type/FeedTypeSwitch";
import { type ReactNode, useState } from "react";
import { App } from "../../../core/config/App";
import { flattenPages } from "../../../core/state/recordQueries";
import { ErrorBlankSlate } from "../../../ui-kit/blank-slate/ErrorBlankSlate";
import { PluginPageFrame } from "../../../navigation/frame/PluginPageFrame";
import { FeedItemList } from "../../../content/posts/feed/FeedItemList";
import { hasPosts } from "../../../content/posts/feed/FeedEntry";
import { NewsSkeleton } from "./NewsSkeleton";
import { FeedOptionsContext, feedOptionsDefaults } from "../../../content/posts/feed/FeedOptionsContext";
import { EmptyFeed } from "./EmptyFeed";
import type { FeedState } from "./useFeedQuery";

/**
 * Chooses from a FeedState what the body of a page shows. Loading brings the skeleton, missing
 * pages bring the error with a way to reload, and pages without posts bring EmptyFeed. The list is
 * drawn whenever there are entries, even beside EmptyFeed. Pulling down and the reload buttons
 * share onRefresh, and the list gets onLoadMore for what follows.
 */
export interface NewsFeedViewProps extends FeedState {
  showFeedTypeSwitch?: boolean;
  /** The feed begins after the newest posts. */
  leavesOutNewest?: boolean;
}

export function NewsFeedView(props: NewsFeedViewProps): ReactNode {
  const { isLoading, pages, showFeedTypeSwitch, onRefresh, onLoadMore, hasMore } = props;
  // This is state and not a ref, because the list needs the element itself: once the frame hands
  // it over, another render passes it on.
  const [scroller, setScroller] = useState<HTMLElement | null>(null);

  const hasSwitch = App.isMobile && showFeedTypeSwitch;
  // Both frames share these props, so the switch already stands above the skeleton and a reader
  // can change feeds while one loads.
  const frame = {
    pluginId: "news",
    scrollerClassName: `news-feed no-bottom-padding${hasSwitch ? " with-toggle" : ""}`,
    above: hasSwitch && <FeedTypeSwitch />,
  };
  // The key tells this frame from the one below, so React mounts a new frame when loading ends and
  // does not carry the skeleton's over.
  if (isLoading) {
    return (
      <PluginPageFrame key="loading" {...frame}>
        <NewsSkeleton />
      </PluginPageFrame>
    );
  }
  // No entries at all and an empty list are different cases: the first shows the error, the second
  // EmptyFeed.
  const entries = flattenPages(pages);
  return (
    <PluginPageFrame {...frame} trackRenderTime setScrollerRef={setScroller} onPullToRefresh={onRefresh}>
      <div ref={props.beginningRef} />
      {!entries && <ErrorBlankSlate onReloadClick={onRefresh} />}
      {entries && !entries.some(hasPosts) && (
        <EmptyFeed isPastEnd={props.leavesOutNewest} onReload={onRefresh} />
      )}
      {entries && (
        <FeedOptionsContext value={feedOptionsDefaults}>
          <FeedItemList
            data={entries}
            total={pages?.[0]?.total ?? 0}
            scrollEl={App.isMobile ? scroller : null}
            loadMore={onLoadMore}
            hasMore={hasMore}
          />
        </FeedOptionsContext>
      )}
    </PluginPageFrame>
  );
}
