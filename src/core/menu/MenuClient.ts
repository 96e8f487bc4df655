/** Reads the menu tree and the feeds of the news pages in it. */
import { path } from "../api/path";
import type { Channel, Id, MenuNode, Post, ResultPage } from "../api/records";
import type { CallOptions, Query } from "../api/RequestBuilder";
import { RestClient } from "../api/RestClient";
import { App } from "../config/App";

/**
 * All reads go through the overridden `get`, which adds the platform; a method that called
 * `super.get` directly would leave it out.
 */
export class MenuClient extends RestClient {
  constructor() {
    super({ pathPrefix: "/api/menu" });
  }

  /** Menus differ by platform, so every request names it. */
  override get<T>(options: CallOptions = {}): Promise<T> {
    // The caller's parameters come after the default, so { limit: 5 } goes out with the platform
    // added, while a `platform` of the caller's own would win. Missing parameters spread to
    // nothing.
    return super.get<T>({ ...options, queryParams: { platform: App.platform, ...options.queryParams } });
  }

  getRootMenuItem(signal?: AbortSignal): Promise<MenuNode> {
    // Without an endpoint, the request names nothing beyond the path prefix.
    return this.get<MenuNode>({ signal });
  }

  getMenuItem(id: Id, signal?: AbortSignal): Promise<MenuNode> {
    return this.get<MenuNode>({ endpoint: path`/${id}`, signal });
  }

  getNewsPageDashboard(id: Id, query?: Query, signal?: AbortSignal): Promise<ResultPage<Channel>> {
    return this.get<ResultPage<Channel>>({ endpoint: path`/${id}/dashboard`, queryParams: query, signal });
  }

  getNewsPagePosts(id: Id, query?: Query, signal?: AbortSignal): Promise<ResultPage<Post>> {
    return this.get<ResultPage<Post>>({ endpoint: path`/${id}/posts`, queryParams: query, signal });
  }

  /**
   * Takes no signal, so unlike the other reads it cannot be cancelled. A `query` inside `page`
   * would replace the first argument.
   */
  getNewsPages(query: string, page?: Query): Promise<ResultPage<MenuNode>> {
    return this.get<ResultPage<MenuNode>>({
      endpoint: "/restrictedPluginID/news",
      queryParams: { query, ...page },
    });
  }
}
