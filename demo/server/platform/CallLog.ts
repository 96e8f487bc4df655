/** Every call that reached the platform, for tests that ask what was sent. */
import { createHash } from "node:crypto";

export type Port = "a" | "b" | "c";

export interface LogEntry {
  no: number;
  port: Port;
  method: string;
  /** Exactly as received. */
  url: string;
  /** Without the session part. */
  path: string;
  query: [string, string][];
  headers: Record<string, string>;
  sessionID?: string;
  /** JSON as a record, files as size, type and hash, other text as it is. */
  body?: unknown;
  start: number;
  end?: number;
  /** 0 = cut off or not answered yet. */
  status: number;
  /** The rules that changed the call. */
  rule?: string;
}

export interface LogQuery {
  port?: string;
  method?: string;
  path?: string;
  /** Only calls after the one with this `no`. */
  since?: number;
}

/** A demo may run for days. */
const mostEntries = 10_000;

export class CallLog {
  private entries: LogEntry[] = [];
  private count = 0;
  private readonly waiting = new Set<() => void>();

  add(entry: Omit<LogEntry, "no" | "status">): LogEntry {
    const added: LogEntry = { no: ++this.count, ...entry, status: 0 };
    this.entries.push(added);
    if (this.entries.length > mostEntries) this.entries.shift();
    return added;
  }

  finish(entry: LogEntry, status: number): void {
    entry.status = status;
    entry.end = Date.now();
    for (const check of this.waiting) check();
  }

  find({ port, method, path, since = 0 }: LogQuery): LogEntry[] {
    const isOnPath = path === undefined ? () => true : pathPattern(path);
    return this.entries.filter(
      (entry) =>
        entry.no > since &&
        (!port || entry.port === port) &&
        (!method || entry.method === method.toUpperCase()) &&
        isOnPath(entry.path),
    );
  }

  /** Answers as soon as `count` finished calls match, at the latest after `wait` ms with what is there. */
  async waitFor(query: LogQuery, count: number, wait: number): Promise<LogEntry[]> {
    const finished = () => this.find(query).filter(({ end }) => end !== undefined).length >= count;
    if (!finished()) {
      await new Promise<void>((resolve) => {
        const stop = () => {
          clearTimeout(timer);
          this.waiting.delete(check);
          resolve();
        };
        const timer = setTimeout(stop, wait);
        const check = () => {
          if (finished()) stop();
        };
        this.waiting.add(check);
      });
    }
    return this.find(query);
  }

  /** Numbers go on, so that `since` stays true. */
  clear(): void {
    this.entries = [];
  }
}

/** "*" stands for one segment, "**" for any number of them. */
export function pathPattern(pattern: string): (path: string) => boolean {
  const source = pattern
    .split(/(\*\*|\*)/)
    .map((part) =>
      part === "**" ? ".*" : part === "*" ? "[^/]+" : part.replace(/[.+?^${}()|[\]\\]/g, "\\$&"),
    )
    .join("");
  const expression = new RegExp(`^${source}$`);
  return (path) => expression.test(path);
}

export async function describeBody(contentType: string, body: Uint8Array<ArrayBuffer>): Promise<unknown> {
  if (body.length === 0) return undefined;
  const describeFile = (bytes: Uint8Array, type: string) => ({
    size: bytes.length,
    type,
    sha256: createHash("sha256").update(bytes).digest("hex"),
  });
  if (contentType.startsWith("multipart/form-data")) {
    const form = await new Response(body, { headers: { "Content-Type": contentType } }).formData();
    const fields: Record<string, unknown> = {};
    for (const [name, value] of form) {
      fields[name] =
        typeof value === "string"
          ? value
          : describeFile(new Uint8Array(await value.arrayBuffer()), value.type);
    }
    return fields;
  }
  if (contentType.startsWith("application/x-www-form-urlencoded")) {
    return Object.fromEntries(new URLSearchParams(Buffer.from(body).toString()));
  }
  if (!/json|^text\//.test(contentType)) return describeFile(body, contentType);
  const text = Buffer.from(body).toString();
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}
