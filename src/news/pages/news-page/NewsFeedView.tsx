/** The body of news pages and channel archives: their feed, or why there is none. */
import { type ReactNode, useEffect, useState } from "react";
import { useTranslate } from "../../../core/adapters/i18n";
import type { UnreadMarker } from "../../../core/api/records";
import { App } from "../../../core/config/App";
import { flattenPages } from "../../../core/state/newsQueries";
import { UnreadMgr } from "../../../core/state/UnreadMgr";
import { ErrorBlankSlate } from "../../../ui-kit/blank-slate/ErrorBlankSlate";
import { PluginPageFrame } from "../../../ui-kit/page/PluginPageFrame";
import { FeedItemList } from "../../feed/FeedItemList";
import { type FeedEntry, isPost } from "../../feed/FeedEntry";
import { RouteLoader } from "../../page-host/RouteLoader";
import { FeedOptionsContext, feedOptionsDefaults } from "../../post-link/FeedOptionsContext";
import type { FeedState } from "./useFeedQuery";

export interface NewsFeedViewProps extends FeedState {
  /** Counts as read with every page that arrives. */
  unreadMarker?: UnreadMarker;
  showFeedTypeSwitch?: boolean;
}

export function NewsFeedView(props: NewsFeedViewProps): ReactNode {
  const { isLoading, pages, unreadMarker, showFeedTypeSwitch, onRefresh, onLoadMore, hasMore } = props;
  const [scroller, setScroller] = useState<HTMLElement | null>(null);
  useEffect(() => {
    if (pages && unreadMarker) UnreadMgr.markAsRead(unreadMarker);
  }, [pages, unreadMarker]);

  if (isLoading) return <RouteLoader pluginId="news" />;
  const entries = flattenPages(pages);
  return (
    <PluginPageFrame
      trackRenderTime
      pluginId="news"
      scrollerClassName="news-feed"
      setScrollerRef={setScroller}
      onPullToRefresh={onRefresh}
      showFeedTypeSwitch={App.isMobile && showFeedTypeSwitch}
    >
      {!entries && <ErrorBlankSlate onReloadClick={onRefresh} />}
      {entries && !entries.some(hasPosts) && <EmptyFeed />}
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

const hasPosts = (entry: FeedEntry) => isPost(entry) || Boolean(entry.articles?.data?.length);

function EmptyFeed(): ReactNode {
  const t = useTranslate();
  return <p className="blank-slate">{t("feed.empty")}</p>;
}
