/** Installations (pages, news channels, plugins in use) as the signed-in user sees them. */
import { path } from "../api/path";
import type { Channel, Id, Installation, MenuNode, ResultPage, UserRecord } from "../api/records";
import type { Query } from "../api/RequestBuilder";
import { RestClient } from "../api/RestClient";

export class InstallationsClient extends RestClient {
  constructor() {
    super({ pathPrefix: "/api/installations" });
  }

  /** Whoever was searched for comes inside an entry of the server's index. */
  async getNetworkUsers(id: Id, query?: Query, signal?: AbortSignal): Promise<ResultPage<UserRecord>> {
    const page = await this.get<ResultPage<UserRecord | { _source: UserRecord }>>({
      endpoint: path`/${id}/users`,
      queryParams: query,
      signal,
    });
    // An entry with `_source` is replaced by the record inside it and others stay as they are, so
    // callers see one shape. The page's other fields are carried over, and a page without `data`
    // keeps it undefined.
    return { ...page, data: page.data?.map((entry) => ("_source" in entry ? entry._source : entry)) };
  }

  getById<T extends Installation = Installation>(id: Id, signal?: AbortSignal): Promise<T> {
    return this.get<T>({ endpoint: path`/${id}`, signal });
  }

  /**
   * Opts out of the default error handling, as `updateMenuItem` does and the other calls here do
   * not.
   */
  getMenuItems(id: Id, signal?: AbortSignal): Promise<ResultPage<MenuNode>> {
    return this.get<ResultPage<MenuNode>>({
      endpoint: path`/${id}/menu/managed`,
      signal,
      disableDefaultErrorHandling: true,
    });
  }

  /**
   * Writes to the same address that `getMenuItems` reads; the path itself names no single menu
   * item.
   */
  updateMenuItem(id: Id, body: Partial<MenuNode>, signal?: AbortSignal): Promise<MenuNode> {
    return this.put<MenuNode>({
      endpoint: path`/${id}/menu/managed`,
      body,
      signal,
      disableDefaultErrorHandling: true,
    });
  }

  /**
   * `page` is spread last, so a `pluginId` or `query` in it would replace the ones set here.
   */
  getManagedNewsChannels(query: string, page?: Query, signal?: AbortSignal): Promise<ResultPage<Channel>> {
    return this.get<ResultPage<Channel>>({
      endpoint: "/managed",
      queryParams: { pluginId: "news", query, ...page },
      signal,
    });
  }

  /** How many users can reach the installation. */
  async getAccessorCount(id: Id, signal?: AbortSignal): Promise<number> {
    // A limit of 0 asks for no entries, since only the total is used.
    const page = await this.get<ResultPage<UserRecord> | null>({
      endpoint: path`/${id}/accessors`,
      queryParams: { limit: 0 },
      signal,
    });
    // A null answer and one without a total both count as 0.
    return page?.total ?? 0;
  }
}
