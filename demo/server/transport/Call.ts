/** What every capability gets to work with: the call, who reads it, and the record it brought. */
import type { Context, Hono } from "hono";
import type { Reader } from "../platform/Reader";
import { missing } from "../platform/Refusal";

export interface Variables {
  reader: Reader;
}

export type Api = Hono<{ Variables: Variables }>;

export type Call = Context<{ Variables: Variables }>;

/** Posted by the browser itself at the end of a sign-in with cookies. */
export function isForm(c: Call): boolean {
  return (c.req.header("Content-Type") ?? "").startsWith("application/x-www-form-urlencoded");
}

/** The JSON record that a call brought. */
export async function bodyOf<T extends object>(c: Call): Promise<Partial<T>> {
  if (!c.req.header("Content-Type")?.includes("application/json")) throw missing("Content-Type");
  const body: unknown = await c.req.json().catch(() => ({}));
  return typeof body === "object" && body !== null ? (body as Partial<T>) : {};
}

/** Some platforms tell in this way that all is done, others by the status 204 or an empty record. */
export const emptyJson = (c: Call): Response => c.body("", 200, { "Content-Type": "application/json" });
