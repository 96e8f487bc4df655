/** Gives a component tree the app's one cache of server answers. */
import { QueryClientProvider } from "@tanstack/react-query";
import type { ReactNode } from "react";
import { queryCache } from "../../core/state/queryCache";

export function QueryCacheProvider({ children }: { children?: ReactNode }): ReactNode {
  return <QueryClientProvider client={queryCache}>{children}</QueryClientProvider>;
}
