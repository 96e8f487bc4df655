/** One entry of the bottom toolbar: a link with icon and short title, selected while its page is shown. */
import type { MenuNode } from "../../core/api/records";
import { i18n } from "../../core/i18n/i18n";
import type { Page } from "../../core/page/Page";
import { razo } from "../../core/razo";
import { createElement } from "../../ui-kit/dom/createElement";
import { renderMenuItemIcon } from "../../ui-kit/dom/menuItemIcon";
import { plainText } from "../../ui-kit/html/sanitize";
import { resetUnreadMarker } from "../menu/menuEntries";
import { MenuItem } from "../menu/MenuItem";
import { getMenuItemLink, type MenuItemLink } from "../menu/MenuItemUtil";
import { openMenuLink } from "../menu/openMenuLink";
import { createUnreadCountNode } from "../menu/unreadBadge";

export function toolbarItem(node: MenuNode): HTMLAnchorElement {
  const { installation } = node;
  const { type, attrs } = linkOf(node);
  const item = document.createElement("a");
  item.classList.add("toolbar-item", "clickable", ...type);
  const attributes = {
    "data-menu-item-id": node.id,
    "data-installation-id": installation?.id,
    "data-plugin-type": node.pluginID || node.restrictedPluginID,
    "data-show-ios-navbar": installation?.iosNavbar,
    href: attrs.href,
    target: attrs.target,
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

/** The rule of all menus, but for folders of a plugin, and for links that always leave the app. */
function linkOf(node: MenuNode): MenuItemLink {
  const { id, nodeType, installation } = node;
  const pluginID = installation?.plugin?.id ?? node.pluginID;
  const link = getMenuItemLink(MenuItem.fromResponseItem({ ...node, pluginID }));
  if (nodeType === "folder" && pluginID) link.attrs.href = `/content/${pluginID}/${id}`;
  if (link.type.includes("link-external") && installation?.enforceNewWindow) {
    link.type.push("default-link-handling");
  }
  return link;
}

function titleOf({ config }: MenuNode): string {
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
