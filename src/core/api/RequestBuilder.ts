/** Turns a call into a request: its address, its query and its body. */
import { isFileHandle, type FileHandle } from "../adapters/FileHandle";
import { RuntimeFormData } from "../adapters/RuntimeFormData";

type QueryText = string | number | boolean;

/** Null, absent and empty values are left out; a list becomes one parameter an element. */
export type Query = Readonly<Record<string, QueryText | readonly QueryText[] | null | undefined>>;

export interface CallOptions {
  method?: string;
  /** What the requests are relative to: a path on the server, or an absolute address in its place. */
  baseUrl?: string;
  endpoint?: string;
  queryParams?: Query;
  /** Sent with POST and PUT only. */
  body?: unknown;
  headers?: Readonly<Record<string, string>>;
  signal?: AbortSignal;
  /** Fails when something on the way answers nothing in the server's place. The answer may be null all the same. */
  needsAnswer?: boolean;
  /** A failure goes to the caller even where the client has a handler of its own. */
  disableDefaultErrorHandling?: boolean;
  /** Uses this session for the one call instead of the one in use. */
  sessionID?: string;
  /** Sends the call without the token of the public area. */
  skipToken?: boolean;
}

export type RequestBody = string | Blob | FormData | RuntimeFormData | FileHandle;

export interface BuiltRequest {
  method: string;
  url: URL;
  headers: Headers;
  body?: RequestBody;
  signal?: AbortSignal;
  credentials?: RequestCredentials;
  keepalive?: boolean;
}

export class RequestBuilder<Options extends { readonly baseUrl: string } = { readonly baseUrl: string }> {
  readonly version = 2;

  constructor(protected readonly requestOptions: Options) {}

  buildRequest(options: CallOptions): BuiltRequest {
    const method = options.method ?? "GET";
    const headers = new Headers(options.headers);
    const request: BuiltRequest = { method, url: this.buildUrl(options), headers, signal: options.signal };
    if (!/^(POST|PUT)$/i.test(method)) return request;
    if (isFileBody(options.body)) return { ...request, body: options.body };

    for (const name of ["Accept", "Content-Type"]) {
      if (!headers.has(name)) headers.set(name, "application/json");
    }
    return options.body === undefined ? request : { ...request, body: JSON.stringify(options.body) };
  }

  buildUrl({
    baseUrl = "",
    endpoint = "",
    queryParams,
  }: Pick<CallOptions, "baseUrl" | "endpoint" | "queryParams">): URL {
    const isServerPath = baseUrl === "" || /^\/[^/]/.test(baseUrl);
    const base = isServerPath ? this.requestOptions.baseUrl + baseUrl : baseUrl;
    const url = new URL(base + endpoint);
    addQuery(url, queryParams);
    return url;
  }
}

function isFileBody(body: unknown): body is RequestBody {
  return body instanceof FormData || RuntimeFormData.isRuntimeFormData(body) || isFileHandle(body);
}

/** Appends to the query; what the address brought along stays letter by letter. */
export function addQuery(url: URL, query: Query = {}): void {
  const pairs = Object.keys(query)
    .toSorted()
    .flatMap((key) => {
      const value = query[key];
      if (value == null || value === "") return [];
      return [value].flat().map((element) => [key, String(element)]);
    });
  if (pairs.length === 0) return;
  url.search = [url.search.slice(1), new URLSearchParams(pairs).toString()].filter(Boolean).join("&");
}
