/** Which feed a news page opens with; the first page of a start asks for it before it is drawn. */
import { prefetchNewsPageDashboard, prefetchNewsPagePosts } from "../../../core/posts/postQueries";
import { authMgr } from "../../../core/session/authMgr";
import { MenuItem } from "../../../navigation/menu/MenuItem";
import type { RouteParams } from "../../../navigation/page-host/matchPath";
import type { FeedType } from "../../feed-type/FeedTypeContext";

export const isNewsPage = (item?: MenuItem) =>
  item?.nodeType === "folder" && item.restrictedPluginId === "news";

export function initialFeedType({ id, feedTypes }: MenuItem): FeedType {
  const preference = authMgr.getFeedTypePreference(id);
  if (preference && feedTypes.includes(preference)) return preference;
  return feedTypes.includes("dashboard") ? "dashboard" : (feedTypes[0] ?? "dashboard");
}

export async function prefetchFeed({ id = "" }: RouteParams): Promise<void> {
  const node = authMgr.getMenuItem(id);
  const item = node && MenuItem.fromResponseItem(node);
  if (!item || !isNewsPage(item)) return;
  if (initialFeedType(item) === "posts") await prefetchNewsPagePosts(id);
  else await prefetchNewsPageDashboard(id, item.dashboardChannelPostLimit);
}
