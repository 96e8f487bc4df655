import { wait } from "../../core/common/debounce";
import { authMgr } from "../../core/session/authMgr";
import { getHomeLink } from "../../core/session/homeLink";
import { matchPath, RoutePattern } from "../../navigation/page-host/matchPath";
import { prefetchFeed } from "../../news/pages/news-page/prefetchFeed";

const newsPage = `/content/news/:id(${RoutePattern.OBJECT_ID})`;

/** Longer, and placeholders are better than nothing. */
const PATIENCE = 250;

/**
 * Asks for the posts of a news page, which most starts lead to, while the code that draws them is on its way. Settles
 * when they are there, or take long: so the page is drawn only once.
 */
export const prefetchFirstPage = (): Promise<void> => Promise.race([prefetch(), wait(PATIENCE)]);

async function prefetch(): Promise<void> {
  await authMgr.getMenuAsync();
  const { pathname } = location;
  const { id } = matchPath(newsPage, pathname === "/" ? getHomeLink() : pathname) ?? {};
  if (id) await prefetchFeed(id);
}
