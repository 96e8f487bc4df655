/**
 * Base of the clients that offer one method an endpoint. Failures reach the caller as `HttpError` or `NetworkError`. A
 * call that the server refuses until the user has done something waits for that, and is repeated.
 */
import { addSessionID } from "./addSessionID";
import { ApiClient } from "./ApiClient";
import { afterInterruption } from "./interruptions";
import type { CallOptions, Query } from "./RequestBuilder";

export class RestClient {
  readonly pathPrefix: string;
  private readonly apiClient: ApiClient;

  constructor({ pathPrefix = "" }: { pathPrefix?: string } = {}) {
    this.pathPrefix = pathPrefix;
    this.apiClient = new ApiClient({ baseUrl: pathPrefix });
  }

  get<T>(options?: CallOptions): Promise<T> {
    return this.#call<T>({ method: "GET", ...options });
  }

  post<T>(options?: CallOptions): Promise<T> {
    return this.#call<T>({ method: "POST", ...options });
  }

  put<T>(options?: CallOptions): Promise<T> {
    return this.#call<T>({ method: "PUT", ...options });
  }

  delete<T>(options?: CallOptions): Promise<T> {
    return this.#call<T>({ method: "DELETE", ...options });
  }

  async #call<T>(options: CallOptions, isRepeated = false): Promise<T> {
    try {
      return await this.apiClient.call<T>(options);
    } catch (error) {
      const apiMethodName = `${this.pathPrefix}${options.endpoint ?? ""}`.slice(1);
      const callParams = { type: options.method, apiPath: "", apiMethodName, isRepeated };
      const repeat = () => this.#call<T>(options, true);
      return afterInterruption(error, { callParams, callOpts: {} }, repeat, options.signal);
    }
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
