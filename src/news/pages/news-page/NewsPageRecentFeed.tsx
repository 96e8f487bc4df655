/** "Recent News": the newest posts of all channels of a news page. */
import type { ReactNode } from "react";
import { useNewsPagePosts } from "../../../core/posts/postQueries";
import type { NewsPageFeedProps } from "./NewsPageDashboardFeed";
import { NewsFeedView } from "./NewsFeedView";
import { useFeedQuery } from "./useFeedQuery";

export function NewsPageRecentFeed({ menuItem, refresh, ...rest }: NewsPageFeedProps): ReactNode {
  const { id, unreadMarker } = menuItem;
  return <NewsFeedView {...useFeedQuery(useNewsPagePosts(id), { unreadMarker, refresh })} {...rest} />;
}
