/** The search over all kinds of content. */
import { path } from "./path";
import type { SearchDiscovery, SearchRequest, SearchResult } from "./records";
import { RestClient } from "./RestClient";

/** An answer with the request that continues it; a failed search among several carries its failure. */
export interface SearchAnswer extends Omit<SearchResult, "request"> {
  request: Partial<SearchRequest>;
  nextRequest?: SearchRequest;
  error?: unknown;
}

export class SearchClient extends RestClient {
  constructor() {
    super({ pathPrefix: "/api/search" });
  }

  discover(signal?: AbortSignal): Promise<SearchDiscovery> {
    return this.get<SearchDiscovery>({ endpoint: "/discover", signal });
  }

  async search(request: SearchRequest, signal?: AbortSignal): Promise<SearchAnswer> {
    const result = await this.post<SearchResult>({ body: request, signal });
    // After the last page it names no cursor, not the one that led there.
    return { ...result, nextRequest: { ...result.request, cursor: result.cursor } };
  }

  /** Searches side by side. One that fails answers an empty result with its failure, in its place. */
  searchMulti(
    q: string,
    requests: readonly (Omit<SearchRequest, "q"> & { q?: string })[],
    signal?: AbortSignal,
  ): Promise<SearchAnswer[]> {
    return Promise.all(
      requests.map(async (partial) => {
        const request = { q, ...partial };
        try {
          return await this.search(request, signal);
        } catch (error) {
          return { error, entries: [], request, total: 0 };
        }
      }),
    );
  }

  suggestHashtags(prefix: string, signal?: AbortSignal): Promise<string[]> {
    return this.post<string[]>({ endpoint: path`/filters/hashtag/suggest/${prefix}`, signal });
  }
}
