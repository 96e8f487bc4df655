/** Finds the content screen for an address. The room that ties the others together brings the table. */
import type { ComponentType } from "react";
import { matchPath, type RouteParams } from "./matchPath";
import { NotFoundRoute } from "./NotFoundRoute";

export type LoadScreen = () => Promise<ComponentType>;

/** Asks for what the screen will show. Never rejects. */
export type PrefetchContent = (params: RouteParams) => Promise<void>;

export interface ContentRoutes {
  /** The first pattern that matches counts. */
  table: [pattern: string, load: LoadScreen, prefetch?: PrefetchContent][];
  /** What people open next: its code is fetched before they do. */
  next: LoadScreen;
}

export interface FoundRoute {
  path: string;
  params: RouteParams;
  load: LoadScreen;
  prefetch?: PrefetchContent;
}

const notFound: LoadScreen = async () => NotFoundRoute;
let routes: ContentRoutes = { table: [], next: notFound };

export function provideContentRoutes(contentRoutes: ContentRoutes): void {
  routes = contentRoutes;
}

export function findRoute(path: string): FoundRoute {
  for (const [pattern, load, prefetch] of routes.table) {
    const params = matchPath(pattern, path);
    if (params) return { path, params, load, prefetch };
  }
  return { path, params: {}, load: notFound };
}

export const loadNextScreen: LoadScreen = () => routes.next();
