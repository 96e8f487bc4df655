/*
 * Checks the path from a server node to a menu entry: MenuItem merges the settings,
 * getMenuItemLink() derives the address, renderItem() draws the element, and the badge and
 * dropdown helpers add to it. The nodes are built from small templates, and each case changes only
 * the fields it is about. Before each test the language lookup and the unread reports are replaced
 * by mocks and the phone mode is switched off, since these are shared by all tests.
 */
import { beforeEach, expect, type MockInstance, test, vi } from "vitest";
import type { Installation, MenuNode, UnreadMarker } from "../../core/api/records";
import { FlagMgr } from "../../core/config/FlagMgr";
import { i18n } from "../../core/i18n/i18n";
import { UnreadMgr } from "../../core/state/UnreadMgr";
import { yq } from "../../core/yq";
import { renderItem, resetUnreadMarker } from "./menuEntries";
import { MenuItem } from "./MenuItem";
import { getDropdownLayout, getMenuItemLink, isFolderClickable } from "./MenuItemUtil";
import { createUnreadCountNode } from "./unreadBadge";

const folder: MenuNode = { id: "f1", nodeType: "folder", parentID: "tenant" };
/**
 * Meets every condition for a badge, so that changing one field shows the effect of that field
 * alone.
 */
const unread: UnreadMarker = { ref: "r1", number: 12, present: true, hasMore: true };

/**
 * The extra fields are spread last and can replace the defaults. contentType is named separately
 * because it belongs to channels, not to every installation.
 */
function installation(
  pluginID: string,
  fields: Partial<Installation> & { contentType?: string } = {},
): MenuNode {
  return {
    id: "m1",
    nodeType: "installation",
    pluginID,
    installationID: "i1",
    installation: { id: "i1", entityType: "installation", pluginID, ...fields },
  };
}

/**
 * Renewed before each test and read by the badge test, hence declared out here.
 */
let reportMarker: MockInstance;

/**
 * Titles are given in en_US because the mocked getContent() reads that language and no other.
 */
const titled = (title: string) => ({ localization: { en_US: { title } } });

beforeEach(() => {
  yq._test = true;
  // One test below turns phone mode on, which would change the channel addresses of later ones.
  yq.mobile = false;
  vi.spyOn(i18n, "getContent").mockImplementation((map) => map?.["en_US"]);
  // Keeps the reports from reaching the real unread state and lets the tests count them.
  reportMarker = vi.spyOn(UnreadMgr, "discoveredUnreadMarker").mockReturnValue();
});

test.each<[string, MenuNode, string, object]>([
  ["a folder", folder, "/content/menu/f1", { "data-page-id": "menu-f1", "data-plugin-type": null }],
  [
    "a news page",
    { ...folder, restrictedPluginID: "news", pluginID: "news" },
    "/content/news/f1",
    { "data-page-id": "news-f1", "data-plugin-type": "news" },
  ],
  [
    "a page",
    installation("page", { config: titled("Canteen") }),
    "/content/page/m1",
    { "aria-label": "Canteen", "data-page-id": "item-m1", "data-installation-id": "i1" },
  ],
  ["a channel", installation("news"), "/content/news/channel/i1/posts/0", { "aria-label": "menu.news" }],
  [
    "a channel of pictures",
    installation("news", { contentType: "pictures" }),
    "/content/news/channel/i1/pictures/0",
    {},
  ],
  [
    "a link to another site",
    installation("link", { targetURL: "https://example.com/A?b" }),
    "https://example.com/A?b",
    { target: "_blank" },
  ],
  ["a link that would run a script", installation("link", { targetURL: "javascript:alert(1)" }), "", {}],
  ["a link into the app", installation("link", { targetURL: "/profile/7" }), "/profile/7", {}],
  ["a page of the app itself", { id: "settings", nodeType: "internal-page" }, "/settings", {}],
])("%s leads to its place", (_name, node, href, attributes) => {
  const { attrs } = getMenuItemLink(MenuItem.fromResponseItem(node));
  // Only the attributes named in a row are compared, so an empty object still checks address and
  // id.
  expect(attrs).toMatchObject({ href, "data-menu-item-id": node.id, ...attributes });
});

test("a channel opens as page on phones", () => {
  yq.mobile = true;
  const { attrs } = getMenuItemLink(MenuItem.fromResponseItem(installation("news")));
  expect(attrs.href).toBe("/content/news/channel/i1/posts/0/page");
});

test("the entry's own settings come before those of its installation and plugin", () => {
  // The icon is set on all three levels, the title only in the installation and the logo only in
  // the plugin, so each expected value shows where it was taken from.
  const node = installation("page", {
    config: { icon: "i", ...titled("Installation") },
    plugin: {
      id: "page",
      config: { icon: "p", logo: { icon: { url: "logo.png" } } } as Installation["config"],
    },
  });
  const item = MenuItem.fromResponseItem({ ...node, config: { icon: "n" } });
  expect(item).toMatchObject({ icon: "n", title: "Installation", hasChildren: false, feedTypes: [] });
  // There is no dark logo, so asking for one falls back to the ordinary logo.
  expect(item.getLogo(true)?.["icon"]?.url).toBe("logo.png");
});

test("markup in a title never becomes markup of the page", () => {
  // Holds real tags as well as escaped ones. The real ones are removed; the escaped ones turn into
  // characters that the reader sees, and no img element may come of them.
  const title = "<b>R&amp;D</b> &lt;img src=x onerror=alert(1)&gt;";
  const entry = renderItem({ ...folder, config: titled(title) });
  expect(entry.lastChild?.textContent).toBe("R&D <img src=x onerror=alert(1)>");
  expect(entry.querySelector("img")).toBeNull();
});

test("folders with children can be made mere openers, news pages stay links", () => {
  // Turns every flag on, among them the one that makes folders with children mere openers.
  vi.spyOn(FlagMgr, "has").mockReturnValue(true);
  // A total without data is enough, since hasChildren does not look at the loaded children.
  const withChildren = { ...folder, children: { total: 2 } };
  expect(isFolderClickable(MenuItem.fromResponseItem(folder))).toBe(true);
  expect(isFolderClickable(MenuItem.fromResponseItem(withChildren))).toBe(false);
  expect(isFolderClickable(MenuItem.fromResponseItem({ ...withChildren, restrictedPluginID: "news" }))).toBe(
    true,
  );
});

// A marker with more entries than counted gets a plus sign, and a label of its own replaces the
// number. A count of 0, an empty ref or an absent marker gives no badge.
test.each<[Partial<UnreadMarker>, string | undefined]>([
  [{}, "12+"],
  [{ hasMore: false }, "12"],
  [{ label: "99+" }, "99+"],
  [{ number: 0 }, undefined],
  [{ ref: "" }, undefined],
  [{ present: false }, undefined],
])("an unread marker with %o shows %s", (fields, label) => {
  expect(createUnreadCountNode({ ...unread, ...fields })?.getAttribute("label")).toBe(label);
  // The marker is reported once when a badge is made and not at all otherwise.
  expect(reportMarker).toHaveBeenCalledTimes(label ? 1 : 0);
});

test("an entry is read out with its unread count until it is selected", () => {
  const entry = renderItem({ ...folder, config: titled("News"), unreadMarker: unread });
  expect(entry.getAttribute("aria-label")).toContain("News widget.chat.conversation.unread");
  resetUnreadMarker(entry);
  // The selector matches if either the class or the label is left, so false means that both are
  // gone.
  expect(entry.matches(".with-unread-count, [aria-label]")).toBe(false);
  expect(entry.querySelector(".unread-count")).toBeNull();
});

// The rows cover a list pushed down near the top, one moved up near the bottom, two columns with
// more to show, and two columns whose half-row shift cancels out: 14 entries leave a remainder of
// 2 when divided by 4.
test.each([
  [4, 0, { columns: 1, height: 208, marginTop: 72, shouldShowMore: false }],
  [9, 8, { columns: 1, marginTop: -144 }],
  [25, 0, { columns: 2, height: 516, marginTop: 0, shouldShowMore: true }],
  [14, 3, { columns: 2, marginTop: 0, shouldShowMore: false }],
])("a dropdown with %i entries beside entry %i fits the window", (count, parentIndex, layout) => {
  // Set before the call, because the layout reads the window's height each time. At 621 there is
  // room for 10 rows, so 25 entries exceed the 20 places of two columns and 14 do not.
  vi.stubGlobal("innerHeight", 621);
  // Only the length of the list counts, so its places can stay empty.
  expect(getDropdownLayout({ list: Array.from({ length: count }), parentIndex })).toMatchObject(layout);
});
