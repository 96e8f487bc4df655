/** One line that tells of a post or another piece of content: what it is, its title and when it changed. */
import type { Localized, Post } from "../../core/api/records";
import { i18n } from "../../core/i18n/i18n";
import { authMgr } from "../../core/session/authMgr";
import { formatDate } from "../../ui-kit/date/formatDate";
import { createElement } from "../../ui-kit/dom/createElement";
import { decodeHTML, sanitize, sanitizeURL } from "../../ui-kit/html/sanitize";
import { getAuthorName } from "../../ui-kit/people/authorName";
import { limitStringLength } from "../../ui-kit/text/limitStringLength";
import { stripTags } from "../../ui-kit/text/stripTags";
import { getColorLum } from "../../ui-kit/theme/colors";

interface ContentConfig {
  icon?: string;
  color?: string;
  logo?: { icon?: { url: string } };
  localization?: Localized<{ title?: string; entity_singular?: string }>;
}

export interface Activity extends Partial<Omit<Post, "entityType">> {
  /** Missing for posts. */
  pluginID?: string;
  /**
   * Its icon and colour go before those of the installation. For content of a plugin it also holds
   * the localized title.
   */
  config?: ContentConfig;
  targetURL?: string;
  links?: Post["links"];
}

/** What the content belongs to: a plugin's installation, "news" for all posts. */
interface Source {
  id: string;
  config: ContentConfig;
}

/**
 * Callers get an empty fragment when the entity or the installation's config is missing, so they
 * can append the result without a check.
 */
export function renderPost(
  entity?: Activity | null,
  installation?: (Pick<Source, "id"> & Partial<Source>) | null,
): DocumentFragment {
  const fragment = document.createDocumentFragment();
  if (!entity || !installation?.config) return fragment;
  const source = { id: installation.id, config: installation.config };
  const date = createElement("span", "date");
  date.textContent = i18n.get("dashboard.content.updated", [formatDate(entity.updated, { relative: true })]);
  const line = createElement("div", "item");
  line.dataset.id = entity.id;
  line.append(typeIcon(entity, source), titleElement(entity, source), date);
  fragment.append(line);
  return fragment;
}

/**
 * The channel inside the entity goes before the one looked up by `channelID`. Without a type from
 * either, the entity counts as an article.
 */
function contentType(entity: Activity): Post["contentType"] {
  const channel =
    entity.channel ?? (entity.channelID ? authMgr.getInstallation(entity.channelID) : undefined);
  return (channel as { contentType?: Post["contentType"] } | undefined)?.contentType ?? "articles";
}

const singular = ({ config }: Source) => i18n.getContent(config.localization)?.entity_singular ?? "";

function typeIcon(entity: Activity, source: Source): HTMLElement {
  const icon = createElement("span", "content-type");
  // A logo takes the place of the glyph and its colours: this branch returns before either is set.
  const logo = sanitizeURL(entity.config?.logo?.icon?.url);
  if (logo) {
    icon.title = entity.pluginID ? singular(source) : i18n.get(`plugin.news.type.${contentType(entity)}`);
    icon.style.backgroundImage = `url("${logo}")`;
    return icon;
  }
  icon.classList.add("yq-icon");
  // Articles have no glyph here on purpose of the fallback below: `undefined` lets the entity's
  // icon, then the installation's and at last "n" take over. The table counts for the source
  // "news" alone.
  const newsIcons = { articles: undefined, pictures: "I", updates: "C" };
  const newsIcon = source.id === "news" ? newsIcons[contentType(entity)] : undefined;
  icon.textContent = newsIcon ?? entity.config?.icon ?? source.config.icon ?? "n";
  const color = entity.config?.color ?? source.config.color;
  if (color) {
    icon.style.backgroundColor = color;
    // Keeps the glyph readable on its background: a luminance of 179 still gets white, 180 gets
    // black.
    icon.style.color = getColorLum(color) < 180 ? "#fff" : "#000";
  }
  return icon;
}

function titleElement(entity: Activity, source: Source): HTMLElement {
  const title = plainTitle(entity, source);
  const shown = limitStringLength(title, 70);
  const link = address(entity, source);
  // Without an address the title is a plain span, so nothing that looks like a link leads nowhere.
  const target = createElement(link ? "a" : "span", "title");
  if (link) {
    target.setAttribute("href", link);
    target.setAttribute("target", "_blank");
  }
  // The tooltip is set just when the title was shortened. Entities are decoded last, and both
  // properties take the result as text, so decoded angle brackets do not become markup.
  if (shown !== title) target.title = decodeHTML(title);
  target.textContent = decodeHTML(shown);
  return target;
}

/** Without tags, its special characters as entities. */
function plainTitle(entity: Activity, source: Source): string {
  // Updates are told by author and text instead of a title, as in "Author: first words".
  if (!entity.pluginID && contentType(entity) === "updates") {
    const content = i18n.getContent(entity.contents)?.content;
    const text = stripTags(content, { cleanWhitespace: true, convertOwnTags: true });
    return `${sanitize(getAuthorName(entity), "flat")}: ${text}`;
  }
  // Content of plugins keeps its title in its config, posts keep theirs in `contents`.
  const localization: Localized<{ title?: string }> | undefined = entity.pluginID
    ? entity.config?.localization
    : entity.contents;
  const title = sanitize(i18n.getContent(localization)?.title, "flat");
  const kind = i18n.getClientContent(source.config.localization)?.entity_singular;
  return entity.pluginID === "news" && kind ? `${sanitize(kind, "flat")}: ${title}` : title;
}

function address(entity: Activity, source: Source): string | undefined {
  // Cutting the last letter turns the type into the singular of the path: "articles" with the
  // source "news" and the id 5 gives /content/news/article/5.
  if (!entity.pluginID) return `/content/${source.id}/${contentType(entity).slice(0, -1)}/${entity.id}`;
  // No address for these two, which makes `titleElement` draw a span.
  if (entity.pluginID === "news" || entity.pluginID === "journeys") return undefined;
  if (entity.pluginID === "chat") return sanitizeURL(entity.links?.preview?.href);
  // The "#" keeps the title a link when `sanitizeURL` gives nothing back.
  if (source.id === "link") return sanitizeURL(entity.targetURL) ?? "#";
  return `/content/${source.id}/${entity.id}/i`;
}
