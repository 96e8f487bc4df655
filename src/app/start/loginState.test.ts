/*
 * Runs findSession against a faked server and checks what a start ends with: a session, an
 * exception, nothing or `finished`. The tests set the state that findSession reads
 * (App.urlParameters, App.appConfig, authMgr, FlagMgr, PrefixedStorage) and queue the answers of
 * api.discover with answerDiscovery. That state belongs to shared modules, so beforeEach and
 * afterEach put it back; a test that changes more of it needs a matching line there.
 */
import { afterEach, beforeAll, beforeEach, describe, expect, test, vi } from "vitest";
import { api } from "../../core/api/api";
import type { BranchRecord, MenuNode, SessionInfo, UserRecord } from "../../core/api/records";
import { App } from "../../core/config/App";
import { FlagMgr } from "../../core/config/FlagMgr";
import { Deferred, type DeferredPromise } from "../../core/deferred";
import { provideTestTexts } from "../../core/i18n/testTexts";
import { authMgr } from "../../core/session/authMgr";
import { PrefixedStorage } from "../../core/storage/PrefixedStorage";
import { yq } from "../../core/yq";
import { finished, findSession } from "./loginState";

const user = { id: "u1", profile: {} } as UserRecord;
const menuNodes = { data: [{ id: "m", nodeType: "folder" } as MenuNode] };
const publicSession: SessionInfo = { token: { config: {}, branch: {} as BranchRecord, menuNodes } };
const done = (session: unknown) => new Deferred<never, never>().resolve(session as never);
const failed = (error: unknown) => new Deferred<never, never>().reject(error as never);

/** Answers discoveries in order, and applies them as the real call does. */
function answerDiscovery(...answers: DeferredPromise<never, never>[]) {
  return vi.spyOn(api, "discover").mockImplementation((_params, { sessionProcessing = true } = {}) => {
    const answer = answers.shift() ?? failed({ type: "asked-too-often" });
    // A caller that passes sessionProcessing false gets the answer while authMgr stays as it was,
    // and has to apply the session itself.
    if (sessionProcessing) answer.done((session) => authMgr.takeSession(session));
    return answer;
  });
}

const knowUser = () => authMgr._applySessionInfo({ sessionID: "S1", user });

beforeAll(provideTestTexts);
beforeEach(() => {
  yq._test = true;
  App.urlParameters = {};
  // Stays pending, so the menu that discoverUser asks for beside the session neither arrives nor
  // fails during a test.
  vi.spyOn(api, "call").mockReturnValue(new Deferred<never, never>());
  // Would hold for the tests that follow.
  vi.spyOn(App, "disablePublicArea").mockImplementation(() => undefined);
});
afterEach(() => {
  App.isPublic = false;
  App.haltLoadErrorOrUpdate = undefined;
  App.appConfig.publicArea = undefined;
  App.appConfig.options = undefined;
  FlagMgr.setDeployedFlags([]);
  authMgr.resetTemporarySessionInfo();
  authMgr._applySessionInfo(null);
  localStorage.clear();
});

describe("a known user", () => {
  test("is looked up anew, and has answered what was asked", async () => {
    knowUser();
    PrefixedStorage.setItem("ongoing-confirmation", true);
    answerDiscovery(done({ sessionID: "S1", user }));
    expect(await findSession()).toEqual({ sessionID: "S1", user });
    expect(PrefixedStorage.getItem("ongoing-confirmation")).toBeNull();
  });

  test("goes on with the stored session right after a sign-in, once", async () => {
    knowUser();
    // chooseCase reads this mark before its first await, and findSession clears it right after the
    // call. An await put before that read would find the mark gone and look the user up.
    PrefixedStorage.setItem("no_discover", true);
    const discover = answerDiscovery();
    expect(await findSession()).toBeUndefined();
    expect(discover).not.toHaveBeenCalled();
    expect(PrefixedStorage.getItem("no_discover")).toBeNull();
  });

  test("whose session has ended is a visitor from then on", async () => {
    knowUser();
    App.appConfig.publicArea = { apiToken: "public" };
    // The first answer names no user, so discoverUser drops the known one and calls findSession
    // again. Without a user the second round reaches discoverPublicArea, which takes the second
    // answer.
    const discover = answerDiscovery(done({ sessionID: "S1" }), done(publicSession));
    expect(await findSession()).toEqual(publicSession);
    expect(discover).toHaveBeenCalledTimes(2);
    expect(App.isPublic).toBe(true);
  });

  // The exception may come as an answer or as a failure. discoverUser returns it from its try
  // block in one case and from its catch block in the other, without starting a second search.
  test.each([done, failed])("who has to do something first is not looked up again", async (answer) => {
    knowUser();
    const exception = { type: "PasswordRequiredException", identifier: 403042 };
    const discover = answerDiscovery(answer(exception));
    expect(await findSession()).toEqual(exception);
    expect(discover).toHaveBeenCalledTimes(1);
  });

  test("halts the start when the server cannot say", async () => {
    knowUser();
    answerDiscovery(failed({ type: "req-abort-server-down" }));
    expect(await findSession()).toBeUndefined();
    expect(App.haltLoadErrorOrUpdate).toEqual({ type: "req-abort-server-down" });
  });
});

describe("a session that a sign-in has left in the address", () => {
  test("is taken over, and leaves the address bar", async () => {
    history.replaceState(null, "", "/?sessionID=S9");
    App.urlParameters = { sessionID: "S9" };
    const discover = answerDiscovery(done({ sessionID: "S9", user }));
    expect(await findSession()).toMatchObject({ sessionID: "S9" });
    // sessionProcessing is false here, so the faked discover leaves authMgr alone. The user id
    // expected next therefore shows that afterSignupStep has applied the session.
    expect(discover).toHaveBeenCalledWith({ sessionID: "S9", skipToken: true }, { sessionProcessing: false });
    expect(authMgr.getUserId()).toBe("u1");
    expect(location.search).toBe("");
  });

  test.each([
    ["nobody is signed in", false, { sessionID: "S9" }],
    ["somebody is signed in, who stays so", true, null],
  ])("goes to the window that opened this one for it, where %s", async (_case, isKnown, stored) => {
    // Only with nobody signed in does reportSignOn store the returned session here, too; a known
    // user's session is not replaced. The opener gets both messages either way.
    if (isKnown) knowUser();
    const opener = { postMessage: vi.fn() };
    vi.stubGlobal("opener", opener);
    const close = vi.spyOn(window, "close").mockImplementation(() => undefined);
    App.urlParameters = { sessionID: "S9", SSOFlowInPopup: "true" };
    expect(await findSession()).toBe(finished);
    const messages = [{ sessionID: "S9" }, "embeddedSSOFinished"];
    expect(opener.postMessage.mock.calls).toEqual(messages.map((message) => [message, location.origin]));
    expect(close).toHaveBeenCalled();
    expect(PrefixedStorage.getItem("sessionInfo")).toEqual(stored);
  });

  test("lies in a cookie when the sign-in has noted so", async () => {
    FlagMgr.setDeployedFlags(["session_cookie"]);
    // Takes the flag and this note together: noticeCookieSignOn then adds `sso` to
    // App.urlParameters, and returnsFromSignIn holds without a sessionID. The note is set to
    // false, so one sign-on counts once.
    PrefixedStorage.setItem("session_cookie_sso_finished", true);
    answerDiscovery(done({ user }));
    expect(await findSession()).toEqual({ user });
    expect(PrefixedStorage.getItem("session_cookie_sso_finished")).toBe(false);
  });
});

describe("the public area", () => {
  beforeEach(() => {
    App.appConfig.publicArea = { apiToken: "public" };
  });

  test.each([
    ["is shown where the tenant offers it", undefined, publicSession, true],
    ["is not shown on other platforms", ["ios", "android"], publicSession, false],
    ["is not shown without a menu", undefined, {}, false],
  ])("%s", async (_case, restrictedPlatforms, session, isPublic) => {
    // Replaces what beforeEach has set. discoverPublicArea sets App.isPublic before it asks and
    // takes it back if the platform is not listed or the menu is missing; the session is returned
    // in all three cases.
    App.appConfig.publicArea = { apiToken: "public", restrictedPlatforms };
    answerDiscovery(done(session));
    expect(await findSession()).toEqual(session);
    expect(App.isPublic).toBe(isPublic);
  });

  test("is not shown inside another site", async () => {
    App.urlParameters = { embedMode: "sharepoint" };
    answerDiscovery(done(publicSession));
    await findSession();
    expect(App.isPublic).toBe(false);
  });
});

test("nobody is looked for where nobody can be", async () => {
  const discover = answerDiscovery();
  expect(await findSession()).toBeUndefined();
  expect(discover).not.toHaveBeenCalled();
});

test.each([
  ["http://localhost/auth/saml/1", 1],
  ["http://localhost.evil.example/auth", 0],
  ["https://evil.example/", 0],
])("a window of Teams starts a sign-on at %s only when it is the tenant's server", async (address, times) => {
  const assign = vi.spyOn(location, "assign").mockImplementation(() => undefined);
  App.urlParameters = { startSSOFlowInTeamsPopup: "", SSOUrl: encodeURIComponent(address) };
  expect(await findSession()).toBe(finished);
  expect(assign).toHaveBeenCalledTimes(times);
});
