/** The markup that the platform's editor stores for pictures, galleries, videos, attachments and widgets. */
import type { Html } from "../../../src/core/api/records";
import { documentSize } from "../../media/documents/documents";
import { pictureSize } from "../../media/pictureSize";
import type { MediaLibrary } from "./mediaLibrary";

/**
 * `name` finds the picture in the media library; `title` is the plain text shown with it and is
 * escaped when written.
 */
interface TitledPicture {
  name: string;
  title: string;
}

/**
 * The ampersand has to be replaced first: done last, it would turn the "&lt;" made from "<" into
 * "&amp;lt;".
 */
export function escapeHtml(text: string): Html {
  return text.replaceAll("&", "&amp;").replaceAll("<", "&lt;").replaceAll(">", "&gt;");
}

/**
 * Escapes double quotes only, so the values have to stand in double quotes, as they do in
 * `element` and `picture`.
 */
function escapeAttribute(value: string | number): string {
  return escapeHtml(String(value)).replaceAll('"', "&quot;");
}

/**
 * Escapes the attribute values but writes `inner` as it is, so callers must escape plain text
 * themselves and can nest elements freely. A closing tag is always written, which is why `picture`
 * builds its `img` by hand.
 */
export function element(tag: string, attributes: Record<string, string | number>, inner = ""): Html {
  const written = Object.entries(attributes).map(([name, value]) => ` ${name}="${escapeAttribute(value)}"`);
  return `<${tag}${written.join("")}>${inner}</${tag}>`;
}

export function picture(media: MediaLibrary, { name, title }: TitledPicture): Html {
  // The size may be unknown to the library; it is then written as 0.
  const { url, width = 0, height = 0 } = media.image(name);
  const text = escapeAttribute(title);
  return `<img src="${url}" width="${width}" height="${height}" alt="${text}" title="${text}">`;
}

/** The pictures of an update, which stand together below its text. */
export function mediaBox(media: MediaLibrary, names: string[]): Html {
  // The pictures of an update have no titles, so their alternative text is empty.
  const pictures = names.map((name) => ({ name, title: "" }));
  const [first] = pictures;
  if (!first) return "";
  // A single picture stands as a plain image; from two on they become a gallery. An empty list has
  // already returned no markup at all.
  const inner = pictures.length > 1 ? gallery(media, pictures) : picture(media, first);
  return `\n<div class="media-box">${inner}</div>`;
}

/**
 * Indexed by the number of pictures: two give "one", three "two" and four "three", while five or
 * more run past the end and become "multiple".
 */
const galleryCounts = ["single", "single", "one", "two", "three"];

/** Tiles, or with "slideshow" one picture at a time. */
export function gallery(media: MediaLibrary, pictures: TitledPicture[], type = "thumbnails"): Html {
  const figures = pictures.map(({ name, title }) => {
    const { url } = media.image(name);
    const { width, height } = pictureSize(name);
    // `data-src` keeps the full picture, while the tile's background asks for a version at most
    // 600 wide by adding a step after `/upload/`. An address without that part stays unchanged.
    return element("figure", {
      class: "gallery-image",
      "data-src": url,
      title,
      "data-label": `${name}.jpg`,
      style: `background-image: url('${url.replace("/upload/", "/upload/c_limit,w_600/")}');`,
      height,
      width,
    });
  });
  const count = galleryCounts[pictures.length] ?? "multiple";
  return element(
    "div",
    { class: `picture-gallery plugin mceNonEditable ${count}`, "data-type": type },
    figures.join(""),
  );
}

export function attachment(media: MediaLibrary, name: string, title: string): Html {
  // The part after the last dot, so "plan.v2.pdf" gives "pdf". It serves as the label in capitals
  // and as a class of the link.
  const extension = name.split(".").at(-1) ?? "";
  // Title and file name are escaped here because `element` passes inner markup through untouched.
  const inner = [
    element("span", { class: "type" }, extension.toUpperCase()),
    element("span", { class: "title" }, escapeHtml(title)),
    element("small", {}, escapeHtml(name)),
    element("span", { class: "size" }, formatSize(documentSize(name))),
  ].join("");
  return element(
    "a",
    {
      class: `attachment plugin mceNonEditable ${extension} with-title with-size`,
      href: media.document(name),
      target: "_blank",
    },
    element("span", { class: "inner" }, inner),
  );
}

export function videoBlock(media: MediaLibrary, name: string, title: string): Html {
  const { url, thumbnail } = media.film(name, title);
  // The complete player is kept percent-encoded in `data-html`, so its quotes and angle brackets
  // cannot break the attribute; the block itself shows just the thumbnail as background.
  const player = `<video controls poster="${thumbnail?.url}"><source src="${url}" type="video/mp4"></video>`;
  return element(
    "div",
    {
      class: "mceNonEditable video",
      title,
      style: `height: 360px; background-image:url('${thumbnail?.url}');`,
      "data-url": url,
      "data-html": encodeURIComponent(player),
    },
    '<span class="blocker"></span>',
  );
}

interface WidgetFrame {
  title?: string;
  onCard?: boolean;
}

/** A widget in stored content; what stands inside is shown where the widget cannot be. */
export function widget(
  type: string,
  { title = "", onCard = false }: WidgetFrame,
  settings: Record<string, string | number>,
  inner = "",
): Html {
  // Settings get the prefix `data-widget-conf-`, so `limit` becomes `data-widget-conf-limit`. They
  // are spread last, and a setting called `design` would replace the default "2".
  return element(
    "div",
    {
      "data-widget-src": `internal://quillmere.content.widgets.${type}`,
      "data-widget-type": type,
      "data-widget-title": title,
      "data-widget-on-card": String(onCard),
      "data-widget-visible-onlyif-groups": "",
      "data-widget-conf-device-visibility": "",
      "data-widget-conf-design": "2",
      ...Object.fromEntries(
        Object.entries(settings).map(([key, value]) => [`data-widget-conf-${key}`, value]),
      ),
    },
    inner,
  );
}

/** `items` are list items with one link each. */
export function quickLinks(items: Html, type = "tiles", frame: WidgetFrame = {}): Html {
  // The items go into the list unescaped and must already be finished markup.
  return widget("QuickLinks", frame, { type, "secondary-column-mode": "true" }, `<ul>${items}</ul>`);
}

/** The largest part of a picture that has the ratio, from its middle. */
export function crop(media: MediaLibrary, name: string, ratio: number) {
  const { url, width = 0, height = 0 } = media.image(name);
  // A picture wider than the ratio loses its sides, any other its top and bottom. At 16:9, 1600 by
  // 1200 keeps 1600 by 900 with x 0 and y 150; at ratio 3, 2000 by 500 keeps 1500 by 500 with x
  // 250. Results may be fractions.
  const [w, h] = width / height > ratio ? [height * ratio, height] : [width, width / ratio];
  return { url, width: w, height: h, x: (width - w) / 2, y: (height - h) / 2 };
}

function formatSize(bytes: number): string {
  // Counts in steps of 1024 with one decimal: 1,572,864 bytes give "1.5 MB" and 512 bytes "0.5
  // KB".
  return bytes >= 1_048_576 ? `${(bytes / 1_048_576).toFixed(1)} MB` : `${(bytes / 1024).toFixed(1)} KB`;
}
