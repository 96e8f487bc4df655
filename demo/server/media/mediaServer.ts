/** The media server: drawn pictures of the demo content and uploaded files, in the size their address asks for. */
import type { Context } from "hono";
import { mediaCookie } from "../platform/addresses";
import { type Platform, type Upload, withoutExtension } from "../platform/Platform";
import { transformImage } from "./transformImage";

export type RenderMedia = (path: string) => Promise<Upload | undefined>;

/** Transformations, then the version and the rest of the address. */
const address = /^(\/.+?\/upload\/)((?:(?!v\d+\/)[^/]+\/)*)(v\d+\/.+)$/;

const rendered = new Map<string, Promise<Upload | undefined>>();

const mostRendered = 600;

export async function serveMedia(c: Context, platform: Platform, render: RenderMedia): Promise<Response> {
  const { pathname } = new URL(c.req.url);
  if (!mayRead(c, platform, pathname)) return c.text("", 403);
  const file = (await uploaded(platform, pathname)) ?? (await renderOnce(pathname, render));
  if (!file) return c.text("", 404);
  const headers: Record<string, string> = {
    "Content-Type": file.type,
    "Cache-Control": "public, max-age=31536000, immutable",
    "X-Content-Type-Options": "nosniff",
  };
  // Uploaded pages and drawings may hold scripts: they run for nobody.
  if (/html|xml|svg/.test(file.type)) headers["Content-Security-Policy"] = "sandbox";
  return withRange(c.req.header("Range"), file.body, headers);
}

/** With secured pictures, an address with a signature also needs the cookie or the token of somebody signed in. */
function mayRead(c: Context, platform: Platform, path: string): boolean {
  if (!path.includes("/sec_") || !platform.hasFlag("secure_media_cookie")) return true;
  const cookie = c.req.header("Cookie") ?? "";
  return (
    c.req.query("token") === platform.mediaToken || cookie.includes(`${mediaCookie}=${platform.mediaToken}`)
  );
}

async function uploaded(platform: Platform, path: string): Promise<Upload | undefined> {
  const [, start = "", transformations = "", rest = ""] = address.exec(path) ?? [];
  const original = platform.uploads.get(withoutExtension(start + rest));
  if (!original) return undefined;
  const segments = transformations.split("/").filter(Boolean);
  const extension = /\.(\w+)$/.exec(path)?.[1] ?? "";
  const isPicture = original.type.startsWith("image/");
  if (isPicture && segments.length === 0 && original.extension === extension) return original;
  if (isPicture) return transformImage(original, segments, extension);
  return /^(jpg|png|webp)$/.test(extension) ? transformImage(filmStill, segments, extension) : original;
}

/** The stand-in decodes no films: one picture stands for the frames of all. */
const filmStill: Upload = {
  type: "image/svg+xml",
  body: new Uint8Array(
    Buffer.from(
      `<svg xmlns="http://www.w3.org/2000/svg" width="1280" height="720"><rect width="1280" height="720" fill="#1d3a33"/>
      <circle cx="640" cy="360" r="90" fill="#ffffff22"/><path d="M612 310l80 50-80 50z" fill="#fff"/></svg>`,
    ),
  ),
};

/** Drawing takes time: every platform of this process shares what was drawn once. */
function renderOnce(path: string, render: RenderMedia): Promise<Upload | undefined> {
  const known = rendered.get(path);
  if (known) return known;
  const file = render(path);
  rendered.set(path, file);
  file.catch(() => rendered.delete(path));
  if (rendered.size > mostRendered) rendered.delete(rendered.keys().next().value!);
  return file;
}

/** Players ask for a part of a film when somebody jumps in it. */
function withRange(
  range: string | undefined,
  body: Upload["body"],
  headers: Record<string, string>,
): Response {
  const [, first, last] = /^bytes=(\d+)-(\d*)$/.exec(range ?? "") ?? [];
  if (first === undefined) return new Response(body, { headers: { ...headers, "Accept-Ranges": "bytes" } });
  const start = Number(first);
  const end = Math.min(last ? Number(last) : Infinity, body.length - 1);
  if (start > end)
    return new Response(null, { status: 416, headers: { "Content-Range": `bytes */${body.length}` } });
  return new Response(body.subarray(start, end + 1), {
    status: 206,
    headers: { ...headers, "Content-Range": `bytes ${start}-${end}/${body.length}` },
  });
}
