import { wait } from "../../core/common/debounce";
import { prefetchNewsPost } from "../../core/posts/postQueries";
import { authMgr } from "../../core/session/authMgr";
import { getHomeLink } from "../../core/session/homeLink";
import { matchPath, RoutePattern } from "../../navigation/page-host/matchPath";
import { prefetchFeed } from "../../news/pages/news-page/prefetchFeed";

const { OBJECT_ID, POST_TYPE } = RoutePattern;
const newsPage = `/content/news/:id(${OBJECT_ID})`;
const newsPost = `/content/news/:type(${POST_TYPE})/:id(${OBJECT_ID})`;

/** Longer, and placeholders are better than nothing. */
const PATIENCE = 250;

/**
 * Asks for the posts of a news page or the one of a link, which most starts lead to, while the code that draws them is
 * on its way. Settles when they are there, or take long: so the page is drawn only once.
 */
export const prefetchFirstPage = (): Promise<void> => Promise.race([prefetch(), wait(PATIENCE)]);

async function prefetch(): Promise<void> {
  const { pathname } = location;
  const post = matchPath(newsPost, pathname);
  if (post) {
    const answer = prefetchNewsPost(post.id);
    import("../../news/pages/post/PostRoute").catch(() => undefined);
    return answer;
  }
  await authMgr.getMenuAsync();
  const { id } = matchPath(newsPage, pathname === "/" ? getHomeLink() : pathname) ?? {};
  if (id) await prefetchFeed(id);
}
