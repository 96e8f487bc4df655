/*
 * Sends paths through `applyNavigationRules` for made-up visitors and compares what arrives at
 * `load`: the page, its routing data and its address. `visit` writes the visitor into the global
 * state of `yq`, `App` and `authMgr` before it navigates, and the hooks below handle the state
 * that it does not set. The page loaders are replaced by stubs, so a page is recognised by the
 * name of its loader. Paths that have no page show up as a call of `goTo` instead.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import { api } from "../../core/api/api";
import { HypermediaLink } from "../../core/api/HypermediaLinkStore";
import type { BranchRecord, UserRecord } from "../../core/api/records";
import { App } from "../../core/config/App";
import { Deferred } from "../../core/deferred";
import { type NavigationManager, provideNavigationMgr } from "../../core/page/navigationMgr";
import type { NavigationData, Page } from "../../core/page/Page";
import { type PageDirectory, providePages } from "../../core/page/pages";
import { authMgr } from "../../core/session/authMgr";
import { signInTarget } from "../../core/session/signInTarget";
import { PrefixedStorage } from "../../core/storage/PrefixedStorage";
import { yq } from "../../core/yq";
import { applyNavigationRules } from "./applyNavigationRules";

// Pages tell their names instead of being loaded.
vi.mock("./pageLoaders", () => {
  // `load("feed")` gives a loader whose page has the id "feed". The proxy answers to whatever name
  // it is asked for, so no list of loaders has to be kept here.
  const load = (name: string) => async () => ({ id: name, show: vi.fn() });
  return {
    pageLoaders: new Proxy({}, { get: (_target, name: string) => load(name) }),
  };
});

// The sign-in page comes from the page directory and not from `pageLoaders`, so it needs a stub of
// its own.
providePages({ classicSignIn: async () => ({ id: "signIn", show: vi.fn() }) } as unknown as PageDirectory);

/**
 * Long enough for the pattern of 24 characters by which `hosted` takes a segment for a menu item.
 * The short "x1" used further down does not match and yields no `menuItemID`.
 */
const post = "5f0000000000000000000001";
const goTo = vi.fn();
/**
 * What `getPage` answers. The stub reads it at each call, so a test can still set it after
 * `beforeEach` has run.
 */
let top: Page | null;

/**
 * Holds just the fields that these tests need, hence the cast. "quiz" is the one web-component
 * plugin: `hosted` takes its paths, while those of other plugins go on to the later rules.
 */
const branch = {
  id: "b",
  config: { flags: [], availableLocales: ["en_US"] },
  plugins: { data: [{ id: "quiz", webcomponentPlugin: true }] },
} as unknown as BranchRecord;

interface Visitor {
  /**
   * "user" has a session, "visitor" is in the public area without one, and "stranger" has neither.
   */
  who?: "user" | "visitor" | "stranger";
  phone?: boolean;
  flags?: string[];
  /**
   * Runs inside the native app, independently of `phone`.
   */
  container?: boolean;
  data?: NavigationData;
}

/**
 * Without options this is a signed-in user on the desktop web with no flags. Each call sets all of
 * these globals anew, also for options left out, so nothing of one visitor reaches the next.
 */
async function visit(path: string, { who = "user", phone, flags = [], container, data }: Visitor = {}) {
  yq.mobile = Boolean(phone);
  yq.native = container ? "ios" : false;
  yq.platform = container || phone ? "ios" : "web";
  App.isPublic = who === "visitor";
  const user = { id: "u1", profile: {}, branch, config: { flags } } as unknown as UserRecord;
  // Visitors and strangers both get no session; `App.isPublic` above tells them apart.
  authMgr._applySessionInfo(who === "user" ? { sessionID: "S", user, groups: { total: 3 } } : null);
  const load = vi.fn();
  await applyNavigationRules(path, load, data);
  // All three stay undefined both when `load` was not called and when it was called without
  // arguments. Tests that need the difference look at the returned `load` itself.
  const [page, pageData, url] = (load.mock.calls[0] ?? []) as [Page?, NavigationData?, string?];
  return { page: page?.id, data: pageData, url, load };
}

beforeEach(() => {
  yq._test = true;
  top = null;
  goTo.mockClear();
  provideNavigationMgr({ goTo, getPage: () => top } as unknown as NavigationManager);
  // Answers with a promise that nobody settles, so no request leaves and nothing waits for a
  // reply.
  vi.spyOn(api, "call").mockReturnValue(new Deferred<never, never>());
});
// Undoes what `visit` does not set itself. A lock or a halted start left behind would decide the
// navigation in the tests that follow.
afterEach(() => {
  localStorage.clear();
  App.haltLoadErrorOrUpdate = undefined;
  App.isLocked = false;
});

describe("a path shows its page under its own address", () => {
  const phone = { phone: true };
  // A phone whose flag makes `hosted` show it the newer pages, as on the desktop.
  const newPages = { phone: true, flags: ["legendary_client_pages_rework"] };
  // On the desktop `hosted` takes any news path that has a third segment. This data makes it step
  // aside, so that the older rules behind it can be reached.
  const older = { data: { preventRouterNavigation: true } };
  const news = "content/news";
  const id = "x1";

  // Each row holds the path, the visitor, the expected page, a part of the expected data and the
  // address. For `content/news/archive/x1` with `older`, `hosted` steps aside, `post` declines
  // because "archive" is none of its types, and `archive` fills in "posts" and 3, which gives
  // `/content/news/archive/x1/posts/3`. An undefined address means that the rule names none.
  test.each<[string, Visitor, string, NavigationData, string | undefined]>([
    // without a session
    ["install/iOS", { who: "stranger" }, "download", { platform: "ios" }, "/download/ios"],
    ["get/ios", { who: "stranger", phone: true }, "download", { platform: "" }, "/download"],
    ["legal/terms", { who: "stranger" }, "legal", { documentSlug: "terms" }, "/legal/terms"],
    ["about/app", { who: "stranger" }, "contentHost", { url: "/about/app" }, "/about/app"],
    ["about/recommend", { who: "stranger" }, "settings", {}, "/about"],
    ["bookmarks", { who: "stranger" }, "signIn", {}, "/"],
    ["login", { who: "visitor", phone: true }, "signIn", {}, "/"],
    // news
    [`${news}/${post}`, {}, "contentHost", { menuItemID: post }, `/${news}/${post}`],
    [
      `${news}/article/${id}/photo-view`,
      {},
      "contentHost",
      { forceOverlay: undefined },
      `/${news}/article/${id}`,
    ],
    [
      `openlink/${news}/article/${id}`,
      {},
      "contentHost",
      { url: `/${news}/article/${id}` },
      `/${news}/article/${id}`,
    ],
    [`${news}/article/${id}`, newPages, "contentHost", { forceOverlay: true }, `/${news}/article/${id}`],
    [
      `${news}/article/${id}/overlay`,
      {},
      "contentHost",
      { url: `/${news}/article/${id}` },
      `/${news}/article/${id}`,
    ],
    [
      `${news}/article/${id}/overlay`,
      phone,
      "post",
      { postID: id, forceOverlay: true },
      `/${news}/article/${id}`,
    ],
    [
      `${news}/post/${id}/comments/create`,
      phone,
      "post",
      { focusComments: true, postType: null },
      `/${news}/post/${id}`,
    ],
    [
      `${news}/post/${id}/comments/c1`,
      phone,
      "post",
      { scrollToComments: true, commentID: "c1" },
      `/${news}/post/${id}`,
    ],
    [
      `${news}/article/${id}/likes`,
      { ...newPages, ...older },
      "userList",
      { postID: id, type: "likes" },
      `/${news}/article/${id}/likes`,
    ],
    [
      `${news}/update/${id}/comments/c1/likes`,
      phone,
      "userList",
      { postID: "c1", type: "commentLikes" },
      `/${news}/update/${id}/comments/c1/likes`,
    ],
    [
      `${news}/article/${id}/statistics`,
      phone,
      "statistics",
      { postID: id },
      `/${news}/article/${id}/statistics`,
    ],
    [
      `${news}/archive/${id}`,
      older,
      "archive",
      { installationID: id, offset: 3, asPage: false },
      `/${news}/archive/${id}/posts/3`,
    ],
    [
      `${news}/channel/${id}/updates/0/page`,
      phone,
      "archive",
      { type: "updates", offset: "0" },
      `/${news}/channel/${id}/updates/0/page`,
    ],
    [`${news}/${id}`, phone, "feed", { menuItemID: id }, `/${news}/${id}`],
    // other content
    [
      `content/quiz/${id}/question/2`,
      phone,
      "contentHost",
      { menuItemID: undefined },
      `/content/quiz/${id}/question/2`,
    ],
    [`content/menu/${id}`, {}, "menuFolder", { menuItemID: id }, `/content/menu/${id}`],
    [
      `content/journeys/posts/${id}/preview`,
      {},
      "journeyPost",
      { isPreview: true },
      `/content/journeys/posts/${id}/preview`,
    ],
    [
      `content/embed/${id}/i`,
      {},
      "staticPage",
      { installationID: id, pageType: "embed" },
      `/content/embed/${id}/i`,
    ],
    [
      `content/network/${id}`,
      { flags: ["new_employee_dir"] },
      "employeeDirectory",
      { menuItemID: id },
      `/content/network/${id}`,
    ],
    [
      `content/network/${id}`,
      { who: "visitor" },
      "plugin",
      { pluginID: "network" },
      `/content/network/${id}`,
    ],
    [`content/chat/${id}/i/user/c1`, {}, "chat", { installationID: id }, `/content/chat/${id}/i/user/c1`],
    [
      `content/forms/${id}/a/b`,
      { data: { search: "?c=d" } },
      "plugin",
      { deepLink: "a/b?c=d" },
      `/content/forms/${id}`,
    ],
    // search
    [
      "search/summer%20party",
      {},
      "searchResults",
      { searchString: "summer party" },
      "/search/summer%20party",
    ],
    ["search/R%26amp%3BD", {}, "searchResults", { searchString: "R&D" }, "/search/R%26D"],
    ["search-mobile", phone, "mobileSearch", {}, undefined],
    // the user's own
    ["profile", {}, "profile", { userID: "u1", asPage: false }, "/profile/u1"],
    ["profile/u2/page", {}, "profile", { userID: "u2", asPage: true }, "/profile/u2/page"],
    [
      "notifications/page",
      { phone: true, flags: ["notification_center"] },
      "notifications",
      { asPage: true },
      "/notifications/page",
    ],
    [
      "settings/groups",
      { phone: true, data: { search: "?a=b" } },
      "groupChooser",
      { filter: { a: "b" } },
      "/settings/groups",
    ],
    ["settings/integration", {}, "settings", {}, "/settings"],
    ["settings/account", {}, "account", {}, "/settings/account"],
    ["bookmarks/page", {}, "bookmarks", { asPage: true }, "/bookmarks"],
  ])("%s %o: %s", async (path, visitor, page, data, url) => {
    const shown = await visit(path, visitor);
    expect(shown).toMatchObject({ page, url });
    // Compares only the listed entries; what else a rule hands on does not matter here.
    expect(shown.data).toMatchObject(data);
  });
});

// `content/news` ends here because the rules for news, like the one for plugins, need a third
// segment.
test.each<[string, Visitor]>([
  ["", {}],
  ["nowhere/at/all", {}],
  ["content/news", {}],
  ["download", { container: true }],
  ["login", { who: "visitor" }],
  ["notifications", { flags: ["notification_center"] }],
  ["bookmarks", { flags: ["no_bookmarking"] }],
])("%s %o leads home", async (path, visitor) => {
  // Both halves count: no page was handed on, and home was opened exactly once.
  expect((await visit(path, visitor)).load).not.toHaveBeenCalled();
  expect(goTo).toHaveBeenCalledTimes(1);
});

test("an open phone search is not opened again", async () => {
  // The id of the real page, which `mobileSearch` compares. The stubbed loader's page would be
  // called "mobileSearch" and would not count as open.
  top = { id: "search-page-mobile", show: vi.fn() };
  expect((await visit("search-mobile", { phone: true })).page).toBeUndefined();
});

test.each([true, false])(
  "a stranger's path is kept for after the sign-in, always as a path (phone: %s)",
  async (phone) => {
    await visit("https://evil.example/auth/confirm-dialog", { who: "stranger", phone });
    // The sign-in page, read anew while a dialog is open.
    await visit("confirm-dialog", { who: "stranger", phone });
    // The leading slash makes the kept text a path on this origin, and the dialog segment is gone.
    // The second visit consists of a dialog only, so its path is empty without it and must not
    // replace what the first one left.
    expect(signInTarget()).toBe("/https://evil.example/auth");
  },
);

// Both marks are set so that the order shows: `login_view` tells which of the two steps the
// sign-in page will open with.
test("an unfinished profile comes before every page, and before a due password", async () => {
  PrefixedStorage.setItem("enforce-change-password", true);
  PrefixedStorage.setItem("enforce-complete-profile", true);
  yq._completeProfileLink = new HypermediaLink("r", "update", { href: "/api/users/me", method: "POST" });
  expect((await visit("bookmarks")).page).toBe("signIn");
  expect(PrefixedStorage.getItem("login_view")).toBe("complete_profile");
  // `afterEach` does not touch this link, and the next test relies on its absence.
  yq._completeProfileLink = null;
});

// The stored mark alone is not enough: without a link for the update the page asked for is shown.
test("a profile that was completed on another device holds nobody up", async () => {
  PrefixedStorage.setItem("enforce-complete-profile", true);
  expect((await visit("bookmarks")).page).toBe("bookmarks");
});

// The address becomes that of the lock as well, so the path asked for does not appear in it.
test("a locked device shows the lock whatever the path", async () => {
  App.isLocked = true;
  expect(await visit("bookmarks", { container: true })).toMatchObject({ page: "lock", url: "/lock" });
});

test("a halted start shows its failure, one without a failure goes on", async () => {
  App.haltLoadErrorOrUpdate = {};
  expect((await visit("bookmarks")).page).toBe("bookmarks");
  App.haltLoadErrorOrUpdate = { type: "req-abort-server-down" };
  const { load } = await visit("bookmarks");
  // One call without any arguments: `load` is told to go on, but gets no page to show.
  expect(load.mock.calls).toEqual([[]]);
});
