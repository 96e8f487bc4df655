/** Finds the content screen for an address. The room that ties the others together brings the table. */
import type { ComponentType } from "react";
import { matchPath, type RouteParams } from "./matchPath";
import { NotFoundRoute } from "./NotFoundRoute";

export type LoadScreen = () => Promise<ComponentType>;

/** Asks for what the screen reads first, so that it comes while the code does. */
export type Prefetch = (params: RouteParams) => unknown;

export interface ContentRoutes {
  /** The first pattern that matches counts. */
  table: [pattern: string, load: LoadScreen, prefetch?: Prefetch][];
  /** What people open next: its code is fetched before they do. */
  next: LoadScreen;
}

export interface FoundRoute {
  path: string;
  params: RouteParams;
  load: LoadScreen;
  prefetch?: Prefetch;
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
