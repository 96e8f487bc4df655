/** One entry of the bottom toolbar: a link with icon and short title, selected while its page is shown. */
import { api } from "../../core/api/api";
import type { Channel, MenuNode } from "../../core/api/records";
import { App } from "../../core/config/App";
import { i18n } from "../../core/i18n/i18n";
import type { Page } from "../../core/page/Page";
import { razo } from "../../core/razo";
import { createElement } from "../../ui-kit/dom/createElement";
import { renderMenuItemIcon } from "../../ui-kit/dom/menuItemIcon";
import { plainText, sanitizeURL } from "../../ui-kit/html/sanitize";
import { parseInternalLink } from "../../ui-kit/links/openLink";
import { resetUnreadMarker } from "../menu/menuEntries";
import { openMenuLink } from "../menu/openMenuLink";
import { requiresNativeView } from "../menu/requiresNativeView";
import { createUnreadCountNode } from "../menu/unreadBadge";

/**
 * `linkOf` settles address, classes and target; icon, title and badge follow in this order, each
 * only if there is one. The "no-" classes tell the style sheet what is absent.
 */
export function toolbarItem(node: MenuNode): HTMLAnchorElement {
  const { installation } = node;
  const { href, classes = [], target } = linkOf(node);
  const item = document.createElement("a");
  item.classList.add("toolbar-item", "clickable", ...classes);
  const attributes = {
    "data-menu-item-id": node.id,
    "data-installation-id": installation?.id,
    "data-plugin-type": node.pluginID || node.restrictedPluginID,
    "data-show-ios-navbar": installation?.iosNavbar,
    href,
    target,
  };
  for (const [name, value] of Object.entries(attributes)) {
    // Only null and undefined are left out. An empty `href` is still written, as for a link
    // without target, and `false` becomes the text "false".
    if (value != null) item.setAttribute(name, String(value));
  }

  const icon = renderMenuItemIcon(node, { size: 24, installation, plugin: installation?.plugin });
  icon?.classList.add("toolbar-item-icon");
  item.classList.toggle("no-icon", !icon);
  const title = titleOf(node);
  item.classList.toggle("no-title", !title);
  // Where there is an installation, its marker alone counts, even if the node has one too.
  const badge = createUnreadCountNode((installation ?? node).unreadMarker);
  item.classList.toggle("with-unread-marker", Boolean(badge));

  if (icon) item.append(icon);
  if (title) item.append(createTitle(title));
  if (badge) item.append(badge);
  item.addEventListener("click", openMenuLink);
  return item;
}

interface ItemLink {
  href: string;
  classes?: string[];
  target?: string;
}

/** The bar has a rule of its own: other menus know neither `link`, nor folders by their plugin, nor new windows. */
function linkOf(node: MenuNode): ItemLink {
  const { id, nodeType, pluginID, restrictedPluginID, installation } = node;
  // With `||` an empty id is passed over as well. A folder "m" with plugin "news" and restriction
  // "page" leads to /content/news/m, one with neither to /content/menu/m.
  if (nodeType === "folder") return { href: `/content/${pluginID || restrictedPluginID || "menu"}/${id}` };
  if (nodeType !== "installation") {
    return { ...(node.link ? linkTo(node.link) : { href: `/${id}` }), target: node.target };
  }

  // An entry that names no plugin at all ends up at /content/plugin/ and its id.
  const plugin = installation?.plugin?.id || pluginID || "plugin";
  if (plugin === "link") {
    const { href, classes } = linkTo(installation?.targetURL ?? "");
    // No classes means that the address lies within the app, so it opens in the same window.
    if (!classes) return { href, classes: ["link-internal"] };
    // `linkTo` creates the array anew on each call, so adding to it affects no other entry.
    if (installation?.enforceNewWindow) classes.push("default-link-handling");
    return { href, classes, target: "_blank" };
  }
  if (plugin === "news") {
    // The installation of a news entry is read as a channel. With id "i" and no content type the
    // address is /content/news/channel/i/posts/0, followed by /page on phones.
    const { contentType = "posts" } = (installation ?? {}) as Partial<Channel>;
    const place = `${installation?.id}/${contentType}/0${App.isMobile ? "/page" : ""}`;
    return { href: `/content/news/channel/${place}` };
  }
  // Outside the native app such a plugin opens in a new window at the address the API gives;
  // inside it, the usual path below applies.
  if (!App.isNative && requiresNativeView(plugin)) {
    const href = sanitizeURL(installation && api.getPluginLink(installation)) ?? "";
    return { href, classes: ["link-external", "link-external-simple"], target: "_blank" };
  }
  return { href: `/content/${plugin}/${id}` };
}

/** Only links that lead out of the app have classes. */
function linkTo(address: string): ItemLink {
  const path = parseInternalLink(null, address, true);
  return path ? { href: path } : { href: sanitizeURL(address) ?? "", classes: ["link-external"] };
}

function titleOf({ config }: MenuNode): string {
  // An empty short title is still a title to `??`, so it hides the long one and the entry shows no
  // text.
  const texts = i18n.getContent(config?.localization);
  return plainText(texts?.shortTitle ?? texts?.title ?? "").trim();
}

function createTitle(text: string): HTMLElement {
  return createElement("span", "toolbar-item-title", text);
}

/** An entry whose page is opened has nothing unread to show any more, unless `keepsMarker` is set. */
export function selectToolbarItem(item: Element, page: Page, keepsMarker = false): void {
  const menuItemID = item.getAttribute("data-menu-item-id");
  const installationID = item.getAttribute("data-installation-id");
  // An entry matches by its own id, or by its installation being that of the page or its channel.
  // Without the null check an entry lacking an installation would match a page whose ids are null.
  const isSelected =
    page.menuItemID === menuItemID ||
    (installationID !== null && [page.installationID, page.channelID].includes(installationID));
  // Also runs for entries that do not match, which is how the former selection is removed.
  item.classList.toggle("selected", isSelected);
  if (isSelected) item.setAttribute("aria-current", "page");
  else item.removeAttribute("aria-current");
  if (isSelected && !keepsMarker) {
    resetUnreadMarker(item);
    item.classList.remove("with-unread-marker");
  }
}

razo.setModule("quillmere.ui.nav.toolbarItem", toolbarItem);
