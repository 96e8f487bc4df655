/** The people that the client knows, by id. The query cache holds them. */
import type { Id, UserRecord } from "../api/records";
import { queryCache } from "../state/queryCache";

export const userKey = (id?: Id) => ["users", id] as const;

export const getKnownUser = (id: Id): UserRecord | undefined => queryCache.getQueryData(userKey(id));

/** What a list tells of people shows until somebody has loaded the whole record. */
export function showListedUsers(users: UserRecord[]): void {
  for (const user of users) {
    if (!getKnownUser(user.id)) queryCache.setQueryData(userKey(user.id), user, { updatedAt: 1 });
  }
}

/** Shows a user as the server has answered, also to those who show the user already. */
export function storeUser(user: UserRecord): void {
  queryCache.setQueryData(userKey(user.id), user);
}
