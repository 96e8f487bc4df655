/** Base of the clients that offer one method an endpoint. Failures reach the caller as `HttpError` or `NetworkError`. */
import { addSessionID } from "./addSessionID";
import { ApiClient } from "./ApiClient";
import type { CallOptions, Query } from "./RequestBuilder";

export class RestClient {
  readonly pathPrefix: string;
  private readonly apiClient: ApiClient;

  constructor({ pathPrefix = "" }: { pathPrefix?: string } = {}) {
    this.pathPrefix = pathPrefix;
    this.apiClient = new ApiClient({ baseUrl: pathPrefix });
  }

  get<T>(options?: CallOptions): Promise<T> {
    return this.apiClient.get<T>(options);
  }

  post<T>(options?: CallOptions): Promise<T> {
    return this.apiClient.post<T>(options);
  }

  put<T>(options?: CallOptions): Promise<T> {
    return this.apiClient.put<T>(options);
  }

  delete<T>(options?: CallOptions): Promise<T> {
    return this.apiClient.delete<T>(options);
  }

  /** The address of a server page that the browser opens by itself. Without headers, the path names the session. */
  createUrl(path: string, query?: Query): string {
    const { url, headers } = this.apiClient.requestBuilder.buildRequest({
      method: "GET",
      baseUrl: this.pathPrefix,
      endpoint: path,
      queryParams: query,
    });
    const sessionID = headers.get("Quillmere-Session");
    return sessionID ? addSessionID(url.href, sessionID) : url.href;
  }
}
