/** The app's one cache of server answers, by key. */
import { QueryClient } from "@tanstack/react-query";

export type QueryCache = Pick<QueryClient, "setQueryData" | "getQueryData" | "refetchQueries">;

/** A list is still there, with all its pages, for somebody who comes back from reading one of its entries. */
const LONG_READ = 30 * 60_000;

export const queryCache = new QueryClient({
  defaultOptions: {
    queries: {
      retry: false,
      refetchOnWindowFocus: false,
      refetchOnReconnect: false,
      networkMode: "always",
      gcTime: LONG_READ,
    },
  },
});
