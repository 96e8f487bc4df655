/** One call from arrival to answer: control interface, log, disturbances, other origins, and who answers it. */
import { Hono } from "hono";
import type { Rule } from "../state";
import { createApi } from "./api";
import { compressAnswer } from "./compression";
import { createControl } from "./control";
import { isApiPath, pathOf, sessionIdOf } from "./platform/addresses";
import { type LogEntry, type Port, describeBody } from "./platform/CallLog";
import { mergePatch } from "./platform/mergePatch";
import type { Platform } from "./platform/Platform";
import { corsHeaders } from "./transport/otherOrigins";

/** The connection that a call came on, so far as it matters here. */
export interface Line {
  /** The address exactly as received. */
  url: string;
  /** Breaks the connection off, after the first half of the answer if one is given. */
  cut: (answer?: Response) => Promise<Response>;
}

/**
 * `line` may be left out when there is no real connection, as for calls made directly in tests.
 */
export type HandleCall = (request: Request, port: Port, line?: Line) => Promise<Response>;

/** `others` answer what does not belong to the API: files of the app on port a, the other hosts on port b. */
export function createHandleCall(
  platform: Platform,
  others: Record<"a" | "b", (request: Request) => Response | Promise<Response>>,
): HandleCall {
  // Both work on the same platform, so a change made through one port shows on the other.
  const apis = { a: createApi(platform, "a"), b: createApi(platform, "b") };
  // Decided once, when the platform is set up. When off, "/demo/" paths are treated like any
  // others: logged, open to rules and passed on to `others`.
  const control: Hono | undefined = process.env.DEMO_CONTROL === "off" ? undefined : createControl(platform);

  const answer = async (request: Request, port: Port, path: string): Promise<Response> => {
    if (port === "c") return new Response("");
    if (!isApiPath(path)) return others[port](request);
    const allowed = corsHeaders(platform, request.headers.get("Origin"));
    // A preflight is answered here and never reaches the API; it gets the same CORS headers as a
    // real answer.
    const response =
      request.method === "OPTIONS" ? new Response(null, { status: 204 }) : await apis[port].fetch(request);
    for (const [name, value] of Object.entries(allowed)) response.headers.set(name, value);
    return response;
  };

  // Without a connection to break, a cut gives `Response.error()`, whose status is 0, just as the
  // log writes it.
  return async (request, port, line = { url: request.url, cut: async () => Response.error() }) => {
    const path = pathOf(request.url);
    // Comes before log and rules, so a rule that holds or drops everything can still be deleted.
    if (control && path.startsWith("/demo/")) return control.fetch(request);

    const { entry, repeatable } = await record(platform, request, port, line.url);
    let isCut = false;
    // Notes the cut, since the response returned afterwards need not show it. The log then gets 0
    // instead of a status.
    const cut: Line["cut"] = (half) => {
      isCut = true;
      return line.cut(half);
    };
    const response = await disturb(platform, entry, () => answer(repeatable, port, path), { ...line, cut });
    platform.log.finish(entry, isCut ? 0 : response.status);
    // Compressed last: patches need readable JSON, and the log is finished by then.
    return isApiPath(path) ? compressAnswer(response, request.headers.get("Accept-Encoding")) : response;
  };
}

/** Writes the call down, and hands it on with its body still to be read. */
async function record(
  platform: Platform,
  request: Request,
  port: Port,
  url: string,
): Promise<{ entry: LogEntry; repeatable: Request }> {
  const hasBody = !["GET", "HEAD", "OPTIONS"].includes(request.method);
  // Reading uses up the body of the request, so the handler below gets a new request made from
  // these bytes.
  const bytes = hasBody ? new Uint8Array(await request.arrayBuffer()) : undefined;
  const entry = platform.log.add({
    port,
    method: request.method,
    url,
    path: pathOf(request.url),
    query: [...new URL(request.url).searchParams],
    headers: Object.fromEntries(request.headers),
    sessionID: sessionIdOf(request.url, request.headers),
    body: bytes && (await describeBody(request.headers.get("Content-Type") ?? "", bytes)),
    start: Date.now(),
  });
  // GET and HEAD requests can't be built with a body, and nothing was read from them, so the
  // original goes on.
  if (!hasBody) return { entry, repeatable: request };
  const { method, headers } = request;
  return {
    entry,
    repeatable: new Request(request.url, { method, headers, body: bytes?.length ? bytes : undefined }),
  };
}

async function disturb(
  platform: Platform,
  entry: LogEntry,
  answer: () => Promise<Response>,
  line: Line,
): Promise<Response> {
  const { port, method, path, body, sessionID } = entry;
  // Stays undefined for a call without a known session; such a call has no person for a rule to
  // match.
  const userID = platform.sessions.list().find(({ id }) => id === sessionID)?.userID;
  const query = new URLSearchParams(entry.query);
  // Asked once per call, because rules count the calls they take for `skip` and `times`.
  const active = platform.rules.takeFor({ port, method, path, query, body, userID });
  if (active.length === 0) return answer();

  entry.rule = active.map(({ id }) => id).join(",");
  // One rule after the other, so delays add up: two of 100 ms make 200 ms.
  for (const { rule, ended } of active) {
    if (rule.delay) await new Promise((resolve) => setTimeout(resolve, rule.delay));
    if (rule.hold) await ended;
  }
  const rules = active.map(({ rule }) => rule);
  // `answer` has not run yet, so the call changes nothing on the platform.
  if (rules.some(({ drop }) => drop === "before")) return line.cut();

  // The last rule that brings an answer wins, and the API is not asked at all. Rules with just a
  // delay, hold, drop or patch don't count here.
  const given = rules.findLast(({ status, json, text }) => status ?? json ?? text);
  let response = given ? givenAnswer(given) : await answer();
  // `answer` sets these headers itself but was passed over. Without them a browser would hide the
  // given answer from a page of another origin.
  if (given && isApiPath(path)) {
    const origin = entry.headers.origin ?? null;
    for (const [name, value] of Object.entries(corsHeaders(platform, origin)))
      response.headers.set(name, value);
  }
  // Patches build on each other in the order of the rules and change given answers too.
  for (const { patch } of rules) if (patch !== undefined) response = await patched(response, patch);
  // The API has done its work, but the caller doesn't learn of it: a like is counted although the
  // connection breaks.
  if (rules.some(({ drop }) => drop === "after")) return line.cut();
  if (rules.some(({ drop }) => drop === "middle")) return line.cut(response);
  return response;
}

function givenAnswer({ status = 200, json, text, headers }: Rule): Response {
  if (json !== undefined) return Response.json(json, { status, headers });
  // A `Response` with one of these statuses must not have a body; the constructor throws if it
  // gets one.
  const hasBody = text !== undefined && ![204, 205, 304].includes(status);
  return new Response(hasBody ? text : null, { status, headers });
}

async function patched(response: Response, patch: unknown): Promise<Response> {
  if (!response.headers.get("Content-Type")?.includes("application/json")) return response;
  const headers = new Headers(response.headers);
  // The patched body has another length, so the old value would be wrong.
  headers.delete("Content-Length");
  return Response.json(mergePatch(await response.json(), patch), { status: response.status, headers });
}
