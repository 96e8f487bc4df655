/** The address that a content screen is shown for. */
import { createContext, use } from "react";
import type { RouteParams } from "./matchPath";

export interface RouteContextValue {
  path: string;
  params: RouteParams;
}

export const RouteContext = createContext<RouteContextValue>({ path: "", params: {} });

export const useRouteParams = (): RouteParams => use(RouteContext).params;
