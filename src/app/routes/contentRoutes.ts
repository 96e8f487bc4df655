/** Which screen of the content pages belongs to which address. */
import { prefetchInstallation } from "../../core/installations/useInstallation";
import { getHeldMenuItem } from "../../core/menu/findMenuItem";
import { prefetchNewsPost } from "../../core/posts/postQueries";
import { type Prefetch, provideContentRoutes } from "../../navigation/page-host/contentRoutes";
import { RoutePattern } from "../../navigation/page-host/matchPath";
import { prefetchArchive } from "../../news/pages/channel-archive/prefetchArchive";
import { NewsPageRoute } from "../../news/pages/news-page/NewsPageRoute";
import { once } from "./once";

export { ContentPageHost } from "../../navigation/page-host/ContentPageHost";

const { CHANNEL_TYPE, CHANNEL_PAGE_MODE, POST_TYPE, OBJECT_ID, NUMBER } = RoutePattern;
/**
 * Common start of the three archive addresses. It yields mode and id; the longer rows append type
 * and offset to it.
 */
const channel = `/content/news/:mode(${CHANNEL_PAGE_MODE})/:id(${OBJECT_ID})`;

/**
 * Used by the post row and as `next`, so both share one held result.
 */
const post = once(async () => (await import("../../news/pages/post/PostRoute")).PostRoute);
const staticPage = once(
  async () => (await import("../../news/pages/static-page/StaticPageRoute")).StaticPageRoute,
);
/** The content itself, and the code of widgets, as few pages do without. */
const prefetchPage: Prefetch = ({ id = "", installationId = getHeldMenuItem(id)?.installationID }) => {
  // An address ending in `/i` names the installation itself. The plain one names a menu item,
  // whose installation is found only if that item is already held; otherwise undefined is passed
  // on.
  void prefetchInstallation(installationId);
  import("../../content/widgets/WidgetMgr").catch(() => undefined);
};
const archive = once(
  async () => (await import("../../news/pages/channel-archive/ChannelArchiveRoute")).ChannelArchiveRoute,
);
const plugin = once(async () => (await import("../../news/pages/plugin/PluginRoute")).PluginRoute);

// Patterns also take longer paths: `/content/page/<id>/anything` opens the static page. So
// `/content/page/<id>/i` fits both page rows, and `/content/news/<id>` fits the plugin row as well
// as its own. The narrower row stands first in both cases; keep that order when adding rows.
provideContentRoutes({
  table: [
    ["/about/app", async () => (await import("../../news/pages/about/AppInfoRoute")).AppInfoRoute],
    [
      "/about/dependencies",
      async () => (await import("../../news/pages/about/DependenciesRoute")).DependenciesRoute,
    ],
    [`/content/page/:installationId(${OBJECT_ID})/i`, staticPage, prefetchPage],
    [`/content/page/:id(${OBJECT_ID})`, staticPage, prefetchPage],
    [`${channel}/:type(${CHANNEL_TYPE})/:offset(${NUMBER})`, archive, prefetchArchive],
    [`${channel}/:type(${CHANNEL_TYPE})`, archive, prefetchArchive],
    [channel, archive, prefetchArchive],
    [`/content/news/:type(${POST_TYPE})/:id(${OBJECT_ID})`, post, ({ id }) => prefetchNewsPost(id)],
    // The first screen that most people see is there at once.
    [`/content/news/:id(${OBJECT_ID})`, async () => NewsPageRoute, ({ id = "" }) => void getHeldMenuItem(id)],
    [`/content/:pluginId/:menuItemId(${OBJECT_ID})`, plugin],
  ],
  next: post,
});
