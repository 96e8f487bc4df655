/**
 * The rules that hold for every call: where the session travels, which headers a call needs, when a CSRF
 * token is due, who may come without a session, and how errors and other origins are answered.
 */
import type { Context, MiddlewareHandler } from "hono";
import type { ErrorRecord } from "../../../src/core/api/records";
import { pathOf, sessionIdOf } from "../platform/addresses";
import { pathPattern } from "../platform/CallLog";
import type { Platform } from "../platform/Platform";
import { Reader } from "../platform/Reader";
import { Refusal, missing } from "../platform/Refusal";
import type { Session } from "../platform/Sessions";
import { type Call, type Variables, isForm } from "./Call";
import { interruption } from "./interruptions";

/** Tells whether a call is among these. "*" stands for one segment, "**" for any number of them. */
function oneOf(...calls: string[]): (call: string) => boolean {
  const patterns = calls.map(pathPattern);
  return (call) => patterns.some((matches) => matches(call));
}

/** Calls that work for everybody. */
const isOpen = oneOf(
  "GET /auth/**",
  "POST /api/sessions",
  "POST /api/sessions/*",
  "POST /api/recoveries",
  "POST /api/password-resets",
  "POST /api/verifications",
  "POST /api/users",
  "GET /api/branch/legal",
  "GET /api/redirect",
  "POST /tracking/event",
);

/** What visitors of the public area may read, each with its public records only. */
const isPublic = oneOf(
  "GET /api/menu",
  "GET /api/menu/**",
  "GET /api/posts",
  "GET /api/posts/*",
  "GET /api/channels/*/articles",
  "GET /api/articles/*/comments",
  "GET /api/comments/*",
  "GET /api/comments/*/comments",
  "GET /api/installations/*",
  "GET /api/plugins/*",
  "GET /api/search/discover",
  "POST /api/search",
  "POST /api/search/filters/**",
  "GET /api/movingimage/**",
);

/** Addresses that the browser opens as pages or that forms post to: no headers of the app can be expected. */
const isPage = oneOf("GET /auth/*/*", "GET /api/redirect", "GET /api/integrations/auth/**");

/** Calls that a demand never holds up, because they lead out of it. */
const isNeverInterrupted = oneOf(
  "GET /auth/**", // the discovery checks by itself: its answer is a session
  "POST /api/sessions",
  "POST /api/sessions/*",
  "DELETE /api/sessions",
  "POST /api/recoveries",
  "POST /api/users/me",
  "PUT /api/users/me",
  "PUT /api/users/me/config",
  "GET /api/branch/legal",
  "POST /tracking/event",
);

const appHeaders = ["Quillmere-App", "X-Quillmere-App-Version", "X-Quillmere-Features", "X-Request-Id"];

/** Identifies the reader of a call and refuses what a real platform would refuse. */
export function checkCall(platform: Platform, port: "a" | "b"): MiddlewareHandler<{ Variables: Variables }> {
  return async (c, next) => {
    const { method, url } = c.req;
    const path = pathOf(url);
    const call = `${method} ${path}`;
    const lifetime = platform.state.options.sessionLifetime;
    const session = platform.sessions.use(sessionIdOf(url, c.req.raw.headers), lifetime);
    const isVisitor = !session && hasPublicToken(platform, c.req.query("token"));
    const reader = new Reader(
      platform,
      calledOrigin(c),
      session?.userID,
      session,
      isVisitor,
      c.req.header("Accept-Language"),
    );
    c.set("reader", reader);

    if (!isPage(call)) checkHeaders(c);
    if (!isOpen(call)) checkReader(reader, call);
    const signsIn = isOpen(call) && isForm(c);
    if (session && !["GET", "HEAD"].includes(method) && !signsIn) {
      checkCsrfToken(session, c.req.header("X-Csrf-Token"));
    }
    if (session && reader.user && !isNeverInterrupted(call)) {
      const query = new URL(url).searchParams;
      const due = platform.demandOn(session, { port, method, path, query, body: await jsonOrNothing(c) });
      if (due) throw interruption(reader, session, due);
    }
    await next();
  };
}

/** As the app knows it: a web server in front of this one hands it on. */
function calledOrigin({ req }: Call): string {
  return `${req.header("X-Forwarded-Proto") ?? "http"}://${new URL(req.url).host}`;
}

function hasPublicToken(platform: Platform, token: string | undefined): boolean {
  const expected = platform.state.app.publicArea?.apiToken;
  return expected !== undefined && token === expected;
}

function checkHeaders(c: Call): void {
  if (isForm(c)) return;
  for (const name of appHeaders) if (!c.req.header(name)) throw missing(name);
}

/** Apps cannot rely on a name: writes are refused by another one. */
function checkReader({ user, isVisitor }: Reader, call: string): void {
  if (user || (isVisitor && isPublic(call))) return;
  throw new Refusal(call.startsWith("GET ") ? "NotAuthenticatedException" : "UnknownSessionException");
}

function checkCsrfToken(session: Session, token: string | undefined): void {
  if (token === session.csrfToken) session.csrfProven = true;
  else if (session.csrfProven) throw new Refusal("InvalidCsrfTokenException");
}

async function jsonOrNothing(c: Call): Promise<unknown> {
  if (!c.req.header("Content-Type")?.includes("application/json")) return undefined;
  return c.req.json().catch(() => undefined);
}

export function answerError(error: Error, c: Context): Response {
  if (error instanceof Refusal) return c.json(error.record, error.status as 400);
  console.error(error);
  const record: ErrorRecord = { type: "InternalServerException", identifier: 500 };
  return c.json(record, 500);
}
