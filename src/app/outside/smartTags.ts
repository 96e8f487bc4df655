/** The tags in which old posts name their files and videos: `[attachment href="..." title="..." size="..."]`. */
import { i18n } from "../../core/i18n/i18n";
import { createElement } from "../../ui-kit/dom/createElement";
import { decodeHTML, sanitizeStored, sanitizeURL } from "../../ui-kit/html/sanitize";
import { setHtml } from "../../ui-kit/html/writeHtml";
import { ByteSizeUtil } from "../../ui-kit/text/ByteSizeUtil";

/**
 * What `read` finds in one tag. Both addresses have been through `sanitizeURL`; file and extension
 * are taken from `href`.
 */
interface TagDetails {
  href: string;
  file: string;
  extension: string;
  title: string;
  size?: string;
  preview?: string;
}

/** Fills the target with the text, its tags replaced by links and players and, unless `noList`, listed below. */
export function renderSmartTags(html?: string | null, target?: Element | null, noList = false): void {
  // Without text or target nothing is touched, so a target keeps its old content.
  if (!html || !target) return;
  const list = noList ? undefined : document.createElement("ol");
  // A tag ends at the first closing bracket. Handing it over as its own markup makes `_renderTag`
  // return just the replacement, while the list is filled on the way.
  const rendered = sanitizeStored(html).replace(/\[.*?\]/g, (tag) => _renderTag(tag, tag, list));
  // Cleaned a second time, because the replacements were built after the first pass.
  setHtml(target, sanitizeStored(rendered));
  if (!list || list.children.length === 0) return;
  // These links are looked up in the target, so this has to follow `setHtml`. Their entries come
  // after those of the tags.
  for (const attachment of target.querySelectorAll(".attachment.plugin"))
    list.append(pluginEntry(attachment));
  target.append(attachmentList(list));
}

/** The markup with the first occurrence of the tag replaced. Unknown and broken tags stay. */
export function _renderTag(tag: string, html: string, list?: Element | null): string {
  // Drops the brackets and splits at spaces that an even number of quotes follows, which means
  // outside quotes: `attachment title="my plan"` gives two words, not three.
  const words = tag
    .replaceAll("&nbsp;", " ")
    .slice(1, -1)
    .split(/ (?=(?:[^"]*"[^"]*")*[^"]*$)/);
  const kind = words[0];
  const details = read(words.slice(1));
  // A tag of another kind, or one without a usable address, leaves the markup as it was and adds
  // no entry to the list.
  if (!details || (kind !== "attachment" && kind !== "video")) return html;
  const element = kind === "attachment" ? attachment(details) : video(details);
  list?.append(entry(details.href, kind === "attachment" ? attachmentText(details) : videoText(details)));
  // The replacement is a function because `replace` would read signs such as "$&" in a replacement
  // string as patterns, and a title may contain them.
  return html.replace(tag, () => element.outerHTML + (kind === "attachment" ? "<br>" : ""));
}

function read(words: string[]): TagDetails | undefined {
  const values = Object.fromEntries(
    words.map((word) => {
      const [key = "", value = ""] = word.split("=");
      // The quotes around the value go before entities are decoded, so a `&quot;` within a title
      // survives as a quote.
      return [key, decodeHTML(value.replaceAll('"', ""))];
    }),
  );
  const href = sanitizeURL(values.href);
  if (!href) return undefined;
  // The last part of the path: /files/plan.pdf gives the file "plan.pdf" and the extension "pdf".
  // It is empty when the address ends with a slash.
  const file = href.split("/").at(-1) ?? "";
  const size = ByteSizeUtil.formatBytes(Number.parseInt(values.size ?? "", 10));
  return {
    href,
    file,
    extension: file.split(".").at(-1) ?? "",
    title: values.title ?? "",
    size,
    preview: sanitizeURL(values.preview),
  };
}

function link(href: string, className: string, ...content: (string | Node)[]): HTMLElement {
  const element = createElement("a", className, ...content);
  element.setAttribute("href", href);
  element.setAttribute("target", "_blank");
  return element;
}

function attachment({ href, file, extension, title, size, preview }: TagDetails): HTMLElement {
  const inner = createElement("span", "inner", createElement("span", "type", extension.toUpperCase()));
  // With a title the file name moves into the small line; without one it takes the title's place.
  // The whole address stands in when the file name is empty.
  if (title) inner.append(title, createElement("small", "", file || href));
  else inner.append(file || href);
  if (size) inner.append(createElement("span", "size", size));
  const classes = ["attachment", extension, title && "with-title", size && "with-size"].filter(Boolean);
  const element = link(href, classes.join(" "), inner);
  if (preview) {
    const image = createElement("span", "preview");
    image.style.backgroundImage = `url("${preview}")`;
    element.prepend(image);
  }
  return element;
}

function video({ href, file, extension, title }: TagDetails): HTMLElement {
  const name = title || file;
  // Other types get a link instead of a player. The pattern matches anywhere in the extension, so
  // "3g" covers "3gp" and "3g2".
  if (!/mp4|webm|flv|3g/.test(extension)) return link(href, "", `${name} (Video) wiedergegeben`);
  const source = document.createElement("source");
  source.setAttribute("src", href);
  source.setAttribute("type", `video/${extension}`);
  // What follows the source is fallback content, which browsers show when they do not support the
  // video element.
  const player = createElement(
    "video",
    "",
    source,
    createElement("strong", "", name),
    " kann nicht wiedergegeben werden.",
  );
  player.setAttribute("controls", "");
  return player;
}

const attachmentText = ({ title, file, extension, size }: TagDetails) =>
  `${title || file} (${extension.toUpperCase()}${size ? `, ${size}` : ""})`;

/**
 * Without a title the file name stands alone, as its ending already tells the type.
 */
const videoText = ({ title, file, extension }: TagDetails) =>
  title ? `${title} (${extension.toUpperCase() || "Video"})` : file;

const entry = (href: string, text: string) => createElement("li", "", link(href, "item clickable", text));

/** The entry of a file that the text holds as a link of its own, not as a tag. */
function pluginEntry(element: Element): HTMLElement {
  // A part that is not found gives an empty string, which the filter drops, so that no stray comma
  // is left: "PDF, 2 MB" or just "PDF".
  const text = (name: string) => element.querySelector(`.${name}`)?.textContent ?? "";
  const details = [text("type"), text("size")].filter(Boolean).join(", ");
  return entry(sanitizeURL(element.getAttribute("href")) ?? "", `${text("title")} (${details})`);
}

function attachmentList(list: HTMLElement): HTMLElement {
  const heading = createElement(
    "h2",
    "with-separator",
    createElement("span", "", i18n.get("post.attachments")),
  );
  return createElement("div", "attachments", heading, list);
}
