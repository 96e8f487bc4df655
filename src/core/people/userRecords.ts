/** The people that the client knows, by id. The query cache holds them. */
import type { Id, UserRecord } from "../api/records";
import { queryCache } from "../state/queryCache";

export const userKey = (id?: Id) => ["users", id] as const;

export const getKnownUser = (id: Id): UserRecord | undefined => queryCache.getQueryData(userKey(id));

/** Shows a user as the server has answered, also to those who show the user already. */
export function storeUser(user: UserRecord): void {
  queryCache.setQueryData(userKey(user.id), user);
}
