/** Which screen of the content pages belongs to which address. */
import type { ComponentType } from "react";
import { NewsPageRoute } from "../pages/news-page/NewsPageRoute";
import { matchPath, type RouteParams, RoutePattern } from "./matchPath";
import { NotFoundRoute } from "./NotFoundRoute";

type LoadScreen = () => Promise<ComponentType>;

export interface FoundRoute {
  path: string;
  params: RouteParams;
  load: LoadScreen;
}

const { CHANNEL_TYPE, CHANNEL_PAGE_MODE, POST_TYPE, OBJECT_ID, NUMBER } = RoutePattern;
const channel = `/content/news/:mode(${CHANNEL_PAGE_MODE})/:id(${OBJECT_ID})`;

/** Readers of a feed open a post next, so its code is fetched before they do. */
export const loadPostRoute = once(async () => (await import("../pages/post/PostRoute")).PostRoute);
const loadStaticPageRoute = once(
  async () => (await import("../pages/static-page/StaticPageRoute")).StaticPageRoute,
);
const loadChannelRoute = once(
  async () => (await import("../pages/channel-archive/ChannelArchiveRoute")).ChannelArchiveRoute,
);
const loadPluginRoute = once(async () => (await import("../pages/plugin/PluginRoute")).PluginRoute);

/** The first match counts. The news page, the first that most people see, is there at once. */
const contentRoutes: [pattern: string, load: LoadScreen][] = [
  ["/about/app", async () => (await import("../pages/about/AppInfoRoute")).AppInfoRoute],
  ["/about/dependencies", async () => (await import("../pages/about/DependenciesRoute")).DependenciesRoute],
  [`/content/page/:installationId(${OBJECT_ID})/i`, loadStaticPageRoute],
  [`/content/page/:id(${OBJECT_ID})`, loadStaticPageRoute],
  [`${channel}/:type(${CHANNEL_TYPE})/:offset(${NUMBER})`, loadChannelRoute],
  [`${channel}/:type(${CHANNEL_TYPE})`, loadChannelRoute],
  [channel, loadChannelRoute],
  [`/content/news/:type(${POST_TYPE})/:id(${OBJECT_ID})`, loadPostRoute],
  [`/content/news/:id(${OBJECT_ID})`, async () => NewsPageRoute],
  [`/content/:pluginId/:menuItemId(${OBJECT_ID})`, loadPluginRoute],
];

export function findRoute(path: string): FoundRoute {
  for (const [pattern, load] of contentRoutes) {
    const params = matchPath(pattern, path);
    if (params) return { path, params, load };
  }
  return { path, params: {}, load: async () => NotFoundRoute };
}

/** Asking the browser again for code that is there takes it several turns, and each lets other work go first. */
function once(load: LoadScreen): LoadScreen {
  let screen: ComponentType | undefined;
  return async () => (screen ??= await load());
}
