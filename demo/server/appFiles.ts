/** The built app with its static files. The tenant's `app.json` and `files` come from the state and win. */
import { createHash } from "node:crypto";
import { readFileSync, statSync } from "node:fs";
import { extname, join, sep } from "node:path";
import type { AppConfig } from "../../src/core/api/records";
import { type Encoding, compress, compressOnce, encodingFor } from "./compression";
import { branchRecord } from "./people/userRecord";
import { mergePatch } from "./platform/mergePatch";
import type { Platform } from "./platform/Platform";

const types: Record<string, string> = {
  ".html": "text/html; charset=utf-8",
  ".js": "text/javascript; charset=utf-8",
  ".mjs": "text/javascript; charset=utf-8",
  ".css": "text/css; charset=utf-8",
  ".json": "application/json; charset=utf-8",
  ".webmanifest": "application/manifest+json",
  ".svg": "image/svg+xml",
  ".png": "image/png",
  ".jpg": "image/jpeg",
  ".gif": "image/gif",
  ".webp": "image/webp",
  ".ico": "image/x-icon",
  ".woff": "font/woff",
  ".woff2": "font/woff2",
  ".ttf": "font/ttf",
  ".eot": "application/vnd.ms-fontobject",
  ".wasm": "application/wasm",
  ".txt": "text/plain; charset=utf-8",
};

/** Files whose name holds a hash of their content never change. */
const hashedName = /-[\w-]{8}\.\w+$/;

interface ServedFile {
  body: Uint8Array<ArrayBuffer>;
  type: string;
  hash: string;
  /** When it was last changed on disk. */
  changed?: number;
  compressed: Partial<Record<Encoding, Promise<Uint8Array<ArrayBuffer>>>>;
}

/** Read and compressed once for all platforms of this process. */
const known = new Map<string, ServedFile>();

export function createAppFiles(platform: Platform, folder: string): (request: Request) => Promise<Response> {
  return async (request) => {
    const path = filePath(request.url);
    const file = fromState(platform, path) ?? fromDisk(folder, path) ?? startPageFor(folder, path, request);
    if (!file) return new Response("Not found", { status: 404 });
    return answer(request, file, hashedName.test(path) && file.changed !== undefined);
  };
}

/** The same files lie below "/" and "/src/". */
export function filePath(url: string): string {
  const { pathname } = new URL(url);
  const path = pathname.replace(/^\/src\//, "/");
  try {
    return decodeURI(path);
  } catch {
    return path;
  }
}

/** What the tenant's state holds for a path. */
export function fromState(platform: Platform, path: string): ServedFile | undefined {
  if (path === "/app.json") return servedFile(JSON.stringify(appConfig(platform)), types[".json"]!);
  const stored = platform.state.files.find(({ id }) => id === path);
  return stored && servedFile(stored.text, stored.type ?? types[extname(path)] ?? types[".html"]!);
}

function appConfig({ state }: Platform): AppConfig {
  const { app } = state;
  const branch = branchRecord({ state });
  return {
    ...app,
    branchSnapshot: mergePatch(branch, app.branchSnapshot ?? {}) as AppConfig["branchSnapshot"],
  };
}

function servedFile(content: string | Buffer, type: string): ServedFile {
  const body = new Uint8Array(Buffer.from(content));
  return { body, type, hash: createHash("sha1").update(body).digest("base64url"), compressed: {} };
}

function fromDisk(folder: string, path: string): ServedFile | undefined {
  const file = join(folder, path);
  if (!file.startsWith(folder + sep) || path.includes("\0")) return undefined;
  const stats = statSync(file, { throwIfNoEntry: false });
  if (!stats?.isFile()) return undefined;
  const old = known.get(file);
  if (old?.changed === stats.mtimeMs) return old;
  const type = types[extname(file)] ?? "application/octet-stream";
  const read = { ...servedFile(readFileSync(file), type), changed: stats.mtimeMs };
  known.set(file, read);
  return read;
}

/** Every address of the app leads to the one page; a missing script or picture does not. */
function startPageFor(folder: string, path: string, request: Request): ServedFile | undefined {
  const wantsPage = request.headers.get("Accept")?.includes("text/html") || extname(path) === "";
  return wantsPage ? fromDisk(folder, "/index.html") : undefined;
}

async function answer(request: Request, file: ServedFile, isImmutable: boolean): Promise<Response> {
  const etag = `"${file.hash}"`;
  const headers: Record<string, string> = {
    "Content-Type": file.type,
    ETag: etag,
    "Cache-Control": isImmutable ? "public, max-age=31536000, immutable" : "no-cache",
    // Other origins of the demo, such as a page that frames the app, read scripts and fonts, too.
    "Access-Control-Allow-Origin": "*",
    Vary: "Accept-Encoding",
  };
  if (request.headers.get("If-None-Match") === etag) return new Response(null, { status: 304, headers });
  const encoding = encodingFor(request.headers.get("Accept-Encoding"), file.type, file.body.length);
  if (!encoding) return new Response(file.body, { headers });
  file.compressed[encoding] ??=
    file.changed === undefined
      ? compress(encoding, file.body, 4)
      : compressOnce(encoding, file.body, file.hash);
  return new Response(await file.compressed[encoding], {
    headers: { ...headers, "Content-Encoding": encoding },
  });
}
