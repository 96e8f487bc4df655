/** One entry of the bottom toolbar: a link with icon and short title, selected while its page is shown. */
import { api } from "../../core/api/api";
import type { Channel, MenuNode } from "../../core/api/records";
import { App } from "../../core/config/App";
import { i18n } from "../../core/i18n/i18n";
import type { Page } from "../../core/page/Page";
import { razo } from "../../core/razo";
import { renderMenuItemIcon } from "../../ui-kit/dom/menuItemIcon";
import { decodeHTML, sanitize, sanitizeURL } from "../../ui-kit/html/sanitize";
import { parseInternalLink } from "../../ui-kit/links/openLink";
import { resetUnreadMarker } from "../menu/menuEntries";
import { openMenuLink } from "../menu/openMenuLink";
import { requiresNativeView } from "../menu/requiresNativeView";
import { createUnreadCountNode } from "../menu/unreadBadge";

interface ItemLink {
  url: string;
  classes?: string[];
  target?: string;
}

export function toolbarItem(node: MenuNode): HTMLAnchorElement {
  const { installation } = node;
  const { url, classes = [], target } = linkOf(node);
  const item = document.createElement("a");
  item.classList.add("toolbar-item", "clickable", ...classes);
  const attributes = {
    "data-menu-item-id": node.id,
    "data-installation-id": installation?.id,
    "data-plugin-type": node.pluginID || node.restrictedPluginID,
    "data-show-ios-navbar": installation?.iosNavbar,
    href: url,
    target,
  };
  for (const [name, value] of Object.entries(attributes)) {
    if (value != null) item.setAttribute(name, String(value));
  }

  const icon = renderMenuItemIcon(node, { size: 24, installation, plugin: installation?.plugin });
  icon?.classList.add("toolbar-item-icon");
  item.classList.toggle("no-icon", !icon);
  const title = titleOf(node);
  item.classList.toggle("no-title", !title);
  const badge = createUnreadCountNode((installation ?? node).unreadMarker);
  item.classList.toggle("with-unread-marker", Boolean(badge));

  if (icon) item.append(icon);
  if (title) item.append(createTitle(title));
  if (badge) item.append(badge);
  item.addEventListener("click", openMenuLink);
  return item;
}

/** Folders and links have rules of their own here: other menus link them differently. */
function linkOf(node: MenuNode): ItemLink {
  const { id, nodeType, pluginID, restrictedPluginID, installation } = node;
  if (nodeType === "folder") return { url: `/content/${pluginID || restrictedPluginID || "menu"}/${id}` };
  if (nodeType !== "installation") {
    const { link, target } = node as MenuNode & { link?: string; target?: string };
    return { url: link || `/${id}`, target };
  }
  const plugin = installation?.plugin?.id || pluginID;
  if (plugin === "link") return outsideLink(node);
  if (plugin === "news") {
    const { contentType = "posts" } = (installation ?? {}) as Partial<Channel>;
    return {
      url: `/content/news/channel/${installation?.id}/${contentType}/0${App.isMobile ? "/page" : ""}`,
    };
  }
  if (plugin && !App.isNative && requiresNativeView(plugin)) {
    const url = sanitizeURL(installation && api.getPluginLink(installation, "", "")) ?? "";
    return { url, classes: ["link-external", "link-external-simple"], target: "_blank" };
  }
  return { url: `/content/${plugin || "plugin"}/${id}` };
}

function outsideLink({ installation }: MenuNode): ItemLink {
  const url = installation?.targetURL ?? "";
  const internalPath = parseInternalLink(null, url, true);
  if (internalPath) return { url: internalPath, classes: ["link-internal"] };
  const classes = ["link-external", ...(installation?.enforceNewWindow ? ["default-link-handling"] : [])];
  return { url: sanitizeURL(url) ?? "", classes, target: "_blank" };
}

function titleOf({ config }: MenuNode): string {
  const texts = i18n.getContent(config?.localization);
  return decodeHTML(sanitize(texts?.shortTitle ?? texts?.title ?? "", "flat")).trim();
}

function createTitle(text: string): HTMLElement {
  const title = document.createElement("span");
  title.className = "toolbar-item-title";
  title.textContent = text;
  return title;
}

/** An entry whose page is opened has nothing unread to show any more, unless `keepsMarker` is set. */
export function selectToolbarItem(item: Element, page: Page, keepsMarker = false): void {
  const menuItemID = item.getAttribute("data-menu-item-id");
  const installationID = item.getAttribute("data-installation-id");
  const isSelected =
    page.menuItemID === menuItemID ||
    (installationID !== null && [page.installationID, page.channelID].includes(installationID));
  item.classList.toggle("selected", isSelected);
  if (isSelected) item.setAttribute("aria-current", "page");
  else item.removeAttribute("aria-current");
  if (isSelected && !keepsMarker) {
    resetUnreadMarker(item);
    item.classList.remove("with-unread-marker");
  }
}

razo.setModule("quillmere.ui.nav.toolbarItem", toolbarItem);
