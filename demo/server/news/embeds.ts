/** What the platform knows about an outside address: enough to embed a video or to import an article. */
import type { Platform } from "../platform/Platform";
import { invalid } from "../platform/Refusal";
import { escapeHtml } from "../texts/plainText";
import type { Api } from "../transport/Call";

/** The demo reaches no outside site: it describes the address itself, and shows the platform's own player for videos. */
export function addEmbeds(api: Api, platform: Platform): void {
  api.get("/api/iframely", (c) => {
    const url = webAddress(c.req.query("url"));
    const provider_name = url.hostname.replace(/^www\./, "");
    const title = titleOf(url);
    if (!isVideo(url)) return c.json({ type: "link", title, url: url.href, provider_name });
    const [width, height] = [1280, 720];
    const player = `${platform.origins.b}/player?url=${encodeURIComponent(url.href)}`;
    const frame = `<iframe src="${escapeHtml(player)}" width="${width}" height="${height}" allowfullscreen></iframe>`;
    const still = platform.state.branch.config.backgroundImage?.compact;
    const thumbnail = {
      thumbnail_url: still?.url,
      thumbnail_width: still?.width,
      thumbnail_height: still?.height,
    };
    return c.json({
      type: "video",
      title,
      url: url.href,
      html: frame,
      width,
      height,
      ...thumbnail,
      provider_name,
    });
  });

  api.get("/api/embeds", (c) => {
    const url = webAddress(c.req.query("url"));
    const title = titleOf(url);
    const content = `<p>${escapeHtml(title)}</p>`;
    return c.json({ title, teaser: "", content, images: [], providerName: url.hostname, url: url.href });
  });
}

function webAddress(text = ""): URL {
  if (!URL.canParse(text) || !/^https?:$/.test(new URL(text).protocol)) throw invalid("url");
  return new URL(text);
}

function isVideo(url: URL): boolean {
  return (
    /(^|\.)(youtube\.com|youtu\.be|vimeo\.com)$/.test(url.hostname) || /\.(mp4|webm|mov)$/.test(url.pathname)
  );
}

/** "/2026/how-we-grow.html" reads "How we grow". */
function titleOf(url: URL): string {
  const last = url.pathname.split("/").findLast(Boolean) ?? url.hostname;
  const words = decodeURIComponent(last)
    .replace(/\.\w+$/, "")
    .replace(/[-_+]+/g, " ");
  return words.charAt(0).toUpperCase() + words.slice(1);
}
