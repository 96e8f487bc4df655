/** What every menu shares: the rule that turns a menu item into a link, badges, classes and the layout of flyouts. */
import { api } from "../../core/api/api";
import { App } from "../../core/config/App";
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import { i18n } from "../../core/i18n/i18n";
import { countedText } from "../../core/i18n/numbers";
import { yq } from "../../core/yq";
import { sanitize, sanitizeURL } from "../../ui-kit/html/sanitize";
import { parseInternalLink } from "../../ui-kit/links/openLink";
import { type MenuItem, MenuNodeType } from "./MenuItem";
import { requiresNativeView } from "./requiresNativeView";
import { createUnreadCountNode } from "./unreadBadge";

export const DROPDOWN_ITEM_HEIGHT = 48;
export const DROPDOWN_PADDING = 16;

/**
 * getMenuItemLink() fills this in, and getUnreadCountNode() may replace the aria-label later, so
 * both must have run before the attributes are put on an element.
 */
export interface MenuItemLink {
  /** Link classes: "link-internal", "link-external", "link-external-simple". */
  type: string[];
  attrs: {
    tabIndex: number;
    "data-menu-item-id": string;
    href: string;
    "aria-label"?: string;
    "data-plugin-type"?: string | null;
    "data-page-id"?: string;
    "data-installation-id"?: string;
    target?: string;
  };
}

/** The one rule that turns a menu item into a link. */
export function getMenuItemLink(item: MenuItem): MenuItemLink {
  // The helpers below change this one object. The empty href is what an address that sanitizeURL()
  // refuses ends up with too.
  const link: MenuItemLink = {
    type: [],
    attrs: { tabIndex: 0, "data-menu-item-id": item.id, href: "" },
  };
  if (item.nodeType === MenuNodeType.INSTALLATION) linkToInstallation(item, link);
  else if (item.nodeType === MenuNodeType.FOLDER) linkToFolder(item, link);
  else {
    link.attrs["data-page-id"] = item.id;
    // Any other node is a page of the app whose id is its path: "settings" leads to "/settings".
    link.attrs.href = `/${item.id}`;
    if (item.target) link.attrs.target = item.target;
  }
  return link;
}

function linkToInstallation(item: MenuItem, { type, attrs }: MenuItemLink): void {
  const { pluginId = "" } = item;
  // An untitled installation is named after its plugin, such as "menu.news".
  const label = item.title || i18n.get(`menu.${pluginId}`);
  attrs["aria-label"] = label;
  attrs["data-plugin-type"] = pluginId || null;
  attrs["data-page-id"] = `item-${item.id}`;
  attrs["data-installation-id"] = item.installationId;

  if (pluginId === "link") {
    const target = item.targetUrl ?? "";
    const internalPath = parseInternalLink(null, target, true);
    type.push(internalPath ? "link-internal" : "link-external");
    attrs.href = internalPath ?? sanitizeURL(target) ?? "";
    if (!internalPath) attrs.target = "_blank";
  } else if (pluginId === "news") {
    // Installation i1 without a content type gives "i1/posts/0"; on phones "/page" is added at the
    // end of the address.
    const channel = `${item.installationId}/${item.contentType ?? "posts"}/0`;
    attrs.href = `/content/news/channel/${channel}${yq.mobile ? "/page" : ""}`;
  } else if (!App.isNative && requiresNativeView(pluginId)) {
    type.push("link-external", "link-external-simple");
    attrs.href = sanitizeURL(api.getPluginLink(item)) ?? "";
    attrs.target = "_blank";
  } else {
    attrs.href = `/content/${pluginId}/${item.id}`;
  }
}

function linkToFolder(item: MenuItem, { attrs }: MenuItemLink): void {
  // A folder f1 restricted to news leads to "/content/news/f1", any other one to
  // "/content/menu/f1".
  const kind = item.restrictedPluginId || "menu";
  attrs.href = `/content/${kind}/${item.id}`;
  attrs["data-plugin-type"] = item.pluginId || item.restrictedPluginId || null;
  attrs["data-page-id"] = `${kind}-${item.id}`;
}

/** The badge of an item, which the link then names for screen readers; nothing without unread entries. */
export function getUnreadCountNode(
  item: MenuItem,
  label: string,
  link: MenuItemLink,
): HTMLElement | undefined {
  const badge = createUnreadCountNode(item.unreadMarker, { isBulletNode: !item.isTopLevelItem });
  // Without a badge the link keeps its former label.
  if (!badge || !item.unreadMarker) return undefined;
  link.attrs["aria-label"] =
    `${label} ${countedText("widget.chat.conversation.unread", item.unreadMarker.number)}`;
  return badge;
}

export function getMenuItemClassNames(
  item: MenuItem,
  selected: boolean,
  link: MenuItemLink,
  hasUnreadCount: boolean,
): string {
  // Unmet conditions leave false or undefined, which the filter drops. The link must come from
  // getMenuItemLink(), which puts in the types listed here.
  return [
    "item",
    item.marker && "with-marker",
    yq.touch && "clickable",
    item.nodeType === MenuNodeType.FOLDER && "folder",
    selected && "selected",
    ...link.type,
    hasUnreadCount && "with-unread-count",
  ]
    .filter(Boolean)
    .join(" ");
}

export function toPlainText(text?: string | null, options?: { encodeHTML?: boolean }): string {
  return sanitize(text ?? "", "flat", options);
}

export function isNewsFolder(item: MenuItem): boolean {
  return item.restrictedPluginId === "news";
}

/**
 * With the flag on, a folder that has children only opens its flyout. Empty folders and news
 * folders remain links in either case.
 */
export function isFolderClickable(item: MenuItem): boolean {
  return (
    !item.hasChildren ||
    isNewsFolder(item) ||
    !FlagMgr.has(FeatureFlag.INTRANET_MEGA_MENU_FOLDER_CLICKABILITY)
  );
}

/** Such an item opens no flyout. */
export function isLeafMenuItem(item: MenuItem): boolean {
  return !item.hasChildren || item.sidebarChannelList === "never";
}

export interface DropdownLayout {
  height: number;
  columns: 1 | 2;
  marginTop: number;
  items: number;
  shouldShowMore: boolean;
}

/** Places a folder's dropdown so that it stands beside its entry and stays inside the window. */
export function getDropdownLayout({
  list,
  parentIndex,
}: {
  list: readonly unknown[];
  parentIndex: number;
}): DropdownLayout {
  const items = list.length;
  // In a window 621 high this leaves 621 - 105 - 16 = 500, which gives 10 full rows of 48.
  const available = window.innerHeight - 105 - DROPDOWN_PADDING;
  const rows = Math.floor(available / DROPDOWN_ITEM_HEIGHT);
  // With 10 rows, 10 entries still fit in one column and 11 need two.
  const columns = items > rows ? 2 : 1;
  // The number of rows by which the lower half of a list centred on its entry passes the last row:
  // 9 entries beside index 8 give 4 + 8 - 10 = 2.
  const overflow = Math.floor(items / 2) + parentIndex - rows;

  // An even number of entries has no middle row, so the list is shifted by half a row, 24.
  let marginTop = items % 2 === 0 ? DROPDOWN_ITEM_HEIGHT / 2 : 0;
  if (columns === 2) {
    // 14 entries leave a remainder of 2 and lose the half row again: 24 - 24 = 0.
    if (items >= parentIndex && items % 4 === 2) marginTop -= DROPDOWN_ITEM_HEIGHT / 2;
  } else if (items >= parentIndex) {
    // Near the top the list is pushed down by the rows that would stand above the first entry: 4
    // entries beside index 0 give 24 + 1 * 48 = 72.
    marginTop += Math.max(Math.floor((items - 1) / 2) - parentIndex, 0) * DROPDOWN_ITEM_HEIGHT;
    // Near the bottom it moves up one row more than it overflows: 9 entries beside index 8 give
    // -(2 + 1) * 48 = -144.
    if (overflow > 0) marginTop -= (overflow + 1) * DROPDOWN_ITEM_HEIGHT;
  } else if (overflow >= 0) {
    // A list shorter than its entry's index moves up even at an overflow of 0: 4 entries beside
    // index 8 give 24 - 48 = -24.
    marginTop -= (overflow + 1) * DROPDOWN_ITEM_HEIGHT;
  }

  // Two columns take all the room, 500 + 16 = 516, while 4 entries in one column need 4 * 48 + 16
  // = 208. More is offered once both columns are full, here from 21 entries on.
  return {
    height: (columns === 2 ? available : items * DROPDOWN_ITEM_HEIGHT) + DROPDOWN_PADDING,
    columns,
    marginTop,
    items,
    shouldShowMore: items > 2 * rows,
  };
}

/** Moves a flyout that leaves the window back inside, and cuts its preview text to the room there is. */
export function fitFlyoutIntoWindow(element: HTMLElement): void {
  const { left, right } = element.getBoundingClientRect();
  if (left < 0) {
    // The margin is reset first, so that the second measurement does not include an earlier
    // correction. A left edge at -20 then gives a margin of 25px.
    element.style.marginLeft = "inherit";
    element.style.marginLeft = `${5 - element.getBoundingClientRect().left}px`;
  }
  if (right > window.innerWidth) {
    // The class is set before the second measurement, so that any change it makes to the position
    // is counted. A right edge at 1040 in a window 1000 wide gives -45px.
    element.classList.add("mirrored");
    element.style.marginLeft = "inherit";
    element.style.marginLeft = `${window.innerWidth - element.getBoundingClientRect().right - 5}px`;
  }
  // Has to come before the preview is measured: an element that is not displayed has a
  // clientHeight of 0.
  element.style.display = "inherit";

  const preview = element.querySelector<HTMLElement>(".preview-desc-container");
  const paragraph = preview?.querySelector("p");
  if (preview && paragraph) {
    // Rounded down to whole lines, so that none is cut in half: a height of 100 holds 5 lines, and
    // the paragraph gets 90px.
    const lines = Math.floor(preview.clientHeight / 18);
    paragraph.style.webkitLineClamp = String(lines);
    paragraph.style.maxHeight = `${lines * 18}px`;
  }
}
