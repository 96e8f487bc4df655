/** The pictures, files and videos of a post, taken out of its text to be shown as tiles. */
import { i18n } from "../../core/i18n/i18n";
import { createElement } from "../dom/createElement";
import { parseInert } from "../html/inertDocument";
import { sanitize, sanitizeURL } from "../html/sanitize";
import { ImageUtil, type Size } from "../images/ImageUtil";
import { UrlPatterns } from "../links/UrlPatterns";
import { getUrlFileParts } from "./urls";

/** One tile. */
export interface MediaBoxItem {
  /** Missing for the tile that leads to more. */
  type?: "image" | "attachment" | "video";
  /** The picture to show, where there is one. */
  filename?: string;
  aspectRatio: number;
  width?: number | string | null;
  height?: number | string | null;
  title?: string;
  classExtensions?: string[];
  /** Position of an image among the items. */
  dataId?: number;
  /** The element built for a file or video, or the caller's for "more". */
  el?: HTMLElement;
  figureTagName?: string;
}

/** One picture for the photo viewer. */
export interface PhotoViewerItem {
  src: string;
  w?: number;
  h?: number;
  dataId: number;
  title: string;
}

export interface MediaBoxData {
  imageData: MediaBoxItem[];
  forPreview: PhotoViewerItem[];
}

export const mediaBoxFragmentSelector = "img, .picture-gallery figure, .attachment, .video";

/** The media of a text, in its order. They belong to a document that is never shown. */
export function getMediaBoxFragments(html?: string | null): Element[] {
  return Array.from(parseInert(sanitize(html)).querySelectorAll(mediaBoxFragmentSelector));
}

/**
 * Takes each element from its place and makes it a tile. More than six elements become five tiles and, in the
 * element that the caller gives for it, the number of the others; with `all`, every one becomes a tile.
 */
export function getMediaBoxData(
  elements: Iterable<Element>,
  moreElement?: HTMLElement | null,
  all = false,
): MediaBoxData {
  const items = Array.from(elements);
  const hasMore = items.length > 6 && !all;
  const shown = hasMore ? items.slice(0, moreElement ? 5 : 6) : items;
  const data: MediaBoxData = { imageData: [], forPreview: [] };
  shown.forEach((element, position) => {
    element.remove();
    if (isImage(element)) addImage(data, element, position);
    else if (element.matches("figure, .attachment")) data.imageData.push(attachment(element));
    else if (element.matches(".video")) data.imageData.push(video(element));
  });
  if (hasMore && moreElement) data.imageData.push(moreTile(moreElement, items.length - shown.length));
  return data;
}

/** An image, or the figure that stands for one in a gallery. */
const isImage = (element: Element) => element.matches("img, figure[data-original-src], figure[data-src]");

function addImage(data: MediaBoxData, element: Element, dataId: number): void {
  const title = element.getAttribute("title") ?? "";
  const stored = element.getAttribute("data-src") ?? element.getAttribute("src") ?? "";
  const src = element.getAttribute("data-original-src") ?? stored;
  const size = screenSize(numberAttribute(element, "width"), numberAttribute(element, "height"));
  data.forPreview.push({ src, w: size?.width, h: size?.height, dataId, title });
  data.imageData.push({
    type: "image",
    filename: element.getAttribute("data-base-src") || src,
    aspectRatio: size ? size.width / size.height : ImageUtil.RATIO_16_9,
    classExtensions: ["item", "img", "clickable"],
    dataId,
    ...size,
    title,
  });
}

const numberAttribute = (element: Element, name: string) =>
  Number.parseInt(element.getAttribute(name) ?? "", 10) || undefined;

/** The size that this screen can show, at most the image's own. */
function screenSize(width?: number, height?: number): Size | undefined {
  if (!width || !height) return undefined;
  const limits = ImageUtil.getMaxScreenContentDimensions();
  const fitted = ImageUtil.getPreviewSize(width, height, limits.width, limits.height);
  const [fittedWidth = 0, fittedHeight = 0] = ImageUtil.adjustToRetina(fitted.width, fitted.height);
  return { width: Math.min(fittedWidth, width), height: Math.min(fittedHeight, height) };
}

function attachment(element: Element): MediaBoxItem {
  const link = sanitizeURL(element.getAttribute("href")) ?? "";
  const name = (element.querySelector(".title") ?? element.querySelector(".inner small"))?.textContent ?? "";
  const title = getUrlFileParts(name.trim(), "name");
  const extension = getUrlFileParts(link, "extension");
  const preview = backgroundImage(element.querySelector(".preview"));
  const kind = classNames(extension.toLowerCase(), !preview && "no-bg");

  const el = document.createElement("a");
  el.classList.add("clickable", ...kind);
  if (link) el.href = link;
  el.title = title;
  el.target = "_blank";
  el.append(label(title || extension.toUpperCase()));
  return {
    type: "attachment",
    filename: preview || link,
    ...storedSize(element),
    title,
    classExtensions: ["item", "attachment", "clickable", ...kind],
    el,
    figureTagName: "div",
  };
}

function video(element: Element): MediaBoxItem {
  const image = backgroundImage(element);
  const preview = image && isPicture(image) ? image : undefined;
  const kind = classNames(!preview && "no-bg");

  const el = document.createElement("div");
  el.classList.add("item", "video", "clickable", ...kind);
  for (const name of ["title", "data-url", "data-html"])
    el.setAttribute(name, element.getAttribute(name) ?? "");
  if (preview) {
    el.setAttribute("data-preview", preview);
    el.style.backgroundImage = `url("${preview}")`;
  }
  const play = createElement("button", "yq-icon yq-icon-play no-styles");
  play.setAttribute("aria-label", i18n.get("video.play"));
  play.append("|");
  el.append(label(play));
  return {
    type: "video",
    filename: "",
    ...storedSize(element),
    classExtensions: ["item", "video", "clickable"],
    el,
    figureTagName: "div",
  };
}

const isPicture = (url: string) =>
  ImageUtil.imgIsTransformable(url) || UrlPatterns.imageUrlPattern.test(url.split("?")[0] ?? "");

/** The address in an element's own style, where it is safe to use in one again. */
function backgroundImage(element: Element | null): string | undefined {
  const style = element?.getAttribute("style") ?? "";
  return sanitizeURL(/url\(\s*["']?(.*?)["']?\s*\)/i.exec(style)?.[1]);
}

/** Each name as the page's styles can name it: without anything but letters, digits and dashes. */
const classNames = (...names: (string | false)[]) =>
  names.flatMap((name) => (name && name.replace(/[^\p{L}\p{N}_-]/gu, "")) || []);

function storedSize(element: Element): Pick<MediaBoxItem, "width" | "height" | "aspectRatio"> {
  const [width, height] = [element.getAttribute("width"), element.getAttribute("height")];
  return { width, height, aspectRatio: Number(width) / Number(height) || ImageUtil.RATIO_16_9 };
}

function label(content: string | Node): HTMLElement {
  return createElement("span", "label", content);
}

function moreTile(element: HTMLElement, count: number): MediaBoxItem {
  const text = label(`+${count}`);
  text.append(document.createElement("br"), i18n.get("rendering.more"));
  element.replaceChildren(text);
  element.classList.add("more", "item");
  return { aspectRatio: ImageUtil.RATIO_16_9, el: element, figureTagName: "div" };
}
