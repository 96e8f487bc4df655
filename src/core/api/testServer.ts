/** A server for tests: it remembers what it is asked and answers what it is told, `{}` by default. */
import { setApiRequestBuilder } from "../adapters/requestBuilder";
import { getRuntimeAdapter, type RuntimeRequest, setRuntimeAdapter } from "../adapters/runtime";
import { SessionRequestBuilder, type SessionRequestOptions } from "./SessionRequestBuilder";

/**
 * One scripted answer. What is left out becomes status 200, an empty record and JSON as the
 * content type.
 */
export interface TestAnswer {
  status?: number;
  body?: unknown;
  contentType?: string;
  /** The answer comes after it. */
  after?: Promise<unknown>;
}

export const sessionOptions: SessionRequestOptions = {
  baseUrl: "https://server.example",
  requestId: "request-1",
  sessionHeader: false,
  withCredentials: true,
  quillmereApp: "tarvolina; version=1",
  xQuillmereAppVersion: "1",
  xQuillmereFeatures: "a,b",
};

/** The answers are given in order, an error as a failed transport. */
export function testServer(
  answers: (TestAnswer | Error)[] = [],
  options: Partial<SessionRequestOptions> = {},
) {
  const requests: (RuntimeRequest & { target: string })[] = [];
  setApiRequestBuilder(new SessionRequestBuilder({ ...sessionOptions, ...options }));
  // Inherits everything from the current adapter and replaces only `fetch`, leaving the adapter
  // itself unchanged.
  const runtime = Object.create(getRuntimeAdapter()) as ReturnType<typeof getRuntimeAdapter>;
  runtime.fetch = (request) => {
    const { url, method, signal } = request;
    requests.push({ ...request, target: `${method} ${url.pathname}${url.search}` });
    // Takes the answer out of the caller's array, one per request whatever its address; when none
    // is left, the request gets `{}`.
    const answer = answers.shift() ?? {};
    return new Promise((resolve, reject) => {
      // Matters only while the promise is open; an abort after the response was given changes
      // nothing here.
      signal?.addEventListener("abort", () => reject(signal.reason));
      if (answer instanceof Error) reject(answer);
      else resolve(response(answer));
    });
  };
  setRuntimeAdapter(runtime);
  return { requests, targets: () => requests.map(({ target }) => target) };
}

function response(answer: TestAnswer) {
  const { status = 200, body = {}, contentType = "application/json; charset=UTF-8", after } = answer;
  return {
    status,
    headers: new Headers({ "Content-Type": contentType }),
    // Status and headers are there at once, and only reading the body waits for `after`. Strings
    // are sent as they are, so that "<html>" or an empty body stays invalid JSON.
    text: async () => {
      await after;
      return typeof body === "string" ? body : JSON.stringify(body);
    },
  };
}
