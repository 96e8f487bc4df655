/** One row in the lists of tenant scripts: what it leads to, and for a post its picture, title and first words. */
import { cutText } from "../../content/posts/models/cutText";
import { PostTeaserModel } from "../../content/posts/models/PostTeaserModel";
import { withoutRestricted } from "../../content/posts/models/withoutRestricted";
import { path } from "../../core/api/path";
import type { Id, Post } from "../../core/api/records";
import { App } from "../../core/config/App";
import { ChannelContentType } from "../../core/posts/newsEnums";
import { createElement } from "../../ui-kit/dom/createElement";
import { plainText } from "../../ui-kit/html/sanitize";
import { IconName } from "../../ui-kit/icons/IconName";
import { cssUrl } from "../../ui-kit/images/cssUrl";
import { ImageUtil } from "../../ui-kit/images/ImageUtil";
import { getAuthorName } from "../../ui-kit/people/authorName";
import { getUserPic } from "../../ui-kit/people/userPictures";

/** A record of any kind, or something that stands for one, such as a bookmark. */
export interface ListEntry {
  id?: Id;
  pluginID?: string;
  target?: ListEntry | null;
  targetID?: Id;
  targetType?: string;
}

const pictureSize = { width: 48, height: 48 };

/**
 * An installation without a `pluginID` gets "plugin" in its place, so the id 7 gives
 * /content/plugin/7. Types other than these three have no address, and the caller has to cope with
 * `undefined`.
 */
export function linkOf(type: string, entry: ListEntry & { id: Id }): string | undefined {
  if (type === "posts") return new PostTeaserModel(entry as Post).rawLink;
  if (type === "installations") return path`/content/${entry.pluginID || "plugin"}/${entry.id}`;
  return type === "users" ? path`/profile/${entry.id}` : undefined;
}

/** `href` makes the title a link. */
export function fillPostRow(row: HTMLElement, data: Post, href?: string): void {
  const post = new PostTeaserModel(data);
  // A post without a type is treated as an article from here on, in the class, the data attribute,
  // the picture and the length of the preview.
  const type = post.contentType ?? ChannelContentType.Articles;
  row.classList.add(`post-type-${type}`);
  Object.assign(row.dataset, { postId: post.id, postType: type });

  const isUpdate = type === ChannelContentType.Updates;
  // An update shows its author and may end up without a picture. Other posts get a figure in any
  // case, with an icon if there is no image, so "no-image" concerns updates.
  const picture = isUpdate ? authorPicture(data) : postPicture(post, type);
  picture?.classList.add("post-image");
  if (!picture) row.classList.add("no-image");

  const author = isUpdate && createElement("span", "post-author", getAuthorName(data));
  if (author && data.author) author.dataset.authorId = data.author.id;
  // For an update the author's name stands inside the title element. For other posts `author` is
  // false, and the post's title is used.
  const title = createElement("span", "post-title", author || post.title);
  // The link wraps the title element. Without an address `link` is falsy, and the bare title is
  // appended further down.
  const link = href && createElement("a", "internal-link", title);
  if (link) link.href = href;

  const text = cutText(previewOf(post), previewLength(type));
  if (!text) row.classList.add("without-content");
  const preview = text && createElement("div", "post-content-preview", text);
  if (picture) row.append(picture);
  row.append(createElement("div", "post-content", link || title, preview));
}

/**
 * A named source is enough when there is no author; the picture is then made from an object that
 * holds just the source.
 */
function authorPicture({ author, source }: Post): HTMLElement | undefined {
  if (!author && !source?.name) return undefined;
  return getUserPic(author ?? { source }, App.isMobile ? 36 : 42);
}

function postPicture({ image }: PostTeaserModel, type: ChannelContentType): HTMLElement {
  // The cropped image goes before the compact one. If neither has an address, the figure shows an
  // icon.
  const url = (image?.crop ?? image?.compact)?.url;
  const figure = createElement("figure", url ? "with-image" : "with-icon");
  if (url) {
    const src = ImageUtil.resizeImage(url, { cMode: "limit", ...pictureSize, adjustToRetina: true });
    figure.style.backgroundImage = cssUrl(src);
    return figure;
  }
  const glyph = type === ChannelContentType.Pictures ? IconName.picture : IconName.article;
  const icon = createElement("span", `yq-icon yq-icon-${glyph} post`, glyph);
  // The glyph is text inside the span, which a screen reader would otherwise read out.
  icon.setAttribute("aria-hidden", "true");
  figure.append(icon);
  return figure;
}

/**
 * Updates fall back to their title when they have no content. Other posts take the first filled
 * text of three; empty strings are passed over as well, because of `||`.
 */
function previewOf({ contentType, localization }: PostTeaserModel): string {
  const { feedTeaser, teaser, content, title } = localization;
  return plainText(
    contentType === ChannelContentType.Updates
      ? content || title
      : feedTeaser || teaser || withoutRestricted(content),
  ).trim();
}

/**
 * Pictures are checked first, so their shorter limit holds in the compact layout too.
 */
function previewLength(type: ChannelContentType): number {
  if (type === ChannelContentType.Pictures) return 100;
  return App.isCompact ? 200 : 300;
}
