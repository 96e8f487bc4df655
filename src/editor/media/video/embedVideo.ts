/** Asks the platform how a video is embedded, and writes the markup that stands for it in texts. */
import { api } from "../../../core/api/api";
import type { PostVideo } from "../../../core/api/records";
import { cssUrl } from "../../../ui-kit/images/cssUrl";
import { encodeHTML, plainText } from "../../../ui-kit/html/sanitize";

/**
 * Looks a video up and returns a copy with its title, its picture and the html that stands for it
 * in texts. embedVideo fetches the answer; describeVideo makes no request itself, settles the
 * player and packs it, encoded, into a placeholder element. Its error for an address without a
 * video becomes the rejection of embedVideo.
 */
export interface EmbedAnswer {
  type?: string;
  title?: string;
  description?: string;
  url?: string;
  html?: string;
  width?: number;
  height?: number;
  thumbnail_url?: string;
  thumbnail_width?: number;
  thumbnail_height?: number;
  provider_name?: string;
}

/** Rejects when the address leads to no video. */
export async function embedVideo(video: PostVideo): Promise<PostVideo> {
  const parameters = { url: video.url, nowrap: "on", callback: "" };
  const request = { type: "GET", contentType: "application/json; charset=UTF-8" };
  return describeVideo(video, await api.call<EmbedAnswer>("iframely", parameters, request));
}

export function describeVideo(video: PostVideo, answer: EmbedAnswer): PostVideo {
  const url = video.url || (answer.url ?? "");
  const described: PostVideo = { ...video, url };
  let { html = "" } = answer;
  const isVideo = answer.type === "video" || (answer.type === "link" && answer.title === "Video");
  if (!isVideo) {
    // Only the end of the address counts, in either case: "Film.MP4" passes, "film.mp4?x=1" does
    // not.
    if (!/\.(ogg|ogv|mp4|webm)$/i.test(url)) throw new Error(`No video: ${url}`);
    html = `<video class="video" controls src="${encodeHTML(url)}" />`;
    described.width ??= answer.width;
    described.height ??= answer.height;
  }
  if (answer.thumbnail_url) {
    const { thumbnail_url, thumbnail_width: width, thumbnail_height: height } = answer;
    // Spread last, so what the chosen picture has wins over the answer.
    described.thumbnail = { url: thumbnail_url, width, height, ...video.thumbnail };
  }
  const title = plainText(answer.title || answer.description);
  if (title) described.title = title;
  // Comes last because the markup is written from the address, title and picture settled above.
  described.html = writeMarkup(described, completePlayer(html, described.thumbnail?.url), answer);
  return described;
}

function completePlayer(html: string, still?: string): string {
  // Each replacement changes the first match only. An address like "//player.example/1" gets
  // https, so it does not depend on the protocol of the page.
  const player = html.replace("<iframe", '<iframe class="video"').replace(/src=(["'])\/\//, "src=$1https://");
  const needsStill = still && player.startsWith("<video") && !player.includes("poster=");
  // A function, because "$&" in a replacement string would insert the match instead of standing
  // for itself.
  return needsStill ? player.replace("<video", () => `<video poster="${encodeHTML(still)}"`) : player;
}

function writeMarkup(
  { url, title, height, thumbnail }: PostVideo,
  player: string,
  answer: EmbedAnswer,
): string {
  const still = thumbnail?.url ? `background-image:${cssUrl(thumbnail.url)}; ` : "";
  // The height is the video's own, else the answer's, else 270.
  const attributes = {
    class: `mceNonEditable video ${answer.provider_name?.toLowerCase() ?? ""}`,
    title: title || url,
    style: `height: ${height ?? answer.height ?? 270}px; ${still}`,
    "data-url": url,
    "data-html": encodeURIComponent(player),
    "data-mce-contenteditable": "false",
    contenteditable: "false",
  };
  const written = Object.entries(attributes).map(([name, value]) => `${name}="${encodeHTML(value)}"`);
  return `<div ${written.join(" ")}><span class="blocker"></span></div>`;
}
