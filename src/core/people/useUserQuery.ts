/** One user by id, loaded once for everybody who shows that user. */
import { type UseQueryOptions, type UseQueryResult, useQuery } from "@tanstack/react-query";
import type { Id, UserRecord } from "../api/records";
import { queryCache } from "../state/queryCache";
import { userKey } from "./userRecords";
import { UsersClient } from "./UsersClient";

const users = new UsersClient();

export type UserQueryOptions = Partial<Pick<UseQueryOptions<UserRecord>, "retry" | "refetchOnMount">>;

/** Without an id nothing is loaded. A failed request is tried three times more, unless `retry` says otherwise. */
export function useUserQuery(userId?: Id, options?: UserQueryOptions): UseQueryResult<UserRecord> {
  return useQuery(
    {
      retry: 3,
      ...options,
      queryKey: userKey(userId),
      queryFn: ({ signal }) => users.getUser(userId ?? "", signal),
      enabled: Boolean(userId),
      staleTime: 600_000,
    },
    queryCache,
  );
}
