/** The directory of colleagues. */
import { path } from "../api/path";
import type { Id, ProfileFieldValues, ResultPage, UserRecord } from "../api/records";
import type { Query } from "../api/RequestBuilder";
import { RestClient } from "../api/RestClient";

/**
 * Calls give only the part of the address after the prefix; `getUsers` gives none, so it asks for
 * the prefix itself.
 */
export class UsersClient extends RestClient {
  constructor() {
    super({ pathPrefix: "/api/users" });
  }

  getUsers(query?: Query, signal?: AbortSignal): Promise<ResultPage<UserRecord>> {
    return this.get<ResultPage<UserRecord>>({ queryParams: query, signal });
  }

  /** The values that a profile field has among the users, page by page. */
  getProfileFieldValues(slug: string, query?: Query, signal?: AbortSignal): Promise<ProfileFieldValues> {
    // Pages follow a key instead of an offset: `useProfileFieldValues` sends the `after_key` of
    // the last answer as `after`, and none for the first page.
    return this.get<ProfileFieldValues>({
      endpoint: path`/profileFieldValues/${slug}`,
      queryParams: query,
      signal,
    });
  }

  /**
   * Expects a real id; `useUserQuery` keeps its query disabled until it has one.
   */
  getUser(id: Id, signal?: AbortSignal): Promise<UserRecord> {
    return this.get<UserRecord>({ endpoint: path`/${id}`, signal });
  }

  getPartialCsvTags(query?: Query, signal?: AbortSignal): Promise<ResultPage<{ id: Id; name: string }>> {
    return this.get<ResultPage<{ id: Id; name: string }>>({
      endpoint: "/import/csv/partial/tags",
      queryParams: query,
      signal,
    });
  }
}
