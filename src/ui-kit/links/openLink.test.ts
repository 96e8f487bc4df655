/*
 * Follows links through `parseInternalLink` and `openLink` with the navigation, the bridge and the
 * tabs replaced by mocks, so that each test sees which way out a link took. The way depends on the
 * platform, the area and the address parameters, which the tests set on the shared `yq` object
 * before they open anything. Share links and links to a place on the page are checked against the
 * same setup.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { containerBridge, provideContainerBridge } from "../../core/adapters/containerBridge";
import { setRuntimeAdapter, type RuntimeAdapter } from "../../core/adapters/runtime";
import { api } from "../../core/api/api";
import { App } from "../../core/config/App";
import { Deferred } from "../../core/deferred";
import { provideNavigationMgr, type NavigationManager } from "../../core/page/navigationMgr";
import { authMgr } from "../../core/session/authMgr";
import { yq } from "../../core/yq";
import { isLocalAnchorLink } from "./anchorLinks";
import { openLink, parseInternalLink } from "./openLink";
import { getEmbedModeLink, getShareURL } from "./shareLinks";

const goTo = vi.fn();
const openTab = vi.fn(() => Promise.resolve({ addListener: vi.fn() }));
/**
 * Only addresses that begin with `http` count as openable, so an app's own scheme is refused and
 * the maps test reaches its second choice.
 */
const bridge = {
  ...containerBridge(),
  openUrl: vi.fn(() => Promise.resolve(true)),
  canOpenUrl: vi.fn((url: string) => Promise.resolve(url.startsWith("http"))),
  composeMail: vi.fn(() => Promise.resolve()),
};

// Tests change the platform, the area and the parameters on `yq`, which outlives them, so each one
// starts again as a desktop browser. `clearAllMocks` forgets the calls but keeps the
// implementations.
beforeEach(() => {
  vi.clearAllMocks();
  Object.assign(yq, {
    _test: true,
    native: false,
    platform: "web",
    mobile: false,
    component: "client",
    urlParameters: {},
  });
  App.appConfig.settings = { mediaHosts: ["media.zavik.example"] };
  vi.spyOn(authMgr, "getWebURL").mockReturnValue("https://zavik.example");
  provideNavigationMgr({ goTo } as unknown as NavigationManager);
  provideContainerBridge(bridge);
  setRuntimeAdapter({ openTab } as unknown as RuntimeAdapter);
});

function runIn(platform: "ios" | "android"): void {
  Object.assign(yq, { native: platform, platform, mobile: true });
}

test.each([
  ["quillmere://content/news", "/content/news"],
  ["dederadudiriri:///profile/1", "/profile/1"],
  ["/openlink/content/news/article/5", "/content/news/article/5"],
  ["https://ZAVIK.example/openlink/Content?Search=AbC", "/content?Search=AbC"],
  ["https://zavik.example", "/"],
  ["https://zavik.example.evil.example/a", null],
  ["content/news", null],
  ["/admin/plugin", null],
  ["//evil.example/a", null],
  ["/\\evil.example/a", null],
  ["/\t/evil.example/a", null],
  ["/external/x", null],
  ["", null],
])("%j leads to the route %j", (link, route) => {
  expect(parseInternalLink(null, link)).toBe(route);
});

test("where a link leads depends on the front end and on the link's class", () => {
  const link = document.createElement("a");
  link.setAttribute("href", "content/news");
  expect(parseInternalLink(link)).toBeNull();
  // The class makes a route of an address that has no leading slash, and the address comes back
  // without one.
  link.className = "internal-link";
  expect(parseInternalLink(link)).toBe("content/news");
  // The third argument skips the check of the area, which refuses the same path to a client in the
  // table above.
  expect(parseInternalLink(null, "/admin/plugin", true)).toBe("/admin/plugin");
  yq.component = "admin";
  expect([parseInternalLink(null, "/content/news"), parseInternalLink(null, "/admin/plugin")]).toEqual([
    null,
    "/admin/plugin",
  ]);
});

test("a browser follows links by itself when asked to, else the app shows them", () => {
  const link = document.createElement("a");
  link.href = "https://x.example/a";
  // The click lands on a child without an address, so the link has to be found by going up from
  // the target.
  const target = link.appendChild(document.createElement("b"));
  const event = { target, preventDefault: vi.fn() };
  expect(openLink({ useDefault: true }, event)).toBe(true);
  expect(event.preventDefault).not.toHaveBeenCalled();
  expect(openLink(null, event)).toBe(false);
  expect(event.preventDefault).toHaveBeenCalledOnce();
  expect(goTo).toHaveBeenCalledWith("/external", { url: "https://x.example/a", options: {} });
  // No page of the app could show a telephone link, so the browser follows it even without
  // `useDefault`.
  expect(openLink(null, "tel:+4930123")).toBe(true);
});

test("a script opens nothing", () => {
  const preventDefault = vi.fn();
  const link = document.createElement("a");
  // Browsers drop line breaks from an address, so this would still run as a script. `setAttribute`
  // keeps the break as written.
  link.setAttribute("href", "java\nscript:alert(1)");
  expect(openLink({ useDefault: true }, { target: link, preventDefault })).toBe(false);
  expect(preventDefault).toHaveBeenCalledOnce();
  expect(goTo).not.toHaveBeenCalled();
});

test("mail goes to the mail program", () => {
  const open = vi.spyOn(window, "open").mockReturnValue(null);
  expect(openLink({ title: "Mail" }, "mailto:a@zavik.example")).toBe(false);
  expect(open).toHaveBeenCalledWith("mailto:a@zavik.example", "Mail");
  runIn("ios");
  yq.urlParameters = { subject: "not mine" };
  openLink(null, "mailto:o'neill@zavik.example");
  // `50%25%20off` decodes to `50% off`. A lone `%` as in `100%` is no valid escape, on which
  // `decodeURIComponent` would throw; it has to come through unchanged.
  openLink(null, "mailto:b@zavik.example?subject=50%25%20off&body=100%");
  expect(bridge.composeMail.mock.calls).toEqual([
    [{ to: "o'neill@zavik.example", subject: "", body: "" }],
    [{ to: "b@zavik.example", subject: "50% off", body: "100%" }],
  ]);
});

test("maps open in the first maps app that there is", async () => {
  runIn("ios");
  expect(openLink(null, "https://maps.google.com/?q=Main%20Street")).toBe(false);
  // `openLink` answers before the bridge has been asked about each app, so the call has to be
  // waited for.
  await vi.waitFor(() =>
    expect(bridge.openUrl).toHaveBeenCalledWith("http://maps.apple.com/?q=Main%20Street"),
  );
  expect(bridge.canOpenUrl.mock.calls[0]).toEqual(["comgooglemaps://?center=Main%20Street"]);
});

test("the media token goes to the media server only", async () => {
  runIn("ios");
  const getToken = vi
    .spyOn(api, "getSecureMediaToken")
    .mockReturnValue(new Deferred<{ token?: string }>().resolve({ token: "t&1" }) as never);
  const path = "/cloud/raw/upload/v1712000000/sec_abc/x.pdf?a=1";
  // `useDefault` does not count here: an address that needs a token goes through the token request
  // first.
  openLink({ useDefault: true }, `https://media.zavik.example${path}`);
  await vi.waitFor(() => expect(openTab).toHaveBeenCalledOnce());
  // The address already has a query, so the token joins with `&`, and its own `&` is written as
  // `%26`.
  expect(openTab.mock.calls[0]).toMatchObject([{ url: `https://media.zavik.example${path}&token=t%261` }]);
  openLink(null, `https://evil.example${path}`);
  // Nothing to wait for: a token request would have started, and the second tab was asked for,
  // before `openLink` returned.
  expect(getToken).toHaveBeenCalledOnce();
  expect(openTab.mock.calls[1]).toMatchObject([{ url: `https://evil.example${path}` }]);
});

test("shared addresses come back as routes, and keep the mode of the page around the app", () => {
  const url = getShareURL({ entityType: "post", id: "5", channel: { contentType: "updates" } as never });
  expect(url).toBe("https://zavik.example/openlink/content/news/update/5");
  expect(parseInternalLink(null, url)).toBe("/content/news/update/5");
  expect(getEmbedModeLink("https://zavik.example/a")).toBe("https://zavik.example/a");
  yq.urlParameters = { embedMode: "teams" };
  expect(getEmbedModeLink("https://zavik.example/a/photo-view/3")).toBe(
    "https://zavik.example/a/?embedMode=teams",
  );
});

test.each([
  ["#part", undefined, true],
  [`${location.pathname}#part`, undefined, true],
  ["/content/page/7#part", undefined, false],
  ["/content/page/7#part", "7", true],
  ["/content/page/7", "7", false],
])("%s names a place on the shown page %s: %s", (link, page, expected) => {
  // Only on phones does the page's id count. `/content/page/7#part` therefore matches with `7`
  // given, as the path ends with it, but not without an id.
  yq.mobile = true;
  expect(isLocalAnchorLink(link, page)).toBe(expected);
});
