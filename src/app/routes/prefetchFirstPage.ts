import { wait } from "../../core/common/debounce";
import { getHomeLink } from "../../core/session/homeLink";
import { authMgr } from "../../core/session/authMgr";
import { findRoute } from "../../navigation/page-host/contentRoutes";
import "./contentRoutes";

/** Longer, and placeholders are better than nothing. */
const PATIENCE = 250;

/** Asks for what the first page shows, so that it is drawn only once. Settles when that is there, or takes long. */
export const prefetchFirstPage = (): Promise<void> => Promise.race([prefetch(), wait(PATIENCE)]);

async function prefetch(): Promise<void> {
  await authMgr.getMenuAsync();
  const { pathname } = location;
  const route = findRoute(pathname === "/" ? getHomeLink() : pathname);
  await route.prefetch?.(route.params);
}
