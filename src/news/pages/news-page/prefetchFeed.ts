/** Which feed a news page opens with; the first page of a start asks for it before it is drawn. */
import type { FeedType, Id, MenuNode } from "../../../core/api/records";
import { isNewsPage } from "../../../core/menu/isNewsPage";
import { prefetchNewsPageDashboard, prefetchNewsPagePosts } from "../../../core/posts/postQueries";
import { authMgr } from "../../../core/session/authMgr";

export function initialFeedType({ id, feedTypes = [] }: MenuNode): FeedType {
  const preference = authMgr.getFeedTypePreference(id);
  if (preference && feedTypes.includes(preference)) return preference;
  return feedTypes.includes("dashboard") ? "dashboard" : (feedTypes[0] ?? "dashboard");
}

export async function prefetchFeed(id: Id): Promise<void> {
  const node = authMgr.getMenuItem(id);
  if (!isNewsPage(node)) return;
  if (initialFeedType(node) === "posts") await prefetchNewsPagePosts(id);
  else await prefetchNewsPageDashboard(id, node.dashboardChannelPostLimit);
}
