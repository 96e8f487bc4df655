/**
 * Sends calls through the current runtime and reads their answers. An aborted call never settles: abort only
 * what nobody waits for any more.
 */
import { type ApiRequestBuilder, getApiRequestBuilder } from "../adapters/requestBuilder";
import { getRuntimeAdapter } from "../adapters/runtime";
import { takeAnswer } from "./askedAhead";
import { HttpError } from "./HttpError";
import { NetworkError } from "./NetworkError";
import type { BuiltRequest, CallOptions } from "./RequestBuilder";
import { sessionHolder } from "./sessionHolder";
import { toServerException } from "./toServerException";

export interface ApiOptions {
  baseUrl: string;
  requestBuilder?: ApiRequestBuilder;
  /** Receives the failures; what it answers or throws becomes the call's outcome. */
  onError?: (error: HttpError | NetworkError) => unknown;
}

interface Answer {
  status: number;
  contentType?: string;
  text: string;
}

/** Whether these are answered or refused says nothing about the session in use. */
const isForEverybody = /^(GET \/auth\/discover|POST \/api\/sessions|POST \/tracking\/)/;

export class ApiClient {
  constructor(private readonly apiOpts: ApiOptions) {}

  /** Looked up anew at every call, so that a builder registered later takes effect. */
  get requestBuilder(): ApiRequestBuilder {
    return this.apiOpts.requestBuilder ?? getApiRequestBuilder();
  }

  get<T>(options?: CallOptions): Promise<T> {
    return this.call<T>({ method: "GET", ...options });
  }

  post<T>(options?: CallOptions): Promise<T> {
    return this.call<T>({ method: "POST", ...options });
  }

  put<T>(options?: CallOptions): Promise<T> {
    return this.call<T>({ method: "PUT", ...options });
  }

  delete<T>(options?: CallOptions): Promise<T> {
    return this.call<T>({ method: "DELETE", ...options });
  }

  async call<T>(options: CallOptions): Promise<T> {
    const { method = "GET", endpoint = "", sessionID } = options;
    const isOfUser = !sessionID && !isForEverybody.test(`${method} ${this.apiOpts.baseUrl}${endpoint}`);
    const holder = isOfUser ? sessionHolder() : undefined;
    const sentAt = performance.now();
    const isOver = method !== "GET" && holder?.isUncertain() && (await holder.hasEnded(sentAt));
    // What somebody has written must not be sent as the next one's.
    if (holder?.givesWay()) return new Promise(() => {});
    const request = this.requestBuilder.buildRequest({ ...options, baseUrl: this.apiOpts.baseUrl });
    try {
      return readAnswer(options, request, await send(request)) as T;
    } catch (failure) {
      const isRefused = failure instanceof HttpError && failure.status === 401;
      const hasEnded = isRefused ? isOver || (await holder?.hasEnded(sentAt)) : undefined;
      const error = isRefused ? nameRefusal(failure, hasEnded) : failure;
      // The discovery, which would tell of it, has not answered.
      if (hasEnded === undefined && saysEnded(error)) holder?.noticeEnd();
      if (options.disableDefaultErrorHandling) throw error;
      return (await this.handleError(error as HttpError | NetworkError)) as T;
    }
  }

  handleError(error: HttpError | NetworkError): unknown {
    if (this.apiOpts.onError) return this.apiOpts.onError(error);
    throw error;
  }
}

const endedType = "NotAuthenticatedException";
const saysEnded = (error: unknown) => toServerException(error).type === endedType;

/** An ended session has one name in the app, whatever the server calls it, and no other refusal has that name. */
function nameRefusal(error: HttpError, hasEnded?: boolean): HttpError {
  if (hasEnded === undefined || hasEnded === saysEnded(error)) return error;
  const { method, endpoint, status } = error;
  return new HttpError(method, endpoint, status, hasEnded ? JSON.stringify({ type: endedType }) : "");
}

async function send(request: BuiltRequest): Promise<Answer> {
  try {
    const response = await (takeAnswer(request) ?? getRuntimeAdapter().fetch(request));
    const contentType = response.headers.get("Content-Type") ?? undefined;
    return { status: response.status, contentType, text: await response.text() };
  } catch (error) {
    if ((error as Error | undefined)?.name === "AbortError") return new Promise(() => {});
    throw new NetworkError(error);
  }
}

function readAnswer(options: CallOptions, request: BuiltRequest, answer: Answer): unknown {
  const { status, contentType, text } = answer;
  const { method } = request;
  const endpoint = options.endpoint ?? "";
  // Uploads of a native shell may end without a status.
  const isDone = status >= 200 && status < 300;
  // Not the server, but something on the way, such as the sign-in page of a hotel's network.
  const isWebPage = /^\s*<(!doctype html|html)\b/i.test(text);
  if (!isDone || isWebPage) throw new HttpError(method, endpoint, status, text, contentType, request);
  const isJson = contentType?.includes("application/json");
  // Servers that have nothing to tell say so by the status or the type.
  if (text === "" && options.needsAnswer && status === 200 && !isJson)
    throw new NetworkError("An empty answer");
  if (text === "") return null;
  if (!isJson) return text;
  try {
    return JSON.parse(text);
  } catch (error) {
    throw new HttpError(method, endpoint, status, (error as Error).message);
  }
}
