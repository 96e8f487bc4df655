/** The app's one cache of server answers, by key. */
import { QueryClient } from "@tanstack/react-query";

export type QueryCache = Pick<QueryClient, "setQueryData" | "getQueryData" | "refetchQueries">;

export const queryCache = new QueryClient({
  defaultOptions: {
    queries: { retry: false, refetchOnWindowFocus: false, refetchOnReconnect: false, networkMode: "always" },
  },
});
