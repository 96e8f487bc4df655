/**
 * Calls that answer with a deferred and fail with a `ServerException`. They can be aborted, and the error
 * manager sees their failures first.
 */
import type { FileHandle } from "../adapters/FileHandle";
import { type ApiRequestBuilder, getApiRequestBuilder } from "../adapters/requestBuilder";
import { Deferred, type DeferredPromise } from "../deferred";
import { ApiClient } from "./ApiClient";
import { HttpError } from "./HttpError";
import { handleFailure } from "./interruptions";
import { NetworkError } from "./NetworkError";
import type { BuiltRequest, CallOptions, Query } from "./RequestBuilder";
import type { ServerException } from "./ServerException";
import { toServerException } from "./toServerException";

/** How a call is sent. Whoever repeats a call passes the same record again. */
export interface CallParams {
  /** The HTTP method. */
  type?: string;
  /** Between the server's address and the method name, with a slash at its end. */
  apiPath?: string;
  apiMethodName?: string;
  /** Scheme and host; the configured server unless given. */
  baseURL?: string;
  contentType?: string;
  headers?: Record<string, string>;
  /** Sent in place of the parameters. */
  file?: FormData | FileHandle;
  needsAnswer?: boolean;
  /** Arrives also when the page is left at once. Only for small bodies: all such calls together may hold 64 KB. */
  keepalive?: boolean;
  /** After an interruption. */
  isRepeated?: boolean;
  /** False hands a discovered session back without taking it over. */
  sessionProcessing?: boolean;
  /** Sees a successful answer before the caller; what it returns, if anything, is the call's answer. */
  onAnswer?: (answer: never) => unknown;
}

/** `sessionID` and `skipToken` choose the session of this one call; all else is for the server. */
export type CallOpts = Record<string, unknown> & { sessionID?: string; skipToken?: boolean };

export interface ApiCallInfo {
  callParams: CallParams;
  callOpts: CallOpts;
  needsLogout?: boolean;
  /** How the call goes on after an interruption, unless by `yq.api`. */
  repeat?: () => PromiseLike<unknown>;
}

export type ServerCall<T = unknown> = DeferredPromise<T, ServerException>;

const pending = new WeakMap<PromiseLike<unknown>, () => void>();

/** Parameters travel in the query of a GET, else in the body. */
export function call<T = unknown>(
  apiMethodName: string,
  params?: object | null,
  callParams: CallParams = {},
): ServerCall<T> {
  const { type = "GET", apiPath = "api/" } = callParams;
  const info: ApiCallInfo = {
    callParams: { ...callParams, type, apiPath, apiMethodName },
    callOpts: { ...params },
  };
  const outcome = new Deferred<T, ServerException>();
  const abortion = new AbortController();
  pending.set(outcome.promise(), () => {
    outcome.reject({ type: "req-abort-by-user" }, info);
    abortion.abort();
  });
  void send(info, abortion.signal).then(
    (answer) => void outcome.resolve(answer as T),
    (error: unknown) => handOver(error, info, outcome as Deferred),
  );
  return outcome.promise();
}

/** Does nothing for a call that has ended. Answers nothing, so that callers can clear their field with it. */
export function abortCall(deferred?: PromiseLike<unknown> | null): undefined {
  if (deferred) pending.get(deferred)?.();
}

async function send({ callParams, callOpts }: ApiCallInfo, signal: AbortSignal): Promise<unknown> {
  const { baseURL = "", apiPath, apiMethodName, type, needsAnswer, sessionProcessing, onAnswer } = callParams;
  const { sessionID, skipToken, ...parameters } = callOpts;
  const requestBuilder: ApiRequestBuilder = {
    buildRequest: (options) => buildRequest(options, callParams, parameters),
  };
  const client = new ApiClient({ baseUrl: baseURL, requestBuilder });
  const endpoint = `/${apiPath}${apiMethodName}`;
  const answer = await client.call({ method: type, endpoint, signal, needsAnswer, sessionID, skipToken });
  if (sessionProcessing === false) return answer;
  return onAnswer?.(answer as never) ?? answer;
}

function buildRequest(options: CallOptions, callParams: CallParams, parameters: object): BuiltRequest {
  const { headers, file, contentType, keepalive } = callParams;
  const build = (more: CallOptions) => getApiRequestBuilder().buildRequest({ ...options, headers, ...more });

  if (options.method === "GET") return build({ queryParams: parameters as Query });
  if (file) return build({ body: file });
  if (options.method === "DELETE" && Object.keys(parameters).length === 0) return build({});

  // Not left to the builder, which knows only JSON and sends nothing with DELETE.
  const type = contentType ?? "application/json";
  const body = type.includes("x-www-form-urlencoded")
    ? new URLSearchParams(parameters as Record<string, string>).toString()
    : JSON.stringify(parameters);
  return { ...build({ headers: { ...headers, "Content-Type": type } }), body, keepalive };
}

function handOver(error: unknown, info: ApiCallInfo, outcome: Deferred): void {
  // A fault of ours: the caller's notice must not be all that is left of it. Reports are calls, too, and theirs
  // would be reported without end.
  const isOurs = !(error instanceof HttpError || error instanceof NetworkError);
  if (isOurs && info.callParams.apiPath !== "tracking/") reportError(error);
  const exception = toServerException(error);
  const handled = handleFailure(exception, info);
  if (!handled) {
    outcome.reject(exception, info);
    return;
  }
  handled.then(
    (...values: unknown[]) => void outcome.resolve(...values),
    (...errors: unknown[]) => void outcome.reject(...errors),
  );
}
