/**
 * Pictures in rich content. Their stored addresses name the original, however large it is: `optimizeImages` holds
 * them back before the content enters the page, `loadImages` then loads each in the size of this screen.
 */
import { i18n } from "../../core/i18n/i18n";
import { changeHtml } from "../html/inertDocument";
import { ImageUtil, type Size } from "./ImageUtil";
import { preloadImg } from "./preloadImg";

const widget = ".content-widget, div[data-widget-src]";

/**
 * Prepares the pictures of a content's markup. An image gets the class "optimized" and, in place of `src`, the
 * attributes `data-original-src` (screen size) and `data-base-src` (as uploaded).
 */
export function optimizeImages<Html extends string | null | undefined>(
  html: Html,
  _contentType?: string,
): Html {
  return html && /<(?:img|figure)\b/i.test(html) ? changeHtml(html, prepareImages) : html;
}

export function prepareImages(root: ParentNode): void {
  root.querySelectorAll("img[src]").forEach(optimizeImage);
  root.querySelectorAll(".picture-gallery figure[data-src]").forEach(optimizeGalleryImage);
}

/** A widget shows its pictures by itself; they only get a reasonable size. */
function optimizeImage(image: Element): void {
  const url = image.getAttribute("src");
  if (!url) return;
  const screenSized = toScreenSize(url);
  if (image.closest(widget)) {
    image.setAttribute("loading", "lazy");
    image.setAttribute("src", screenSized);
    return;
  }
  image.classList.add("optimized");
  image.removeAttribute("src");
  image.setAttribute("data-original-src", screenSized);
  image.setAttribute("data-base-src", ImageUtil.getImageBaseURL(url));
}

/** The figures of a gallery carry their picture's address as `data-src`. */
function optimizeGalleryImage(figure: Element): void {
  const url = figure.getAttribute("data-src");
  if (!url) return;
  figure.setAttribute("data-original-src", toScreenSize(url));
  figure.setAttribute("data-base-src", ImageUtil.getImageBaseURL(url));
}

/** Undoes `prepareImages` in markup that is to be stored again. */
export function restoreImages(root: ParentNode): void {
  for (const image of root.querySelectorAll("img")) {
    const url = image.getAttribute("data-original-src") ?? image.getAttribute("src") ?? "";
    image.setAttribute("src", url.replace(/\/c_limit,[^/]*(?=\/v\d+\/)/, ""));
    image.classList.remove("optimized");
    if (image.classList.length === 0) image.removeAttribute("class");
    image.removeAttribute("loading");
  }
  for (const picture of root.querySelectorAll("img, .picture-gallery figure"))
    ["data-original-src", "data-base-src"].forEach((name) => picture.removeAttribute(name));
}

function toScreenSize(url: string): string {
  const limits = ImageUtil.getMaxScreenContentDimensions(1);
  return ImageUtil.resizeImage(url, { cMode: "limit", ...limits, adjustToRetina: true });
}

/** Sizes and loads the pictures below an element. Those of widgets wait for the widget, unless asked for. */
export function loadImages(root: Element | null | undefined, includeWidgets = false): void {
  if (!root) return;
  const belongsHere = (element: Element) => includeWidgets || !element.closest(widget);
  for (const image of root.querySelectorAll<HTMLImageElement>("img.optimized")) {
    if (belongsHere(image)) loadImage(image);
  }
  for (const figure of root.querySelectorAll<HTMLElement>(".picture-gallery .gallery-image[data-src]")) {
    if (belongsHere(figure)) sizeFigure(figure);
  }
}

function loadImage(image: HTMLImageElement): void {
  const url = image.getAttribute("data-original-src") || image.getAttribute("src");
  const size = sizeAttributes(image);
  if (!url) return;
  if (size) {
    // Its room is known, so it can wait until it comes near the screen.
    image.loading = "lazy";
    applySize(image, previewSize(image, size), size);
    showImage(image, url);
    return;
  }
  preloadImg(url, (loaded) => {
    const natural = { width: loaded.naturalWidth, height: loaded.naturalHeight };
    const size = storedSize(image, natural);
    applySize(image, previewSize(image, size), size);
    // The browser has it already when it is asked for in the same way.
    if (natural.width > 0) image.crossOrigin = loaded.crossOrigin;
    if (natural.width > 0 || !ImageUtil.imgIsTransformable(url)) showImage(image, url);
  });
}

function showImage(image: HTMLImageElement, url: string): void {
  image.src = url;
  image.removeAttribute("data-original-src");
}

function sizeFigure(figure: HTMLElement): void {
  const size = sizeAttributes(figure);
  if (size) {
    applySize(figure, previewSize(figure, size), size);
    return;
  }
  preloadImg(figure.getAttribute("data-src"), ({ naturalWidth: width, naturalHeight: height }) =>
    applySize(figure, previewSize(figure, { width, height }), { width, height }),
  );
}

/** Shares of the page tell no size. */
function pixels(element: Element, name: "width" | "height"): number {
  const value = element.getAttribute(name) ?? "";
  return value.includes("%") ? NaN : Number.parseInt(value, 10);
}

function sizeAttributes(element: Element): Size | undefined {
  const [width, height] = [pixels(element, "width"), pixels(element, "height")];
  return width && height ? { width, height } : undefined;
}

/** Many programs store one side alone, also to show a small picture of a large one. */
function storedSize(image: Element, { width, height }: Size): Size {
  const scale = Math.min(1, pixels(image, "width") / width || 1, pixels(image, "height") / height || 1);
  return { width: Math.round(width * scale), height: Math.round(height * scale) };
}

/** Pictures far higher than wide are read from top to bottom: fitted to the screen's height nobody could. */
export function _skipImageHeightOptimization(element: Element, size = sizeAttributes(element)): boolean {
  return size !== undefined && size.height > 2 * size.width;
}

function previewSize(element: Element, size: Size): Size {
  const limits = ImageUtil.getMaxScreenContentDimensions();
  const maxHeight = _skipImageHeightOptimization(element, size) ? size.height : limits.height;
  return ImageUtil.getPreviewSize(size.width, size.height, limits.width, maxHeight);
}

function applySize(element: Element, preview: Size, original: Size): void {
  if (!preview.width || !preview.height) return;
  const [width = 0, height = 0] = ImageUtil.adjustToRetina(preview.width, preview.height);
  element.setAttribute("width", String(Math.min(width, original.width)));
  element.setAttribute("height", String(Math.min(height, original.height)));
  element.setAttribute("role", "img");
  if (!element.getAttribute("alt")) {
    element.setAttribute("alt", element.getAttribute("title") || i18n.get("media.image"));
  }
  element.classList.remove("loading");
}
