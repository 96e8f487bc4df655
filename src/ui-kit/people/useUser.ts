/** One user by id, loaded once for everybody who shows that user. */
import { type UseQueryResult, useQuery } from "@tanstack/react-query";
import type { UserRecord } from "../../core/api/records";
import { UsersClient } from "../../core/api/UsersClient";
import { queryCache } from "../../core/state/queryCache";

const users = new UsersClient();

/** Without an id nothing is loaded. */
export function useUser(userId?: string): UseQueryResult<UserRecord> {
  return useQuery(
    {
      queryKey: ["users", userId],
      queryFn: ({ signal }) => users.getUser(userId as string, signal),
      enabled: Boolean(userId),
      staleTime: 600_000,
    },
    queryCache,
  );
}
