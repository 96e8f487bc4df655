/**
 * The neighbours of the platform, all on the second port: media server, video platform, telemetry, plugin
 * pages, the chat, and a site that frames the app.
 */
import { Hono } from "hono";
import { readFileSync } from "node:fs";
import { join } from "node:path";
import { type RenderMedia, serveMedia } from "../media/mediaServer";
import { takeVideoPart } from "../media/movingimage";
import type { Platform } from "../platform/Platform";
import { escapeHtml } from "../texts/plainText";
import { isOwnOrigin } from "../transport/otherOrigins";

const pages = join(import.meta.dirname, "../../neighbours");

export function createOtherHosts(platform: Platform, renderMedia: RenderMedia): Hono {
  const hosts = new Hono();
  const { origins } = platform;
  /** A page or script from the folder of the neighbours, with the addresses of this platform filled in. */
  const file = (name: string, values: Record<string, string> = {}) =>
    readFileSync(join(pages, name), "utf8").replace(/%(\w+)%/g, (placeholder, key: string) => {
      const value = { APP: origins.a, HERE: origins.b, ...values }[key];
      return value === undefined ? placeholder : escapeHtml(value);
    });
  const script = { "Content-Type": "text/javascript; charset=utf-8" };

  hosts.use(async (c, next) => {
    const origin = c.req.header("Origin");
    if (c.req.method !== "OPTIONS") await next();
    else c.res = new Response(null, { status: 204 });
    const isOwn = origin !== undefined && isOwnOrigin(platform, origin);
    c.header("Access-Control-Allow-Origin", isOwn ? origin : "*");
    if (isOwn) c.header("Access-Control-Allow-Credentials", "true");
    c.header("Vary", "Origin");
    if (c.req.method !== "OPTIONS") return;
    c.header("Access-Control-Allow-Methods", "GET, POST, PUT, DELETE");
    c.header("Access-Control-Allow-Headers", c.req.header("Access-Control-Request-Headers") ?? "*");
  });

  hosts.get("/files/*", (c) => serveMedia(c, platform, renderMedia));

  hosts.post("/video-platform/uploads/:id", async (c) => {
    const part = new Uint8Array(await c.req.arrayBuffer());
    return c.body(null, takeVideoPart(platform, c.req.param("id"), c.req.raw.headers, part) as 200);
  });
  hosts.get("/video-platform/films/:id", (c) => {
    const address = filmAddress(platform, c.req.param("id"));
    return address ? c.redirect(address) : c.notFound();
  });
  hosts.get("/v2/embed.js", (c) => c.body(file("videoPlayer.js"), 200, script));
  hosts.get("/play/player/:player/video/:video", (c) =>
    c.req.query("token") === platform.mediaToken ? c.json({}) : c.json({}, 403),
  );
  hosts.get("/video", (c) =>
    c.html(file("video.html", { FILM: filmAddress(platform, c.req.query("video-id")) })),
  );
  // Stands for the players of video sites. It reaches none of them: only plain film files are shown.
  hosts.get("/player", (c) => {
    const url = c.req.query("url") ?? "";
    return c.html(file("video.html", { FILM: /\.(mp4|webm|mov)$/.test(url) ? url : "" }));
  });

  hosts.post("/vorne/event", (c) => c.body(null, 204));
  hosts.get("/sso/loggedin.html", (c) => c.html(file("loggedIn.html")));
  hosts.get("/plugins/:name{.+}", (c) => c.html(file("plugin.html")));
  hosts.get("/sites/shuttle", (c) => c.html(file("shuttle.html")));
  hosts.get("/sharepoint", (c) => c.html(file("sharePoint.html")));
  hosts.get("/tab-page.js", (c) => c.body(file("tabPage.js"), 200, script));
  hosts.get("/blocks/countdown.js", (c) => c.body(file("countdown.js"), 200, script));
  hosts.get("/chat/chat.js", (c) => c.body(file("chat.js"), 200, script));
  hosts.notFound((c) => c.text("Not found", 404));
  return hosts;
}

/** Where the film lies that somebody uploaded to the video platform. */
function filmAddress({ state }: Platform, videoID: string | undefined): string {
  return state.media.find(({ id }) => id === videoID)?.transformations?.t_mp4?.resourceInfo.url ?? "";
}
