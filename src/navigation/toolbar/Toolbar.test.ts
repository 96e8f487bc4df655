/*
 * Checks which menu entries the toolbar takes and in what order, where a single entry leads, and
 * when the class on the document root shows the bar. The menu, the user and the feature flags are
 * stubbed before each test. The `toolbar` instance is created once on import and shared, so its
 * widget and entries outlast a test, whereas the root class is cleared each time.
 */
import "../../ui-kit/html/testDocument";
import { beforeEach, expect, test, vi } from "vitest";
import { getRuntimeAdapter, setRuntimeAdapter } from "../../core/adapters/runtime";
import type { Installation, MenuNode } from "../../core/api/records";
import { FlagMgr } from "../../core/config/FlagMgr";
import { authMgr } from "../../core/session/authMgr";
import { yq } from "../../core/yq";
import { toolbar } from "./Toolbar";
import { toolbarItem } from "./toolbarItem";

const node = (id: string, toolbarPosition?: number | string): MenuNode => ({
  id,
  nodeType: "folder",
  config: { showInToolbar: true, toolbarPosition },
});
/**
 * The menu entry is "m" and the installation "i", so an expected address tells which of the two
 * ids was used: a channel takes "i", a plugin "m".
 */
const installation = (pluginID: string, fields: Partial<Installation> = {}): MenuNode => ({
  id: "m",
  nodeType: "installation",
  pluginID,
  installation: { id: "i", entityType: "installation", pluginID, ...fields },
});

const shownIDs = () =>
  [...(toolbar.widget?.children ?? [])].map((item) => item.getAttribute("data-menu-item-id"));
const isShown = () => document.documentElement.classList.contains("with-toolbar");

beforeEach(() => {
  yq._test = true;
  yq.mobile = true;
  yq.native = false;
  document.documentElement.className = "";
  vi.spyOn(authMgr, "hasUser").mockReturnValue(true);
  // The bar asks this menu, not the entries given to `refresh`, whether it has content. Without a
  // toolbar entry here it would stay hidden.
  vi.spyOn(authMgr, "getMenu").mockReturnValue([node("a")]);
  vi.spyOn(FlagMgr, "has").mockReturnValue(true);
});

test("the first five in the tenant's order are shown", () => {
  // "c" has no position and counts as 0, "b" and "e" share 1 and keep their order, and "2" is read
  // as a number. "g" and "f" come sixth and seventh and are cut.
  const nodes = [
    node("a", 3),
    node("b", 1),
    node("c"),
    node("d", "2"),
    node("e", 1),
    node("f", 5),
    node("g", 4),
  ];
  toolbar.refresh([{ id: "x", nodeType: "folder" }, ...nodes]);
  expect(shownIDs()).toEqual(["c", "b", "e", "d", "a"]);
});

test.each<[string, MenuNode, string]>([
  ["a folder", { id: "m", nodeType: "folder" }, "/content/menu/m"],
  [
    "a folder of two plugins",
    { id: "m", nodeType: "folder", pluginID: "news", restrictedPluginID: "page" },
    "/content/news/m",
  ],
  [
    "a folder that is restricted to a plugin",
    { id: "m", nodeType: "folder", restrictedPluginID: "news" },
    "/content/news/m",
  ],
  ["a page of the app", { id: "myPage", nodeType: "internal-page" }, "/myPage"],
  ["a page by its own link", { id: "m", nodeType: "internal-page", link: "/profile/7" }, "/profile/7"],
  ["an installation without plugin", { ...installation(""), installation: undefined }, "/content/plugin/m"],
  ["a channel", installation("news"), "/content/news/channel/i/posts/0/page"],
  ["a plugin", installation("chat"), "/content/chat/m"],
  [
    "a link to another site",
    installation("link", { targetURL: "https://example.com/A" }),
    "https://example.com/A",
  ],
  ["a link into the app", installation("link", { targetURL: "/profile/7" }), "/profile/7"],
  ["a link that would run a script", installation("link", { targetURL: "java\nscript:alert(1)" }), ""],
  ["a link without target", installation("link"), ""],
])("%s leads to its place", (_name, menuNode, href) => {
  expect(toolbarItem(menuNode).getAttribute("href")).toBe(href);
});

test("the native keyboard takes the bar's place, unless a page manages the bar itself", () => {
  const handlers = new Map<string, () => void>();
  setRuntimeAdapter({
    ...getRuntimeAdapter(),
    // Keeps the handlers by event name, so that the test can play the keyboard's part.
    addListener: (event, handler) => void handlers.set(event, handler),
  });
  yq.native = "ios";
  toolbar.init();
  expect(isShown()).toBe(true);
  handlers.get("keyboardWillShow")?.();
  expect(isShown()).toBe(false);
  // From here the keyboard's events change nothing. Enabling alone does not bring the bar back
  // either; the next event does.
  toolbar.disableRendering();
  handlers.get("keyboardWillHide")?.();
  expect(isShown()).toBe(false);
  toolbar.enableRendering();
  handlers.get("keyboardWillHide")?.();
  expect(isShown()).toBe(true);
});

// The entries are built all the same; only the class on the root depends on the flag.
test("without its feature the bar stays away", () => {
  vi.spyOn(FlagMgr, "has").mockReturnValue(false);
  toolbar.refresh([node("a")]);
  expect(shownIDs()).toEqual(["a"]);
  expect(isShown()).toBe(false);
});
