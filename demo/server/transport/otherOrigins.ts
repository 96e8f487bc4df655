/** Calls from another address: which ones belong to this platform, and what browsers are told about it. */
import type { Platform } from "../platform/Platform";

/** The addresses a session id may be sent to. */
export function isOwnOrigin(platform: Platform, origin: string): boolean {
  return origin === platform.origins.a || origin === platform.origins.b;
}

const allowedHeaders =
  "Accept, Content-Type, Quillmere-App, Quillmere-Session, Quillmere-Media-Meta, " +
  "X-Quillmere-App-Version, X-Quillmere-Features, X-Request-Id, X-Csrf-Token";

/** Lets the app call from another of its own origins, with cookies; strangers get no such permission. */
export function corsHeaders(platform: Platform, origin: string | null): Record<string, string> {
  if (!origin || !isOwnOrigin(platform, origin)) return { Vary: "Origin" };
  return {
    "Access-Control-Allow-Origin": origin,
    "Access-Control-Allow-Credentials": "true",
    "Access-Control-Allow-Methods": "GET, POST, PUT, DELETE",
    "Access-Control-Allow-Headers": allowedHeaders,
    Vary: "Origin",
  };
}
