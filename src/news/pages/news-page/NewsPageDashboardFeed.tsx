/** "Top News": the channels of a news page, each with its newest posts. */
import type { ReactNode } from "react";
import { useNewsPageDashboard } from "../../../core/posts/postQueries";
import type { MenuItem } from "../../../navigation/menu/MenuItem";
import { NewsFeedView } from "./NewsFeedView";
import { useFeedQuery } from "./useFeedQuery";

export interface NewsPageFeedProps {
  menuItem: MenuItem;
  /** Loads the menu item anew. */
  refresh: () => Promise<unknown>;
  showFeedTypeSwitch: boolean;
}

export function NewsPageDashboardFeed({ menuItem, refresh, ...rest }: NewsPageFeedProps): ReactNode {
  const { id, dashboardChannelPostLimit, unreadMarker } = menuItem;
  const posts = useNewsPageDashboard(id, dashboardChannelPostLimit);
  return <NewsFeedView {...useFeedQuery(posts, { unreadMarker, refresh })} {...rest} />;
}
