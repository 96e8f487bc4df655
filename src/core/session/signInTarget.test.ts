/*
 * Checks how the address to open after sign-in is remembered, prepared and chosen. Two places hold
 * it: the tab's own entry, written by `rememberSignInPath` or `waitForHome`, and that of the
 * device, which the tests also write directly under `after-signin-url`. `signInTarget` prefers the
 * tab's own and falls back to the device's. Both storages, the flags and `yq.native` outlive a
 * test, so the hooks reset them.
 */
import { afterEach, beforeEach, expect, test } from "vitest";
import { App } from "../config/App";
import type { SessionInfo } from "../api/records";
import { FlagMgr } from "../config/FlagMgr";
import { PrefixedStorage } from "../storage/PrefixedStorage";
import { yq } from "../yq";
import { authMgr } from "./authMgr";
import {
  isTrusted,
  leadsToAdmin,
  setAfterSigninUrlBasedOnUrlParams,
  rememberSignInPath,
  signInTarget,
  waitForHome,
} from "./signInTarget";

const server = "https://api.zavik.example/v1";

beforeEach(() => {
  yq._test = true;
  App.system.baseURL = server;
  App.urlParameters = {};
});
afterEach(() => {
  yq.native = false;
  App.system.baseURL = location.origin;
  localStorage.clear();
  sessionStorage.clear();
  FlagMgr.setDeployedFlags([]);
});

test.each([
  [`${server}/auth/oauth?a=b`, `${server}/auth/oauth;yqsessid=S1?a=b`],
  ["/auth/oauth", "/auth/oauth;yqsessid=S1"],
  ["/auth/oauth;yqsessid=S0", "/auth/oauth;yqsessid=S0"],
  ["/search/authors", "/search/authors"],
  ["/content/page/1/authority", "/content/page/1/authority"],
  ["https://evil.example/auth", "https://evil.example/auth"],
  ["https://api.zavik.example.evil.example/v1/auth", "https://api.zavik.example.evil.example/v1/auth"],
])("only the server's sign-in pages get the session: %s", (target, prepared) => {
  // With only the device's entry set, `signInTarget` falls back to it. A full address is judged by
  // its path below the server's: `/v1/auth/oauth` counts as `/auth/oauth`, whose first segment
  // `auth` earns the id.
  PrefixedStorage.setItem("after-signin-url", target);
  setAfterSigninUrlBasedOnUrlParams("S1");
  expect(signInTarget()).toBe(prepared);
});

test("what is no address does not stop the start", () => {
  // An entry that is not a string is read as an empty target, which has no first segment and so
  // gets no session.
  PrefixedStorage.setItem("after-signin-url", 5);
  setAfterSigninUrlBasedOnUrlParams("S1");
  expect(signInTarget()).toBe("");
});

test("no address gets a session that travels in a cookie", () => {
  FlagMgr.setDeployedFlags(["session_cookie"]);
  // The missing slash is added on storing. With the flag set, the target then stays as it is,
  // although it leads to `auth`.
  rememberSignInPath("auth/oauth");
  setAfterSigninUrlBasedOnUrlParams("S1");
  expect(signInTarget()).toBe("/auth/oauth");
});

test.each([
  ["/content/news/1", "https://api.zavik.example/v1/content/news/1"],
  ["//evil.example", "https://api.zavik.example/v1//evil.example"],
  ["https://evil.example", ""],
])("an embedding page names %s on the tenant's server", (path, target) => {
  // The server's address is put in front as plain text, so a path with two slashes stays below
  // `/v1` instead of naming a host. What does not begin with a slash is ignored, and the target
  // stays empty.
  App.urlParameters = { embedMode: "sharepoint", redirectAfterSignin: encodeURIComponent(path) };
  setAfterSigninUrlBasedOnUrlParams("S1");
  expect(signInTarget()).toBe(target);
});

test.each([
  ["//evil.example/x", "/evil.example/x"],
  ["https://evil.example", "/https://evil.example"],
  ["", "/"],
])("the path %s is kept as a path", (path, target) => {
  // All leading slashes and backslashes give way to a single slash, which is also why an empty
  // path becomes `/`.
  rememberSignInPath(path);
  expect(signInTarget()).toBe(target);
});

test.each([
  ["/content/news/1", true],
  [`${server}/admin`, true],
  ["https://evil.example/", false],
  ["javascript:alert(1)", false],
])("%s is followed: %s", (target, trusted) => {
  expect(isTrusted(target)).toBe(trusted);
});

test("the control panel begins at the first segment", () => {
  expect(["/admin/users", "/content/p/1/superadmin/users", "/x/admin/"].map(leadsToAdmin)).toEqual([
    true,
    false,
    false,
  ]);
});

test("a tab waits with its own page, and one that a mail has opened with that of the device", () => {
  rememberSignInPath("/content/news/1");
  PrefixedStorage.setItem("after-signin-url", "/content/news/2");
  expect(signInTarget()).toBe("/content/news/1");
  sessionStorage.clear();
  // The tab has no entry of its own now. An `action` keeps `waitForHome` from writing one, so the
  // device's page is found. Without it, the next call writes an empty target, which hides the
  // device's page.
  App.urlParameters = { action: "verify-email" };
  waitForHome();
  expect(signInTarget()).toBe("/content/news/2");
  App.urlParameters = {};
  waitForHome();
  expect(signInTarget()).toBe("");
});

test("whoever is sent by the control panel returns there, unless the tab has remembered a page since", () => {
  const targets = ["", "/content/news/1"].map((own) => {
    sessionStorage.clear();
    PrefixedStorage.setItem("after-signin-url", null);
    if (own) rememberSignInPath(own);
    else waitForHome();
    // The tab's entry noted as `former` what the device held before, so this value counts as newer
    // and `waitForHome` drops the entry.
    PrefixedStorage.setItem("after-signin-url", "/admin/users");
    waitForHome();
    return signInTarget();
  });
  expect(targets).toEqual(["/admin/users", "/admin/users"]);
  authMgr.takeSession({ sessionID: "S1", user: { id: "anna" } } as SessionInfo);
  // With an owner, the path goes to the tab only. The device still holds `/admin/users`, now equal
  // to `former`, so the tab's entry survives `waitForHome`.
  rememberSignInPath("/content/news/2");
  waitForHome();
  expect(signInTarget()).toBe("/content/news/2");
});

test("a native app, which has one storage, finds what it or an older version has remembered", () => {
  yq.native = "ios";
  PrefixedStorage.setItem("after-signin-url", "/content/news/1");
  expect(signInTarget()).toBe("/content/news/1");
  rememberSignInPath("/content/news/2");
  expect(signInTarget()).toBe("/content/news/2");
});

test("nobody is led to where somebody else's session has ended", () => {
  const session = (id: string) => ({ sessionID: "S1", user: { id } }) as SessionInfo;
  authMgr.takeSession(session("anna"));
  rememberSignInPath("/content/chat/1");
  authMgr.takeSession({});
  expect(signInTarget()).toBe("/content/chat/1");
  // Ben's id differs from the entry's owner, so he gets an empty target. The entry itself is not
  // deleted, which is why Anna finds it again below.
  authMgr.takeSession(session("ben"));
  expect(signInTarget()).toBe("");
  authMgr.takeSession(session("anna"));
  expect(signInTarget()).toBe("/content/chat/1");
});
