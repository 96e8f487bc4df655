/** Turns the place of a video in rich content, which holds the player's markup as text, into the player. */
import { parseURL } from "../../core/common/parseURL";
import { App } from "../../core/config/App";
import { createElement } from "../dom/createElement";
import { sanitize, type SafeHtml } from "../html/sanitize";
import { htmlFragment } from "../html/writeHtml";
import { Spinner } from "../spinner/Spinner";

export interface VideoOptions {
  autoplay?: boolean;
  /** Leaves alone what would play in a frame. */
  noFrames?: boolean;
}

export function replaceVideo(placeholder: HTMLElement, options: VideoOptions = {}): void {
  if (placeholder.classList.contains("loading")) return;
  const markup = htmlFragment(playerMarkup(placeholder.getAttribute("data-html")));
  const frame = options.noFrames ? null : markup.querySelector("iframe");
  const video = markup.querySelector("video");
  if (frame) showFrame(placeholder, frame, options.autoplay);
  else if (video) showVideo(placeholder, video, options.autoplay);
}

function playerMarkup(encoded: string | null): SafeHtml {
  try {
    return sanitize(decodeURIComponent(encoded ?? ""), "basic", { allowIFrame: true });
  } catch {
    return sanitize("");
  }
}

/** The player alone, without what stood around it. */
function holder(player: HTMLElement): HTMLElement {
  player.classList.remove("video");
  const blocker = createElement("div", "blocker", player);
  return createElement("div", "video replaced", blocker);
}

function showFrame(placeholder: HTMLElement, frame: HTMLIFrameElement, autoplay?: boolean): void {
  const compact = { width: 1, radius: 3, length: 2, lines: 9 };
  const spinner = new Spinner({ parent: placeholder }, App.isCompact ? compact : {});
  placeholder.classList.add("loading");
  if (autoplay) playVideoIframe(frame);
  const element = holder(frame);
  element.style.display = "none";
  const onLoad = () => {
    placeholder.remove();
    spinner.hide();
    element.style.display = "";
    onLoadVideoIframe(frame, autoplay);
  };
  frame.addEventListener("load", onLoad, { once: true });
  placeholder.before(element);
}

function showVideo(placeholder: HTMLElement, video: HTMLVideoElement, autoplay?: boolean): void {
  if (App.isMobile) video.preload = "none";
  placeholder.replaceWith(holder(video));
  if (autoplay) playVideo(video);
}

/** Asks the player in the frame to start by itself. To be called before the frame loads. */
export function playVideoIframe(frame: HTMLIFrameElement): void {
  frame.allow = "autoplay; fullscreen; encrypted-media; picture-in-picture";
  const url = parseURL(frame.src);
  if (!url) return;
  url.searchParams.set("autoplay", "1");
  frame.src = url.href;
}

/** Lets the keyboard control a player that has just been started. */
export function onLoadVideoIframe(frame: HTMLIFrameElement, autoplay?: boolean): void {
  if (autoplay) frame.focus();
}

export function playVideo(video: HTMLVideoElement): void {
  // Where the browser refuses, the player's own button remains.
  video.play().catch(() => undefined);
}
