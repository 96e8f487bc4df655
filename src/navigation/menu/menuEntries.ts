/** The menu-entry service: draws an entry of any menu, answers its clicks and takes its unread count away. */
import type { Channel, MenuNode } from "../../core/api/records";
import { i18n } from "../../core/i18n/i18n";
import { razo } from "../../core/razo";
import { createElement } from "../../ui-kit/dom/createElement";
import { renderMenuItemIcon } from "../../ui-kit/dom/menuItemIcon";
import { MenuItem } from "./MenuItem";
import { getMenuItemClassNames, getMenuItemLink, getUnreadCountNode } from "./MenuItemUtil";
import { openMenuLink } from "./openMenuLink";
import { createUnreadCountNode } from "./unreadBadge";

/** An entry that the app itself adds to a menu, such as "Settings". */
export interface FixedEntry {
  id: string;
  /** `icon`: one character of the icon font. */
  config?: { icon?: string };
  /** Default: the text "menu." with the id. */
  title?: string;
  link?: string;
  marker?: boolean;
}

/** A channel of a news page, as the sidebar lists it: `id` is the channel's. */
export type ChannelEntry = Pick<MenuNode, "id" | "pluginID" | "unreadCount" | "reference"> & {
  nodeType: "installation";
  installation: Channel;
};

export interface EntryOptions {
  parent?: HTMLElement | null;
  hideTitle?: boolean;
  preferLightIcon?: boolean;
}

/** The entry's link. Its last child is the title, which may be replaced as text. */
export function renderItem(
  entry: MenuNode | ChannelEntry | FixedEntry,
  { parent, hideTitle = false, preferLightIcon = false }: EntryOptions = {},
): HTMLAnchorElement {
  const isFixed = !("nodeType" in entry);
  const node: MenuNode = isFixed
    ? { id: entry.id, nodeType: "internal-page", marker: entry.marker, config: entry.config }
    : entry;
  const item = MenuItem.fromResponseItem(node);
  const title = isFixed ? (entry.title ?? i18n.get(`menu.${entry.id}`)) : item.title;
  const link = getMenuItemLink(item);
  if (isFixed && entry.link) link.attrs.href = entry.link;
  const badge = getUnreadCountNode(item, title, link);

  const element = createElement("a", getMenuItemClassNames(item, false, link, Boolean(badge)));
  if (hideTitle) link.attrs["aria-label"] ??= title;
  for (const [name, value] of Object.entries(link.attrs)) {
    if (value != null) element.setAttribute(name, String(value));
  }
  if (node.nodeType === "divider") {
    element.classList.add("divider");
    element.setAttribute("role", "separator");
    for (const name of ["href", "tabindex"]) element.removeAttribute(name);
  }
  const icon = renderMenuItemIcon(node, { preferLightIcon });
  if (icon) element.append(icon);
  if (badge) element.append(badge);
  if (!hideTitle) {
    element.append(createElement("span", "title", title));
  }
  parent?.append(element);
  return element;
}

/** An entry that is selected has nothing unread to show. */
export function resetUnreadMarker(element: Element): void {
  const badge = element.querySelector(".unread-count");
  if (!badge) return;
  badge.remove();
  // The name for screen readers held the count; the title alone names the entry just as well.
  if (element.querySelector(".title")) element.removeAttribute("aria-label");
  element.classList.remove("with-unread-count");
}

razo.setModule("yq.ui.nav.util", {
  renderItem,
  onClick: openMenuLink,
  resetUnreadMarker,
  _genUnreadNode: createUnreadCountNode,
});
