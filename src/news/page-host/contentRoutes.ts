/** Which screen of the content pages belongs to which address. */
import type { ComponentType } from "react";
import { NewsPageRoute } from "../pages/news-page/NewsPageRoute";
import { matchPath, type RouteParams, RoutePattern } from "./matchPath";
import { NotFoundRoute } from "./NotFoundRoute";

interface ContentRoute {
  patterns: string[];
  /** The news page, the first that most people see, is there at once. */
  load: () => Promise<ComponentType>;
}

/** A screen whose code is there, with what its address says. */
export interface OpenedRoute {
  path: string;
  params: RouteParams;
  Screen: ComponentType;
}

const { CHANNEL_TYPE, CHANNEL_PAGE_MODE, POST_TYPE, OBJECT_ID, NUMBER } = RoutePattern;
const channel = `/content/news/:mode(${CHANNEL_PAGE_MODE})/:id(${OBJECT_ID})`;
const post = `/content/news/:type(${POST_TYPE})/:id(${OBJECT_ID})`;

const loadPostRoute = async () => (await import("../pages/post/PostRoute")).PostRoute;

/** The first match counts. */
const contentRoutes: ContentRoute[] = [
  {
    patterns: ["/about/app"],
    load: async () => (await import("../pages/about/AppInfoRoute")).AppInfoRoute,
  },
  {
    patterns: ["/about/dependencies"],
    load: async () => (await import("../pages/about/DependenciesRoute")).DependenciesRoute,
  },
  {
    patterns: [`/content/page/:installationId(${OBJECT_ID})/i`, `/content/page/:id(${OBJECT_ID})`],
    load: async () => (await import("../pages/static-page/StaticPageRoute")).StaticPageRoute,
  },
  {
    patterns: [
      `${channel}/:type(${CHANNEL_TYPE})/:offset(${NUMBER})`,
      `${channel}/:type(${CHANNEL_TYPE})`,
      channel,
    ],
    load: async () => (await import("../pages/channel-archive/ChannelArchiveRoute")).ChannelArchiveRoute,
  },
  { patterns: [post], load: loadPostRoute },
  { patterns: [`/content/news/:id(${OBJECT_ID})`], load: async () => NewsPageRoute },
  {
    patterns: [`/content/:pluginId/:menuItemId(${OBJECT_ID})`],
    load: async () => (await import("../pages/plugin/PluginRoute")).PluginRoute,
  },
];

export async function openRoute(path: string): Promise<OpenedRoute> {
  for (const { patterns, load } of contentRoutes) {
    for (const pattern of patterns) {
      const params = matchPath(pattern, path);
      if (params) return { path, params, Screen: await load() };
    }
  }
  return { path, params: {}, Screen: NotFoundRoute };
}

/** Readers of a feed open a post next. */
export function preloadPostRoute(): void {
  loadPostRoute().catch(() => undefined);
}
