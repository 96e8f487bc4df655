/*
 * Checks the session manager from the outside: a test puts a session into storage, starts a
 * manager on it, and hands it answers as the server would give them. Managers started in one test
 * share the storage of the page and so stand for several tabs, while each holds its own session in
 * memory. The server is played by spies on `api`, whose deferred answers resolve, reject or stay
 * open. The clock is a fake one, so pauses and timeouts pass only when a test moves it on.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import { getApiRequestBuilder } from "../adapters/requestBuilder";
import { api } from "../api/api";
import type { BranchRecord, MenuNode, SessionInfo, UserRecord } from "../api/records";
import { App } from "../config/App";
import { Deferred } from "../deferred";
import { ownDeviceStorage } from "../storage/ownDeviceStorage";
import { ownTabStorage } from "../storage/ownTabStorage";
import { PrefixedStorage } from "../storage/PrefixedStorage";
import { yq } from "../yq";
import { isNewer } from "./AppDistribution";
import { createAuthMgr } from "./authMgr";
import type { SessionEvents } from "./SessionEvents";

const branch = {
  id: "b1",
  name: "Zavik",
  slug: "zavik",
  config: { availableLocales: ["en_US"], defaultLocale: "en_US", flags: [] },
} as BranchRecord;
const user = { id: "u1", entityType: "user", status: "activated", profile: {}, branch } as UserRecord;
const session: SessionInfo = { sessionID: "S1", csrfToken: "C1", user };

/**
 * Without children the field stays undefined, which makes the node a leaf and not an empty folder.
 */
const folder = (id: string, children?: MenuNode[]): MenuNode => ({
  id,
  nodeType: "folder",
  children: children && { data: children },
});
const menuRoot = (etag: string, ...items: MenuNode[]): MenuNode => ({ ...folder("root", items), etag });

/**
 * The session is stored before the manager is created, so that it is found at the start. Every
 * call overwrites what is stored: a test that checks the next start has to pass in what the
 * storage holds at that moment. Null starts with nobody signed in.
 */
function startWith(stored: SessionInfo | null) {
  PrefixedStorage.setItem("sessionInfo", stored);
  const authMgr = createAuthMgr();
  authMgr.initialize();
  return authMgr;
}

/**
 * Builds a request without sending it, to show what the session adds to its address and headers.
 */
const request = (method = "GET") =>
  getApiRequestBuilder().buildRequest({ method, baseUrl: "", endpoint: "/api/x" });

beforeEach(() => {
  yq._test = true;
  vi.useFakeTimers();
});
// Storage, the class of the root element, public mode and the public area belong to the whole
// page. Left as they are, they would decide the outcome of the next test.
afterEach(() => {
  vi.useRealTimers();
  localStorage.clear();
  document.documentElement.className = "";
  yq.publicMode = false;
  App.appConfig.publicArea = undefined;
});

describe("the session", () => {
  test("that was stored goes with the first request already", () => {
    startWith(session);
    expect(request().url.pathname).toBe("/api/x;yqsessid=S1");
    expect(request("POST").headers.get("X-Csrf-Token")).toBe("C1");
  });

  test("of a user takes the place of the public token", () => {
    App.appConfig.publicArea = { apiToken: "public" };
    const authMgr = startWith(null);
    expect(request().url.search).toBe("?token=public");
    authMgr.takeSession(session);
    expect(request().url.search).toBe("");
  });

  test("ends with an answer that names no user, for the next start, too", () => {
    const authMgr = startWith(session);
    authMgr.takeSession({ sessionID: "S2" });
    expect(authMgr.hasUser()).toBe(false);
    expect(startWith(PrefixedStorage.getItem<SessionInfo>("sessionInfo")).hasUser()).toBe(false);
  });

  // The person decides, not the session ID: S2 still belongs to u1 and keeps the text, S3 belongs
  // to u2 and clears it.
  test("of somebody else finds nothing that the user before left in the tab", () => {
    const authMgr = startWith(session);
    ownTabStorage.set("text", "Hello");
    authMgr.takeSession({ ...session, sessionID: "S2" });
    expect(ownTabStorage.get("text")).toBe("Hello");
    authMgr.takeSession({ sessionID: "S3", user: { ...user, id: "u2" } });
    expect(ownTabStorage.get("text")).toBeUndefined();
  });

  // The visitor never had the stored session, so an answer without a user must not remove S1. The
  // tab that holds S1 does remove it when its own session ends.
  test("of another tab outlives the end of this one's", () => {
    const visitor = startWith(null);
    const user = startWith(session);
    visitor.takeSession({ token: { config: {}, branch } });
    expect(PrefixedStorage.getItem<SessionInfo>("sessionInfo")?.sessionID).toBe("S1");
    user.takeSession({});
    expect(PrefixedStorage.getItem("sessionInfo")).toBeNull();
  });

  test("is no longer this device's once somebody else has signed in in another tab", () => {
    const [here, there] = [startWith(session), startWith(session)];
    there.takeSession({ ...session, sessionID: "S2" });
    expect(here.isOnDevice()).toBe(true);
    there.takeSession({ sessionID: "S3", user: { ...user, id: "u2" } });
    expect(here.isOnDevice()).toBe(false);
  });

  // The middle entry is what happens just before the session ends in one tab; the last is what the
  // other tab then answers. Without a deliberate sign-out the device still counts as the user's.
  test.each([
    ["has ended by itself", () => {}, true],
    ["was left here", () => ownDeviceStorage.close("u1"), false],
    ["was left in the control panel", () => PrefixedStorage.setItem("sessionInfo", null), false],
  ])("that %s is known as such to all tabs", (_how, end, isOnDevice) => {
    const [here, there] = [startWith(session), startWith(session)];
    here.takeSession(session);
    end();
    here.takeSession({});
    expect(there.isOnDevice()).toBe(isOnDevice);
  });

  test("that may have ended is asked for once by all calls that fail together", async () => {
    const authMgr = startWith(session);
    // Nothing is known yet, as the page is not marked as signed in; the same question gets an
    // answer once the class is set.
    expect(await authMgr.hasEnded(performance.now())).toBeUndefined();
    document.documentElement.classList.add("loggedin");
    // An answer that names no user is how the server says that the session has ended.
    const discover = vi
      .spyOn(api, "discover")
      .mockReturnValue(new Deferred<never, never>().resolve({} as never));
    const sentAt = performance.now();
    vi.advanceTimersByTime(100);
    // Each call passes the time at which it was sent. These three were sent before the question to
    // the server, so one answer serves them all; the later call below needs a new one. The method
    // is handed to map on its own and has to work without its object.
    expect(await Promise.all([sentAt, sentAt + 50, sentAt].map(authMgr.hasEnded))).toEqual([
      true,
      true,
      true,
    ]);
    expect(discover).toHaveBeenCalledTimes(1);
    vi.advanceTimersByTime(100);
    await authMgr.hasEnded(performance.now());
    expect(discover).toHaveBeenCalledTimes(2);
  });

  // Undefined means that nobody knows. An answer that stays out for a minute and a failed call
  // both lead there, so a bad connection signs nobody out.
  test("counts as ended only when the server says so", async () => {
    const authMgr = startWith(session);
    document.documentElement.classList.add("loggedin");
    const discover = vi.spyOn(api, "discover").mockReturnValueOnce(new Deferred<never, never>().promise());
    const answer = authMgr.hasEnded(performance.now());
    vi.advanceTimersByTime(60_000);
    expect(await answer).toBeUndefined();
    discover.mockReturnValueOnce(new Deferred<never, never>().reject({ type: "Other" } as never));
    expect(await authMgr.hasEnded(performance.now())).toBeUndefined();
  });

  test("of whoever is signed in on this device does not end a simulated visit to the public area", () => {
    document.documentElement.classList.add("loggedin");
    const visit = startWith(session);
    PrefixedStorage.setItem("sessionInfo", { ...session, user: { ...user, id: "u2" } });
    yq.publicMode = true;
    expect(visit.givesWay()).toBe(false);
    yq.publicMode = false;
    expect(visit.givesWay()).toBe(true);
  });

  // One tab is told by the server's answer, the other finds the new user in the storage. The first
  // keeps u1 in memory, while the storage already holds u2 for the next start.
  test("gives way to that of somebody else, whether another tab or the server tells of it", () => {
    document.documentElement.classList.add("loggedin");
    const other: SessionInfo = { csrfToken: "C3", user: { ...user, id: "u2" } };
    const [here, there] = [startWith(session), startWith(session)];
    const replaced = vi.fn();
    here.on("sessionReplaced", replaced);
    expect(here.givesWay(session)).toBe(false);
    expect(here.givesWay(other)).toBe(true);
    expect(there.givesWay()).toBe(true);
    expect(replaced).toHaveBeenCalledTimes(1);
    expect(here.getUserId()).toBe("u1");
    expect(startWith(PrefixedStorage.getItem<SessionInfo>("sessionInfo")).getUserId()).toBe("u2");
  });

  test("goes on with that of another tab in which the same person has signed in again", () => {
    const [here, there] = [startWith(session), startWith(session)];
    there.takeSession({ ...session, sessionID: "S2", csrfToken: "C2" });
    here.goOnWithDevice();
    expect([here.getSessionID(), here.getCsrfToken()]).toEqual(["S2", "C2"]);
    // Now the device belongs to u2, so the tab stays with S2 instead of slipping into another
    // person's session.
    there.takeSession({ sessionID: "S3", user: { ...user, id: "u2" } });
    here.goOnWithDevice();
    expect(here.getSessionID()).toBe("S2");
  });

  test("for one flow lies over the held one until it is reset", () => {
    const authMgr = startWith(session);
    authMgr.applyTemporarySessionInfo({ sessionID: "T", user: { ...user, id: "u2" } });
    expect([authMgr.getSessionID(), authMgr.getUserId()]).toEqual(["T", "u2"]);
    authMgr.resetTemporarySessionInfo();
    expect([authMgr.getSessionID(), authMgr.getUserId()]).toEqual(["S1", "u1"]);
    // The temporary session of a signed-in user must not reach the storage, or a new start would
    // find T instead of S1.
    expect(PrefixedStorage.getItem<SessionInfo>("sessionInfo")?.sessionID).toBe("S1");
  });

  // With nobody signed in, the temporary session is stored. It has an ID but no user record yet,
  // so hasUser is true while getUser still answers undefined.
  test("of a finished single sign-on is there at the next start", () => {
    startWith(null).applyTemporarySessionInfo({ sessionID: "SSO" });
    const next = startWith(PrefixedStorage.getItem<SessionInfo>("sessionInfo"));
    expect(next.hasUser()).toBe(true);
    expect(next.getUser()).toBeUndefined();
    expect(request().url.pathname).toContain("yqsessid=SSO");
  });
});

test("listeners hear what a new user record changes, and nothing else", () => {
  const authMgr = startWith({ ...session, user: { ...user, config: { locale: "en_US" } } });
  const heard: string[] = [];
  const events = ["userLocaleChanged", "branchChanged", "userGroupsChanged", "userSystemProfileFieldChanged"];
  for (const event of events as (keyof SessionEvents)[]) {
    authMgr.on(event, () => heard.push(event));
  }
  authMgr.updateUserConfig({ locale: "de_DE" });
  expect(heard).toEqual(["userLocaleChanged"]);
  // A record without a branch or config is no news about either: only the changed name is told,
  // and the branch that is held stays.
  authMgr.updateUser({ ...user, branch: undefined, firstName: "Ada" });
  expect(heard).toEqual(["userLocaleChanged", "userSystemProfileFieldChanged"]);
  authMgr.updateUser({ ...user, firstName: "Ada", groupIDs: ["g"] });
  expect(heard.slice(2)).toEqual(["userGroupsChanged"]);
  expect(authMgr.getBranch()).toEqual(branch);
});

test("before a session the build's tenant serves those who ask for it", () => {
  const authMgr = startWith(null);
  expect(authMgr.getBranch()).toBeUndefined();
  expect(authMgr.getBranch(true)).toBe(App.branchSnapshot);
});

test("a record's own rights decide, not those of the user", () => {
  const authMgr = startWith({ ...session, user: { ...user, rights: ["MODIFY"] } });
  expect(authMgr.hasRight("MODIFY")).toBe(true);
  // A list that is given replaces the user's rights even when it is empty.
  expect(authMgr.hasRight("MODIFY", [])).toBe(false);
});

describe("the menu", () => {
  // Queues one answer for each root; the calls take them in order. The spy is returned so that
  // tests can count the calls.
  const answerWith = (...roots: MenuNode[]) => {
    const call = vi.spyOn(api, "call");
    for (const root of roots) call.mockReturnValueOnce(new Deferred<never, never>().resolve(root as never));
    return call;
  };

  test("tells of a change only when there is one, and of every refresh", async () => {
    // Same ID and, below, the same etag as the plain entry: only the marker differs, so comparing
    // etags alone would miss this change.
    const unread = { ...folder("a"), unreadMarker: { ref: "a", number: 3, present: true } };
    answerWith(menuRoot("1", folder("a")), menuRoot("1", folder("a")), menuRoot("1", unread));
    const authMgr = startWith(session);
    const changed = vi.fn();
    const refreshed = vi.fn();
    authMgr.on("menuChanged", changed).on("menuRefreshed", refreshed);
    await authMgr.getMenuAsync();
    await authMgr.refreshMenu();
    expect([changed.mock.calls.length, refreshed.mock.calls.length]).toEqual([1, 2]);
    await authMgr.refreshMenu();
    expect(authMgr.getMenu()).toEqual([unread]);
    expect(changed).toHaveBeenCalledTimes(2);
  });

  test("is asked for once by all who need it", async () => {
    const call = answerWith(menuRoot("1", folder("a", [folder("c")])));
    const authMgr = startWith(session);
    // All three ask before the first answer is there and share the refresh under way.
    await Promise.all([authMgr.getMenuAsync(), authMgr.refreshMenu(), authMgr.refreshMenu()]);
    expect(call).toHaveBeenCalledTimes(1);
    expect(authMgr.getMenuItem("c")?.parent).toEqual({ id: "a" });
    expect(authMgr.getMenuItem("a")?.parent).toBeUndefined();
  });

  test("is renewed for who comes back after a while", async () => {
    const call = answerWith(menuRoot("1", folder("a")), menuRoot("2", folder("b")));
    const authMgr = startWith(session);
    await authMgr.getMenuAsync();
    // The clock has not moved, so the menu's age is 0 and no call follows. After 120,000 ms it is
    // above the limit of 5000.
    authMgr.takeSession(session);
    expect(call).toHaveBeenCalledTimes(1);
    await vi.advanceTimersByTimeAsync(120_000);
    authMgr.takeSession(session);
    // takeSession does not wait for the refresh that it starts, so the test has to.
    await vi.waitFor(() => expect(authMgr.getMenu()).toMatchObject([{ id: "b" }]));
  });

  // The first attempt is rejected, the second gets a text instead of a menu, the third succeeds.
  // The pauses of 500 and 1500 ms add up to the 2000 ms by which the clock is moved.
  test("is asked for again when it does not come; then the start knows why", async () => {
    const failure = { type: "req-abort-server-down" };
    const failed = () => new Deferred<never, never>().reject(failure as never);
    const call = vi.spyOn(api, "call").mockImplementationOnce(failed);
    answerWith("<html>Welcome to our network" as never, menuRoot("1", folder("a")));
    const menu = startWith(session).getMenuAsync();
    await vi.advanceTimersByTimeAsync(2000);
    expect(await menu).toHaveLength(1);

    call.mockImplementation(failed);
    const authMgr = startWith(session);
    const missing = authMgr.getMenuAsync();
    await vi.advanceTimersByTimeAsync(2000);
    expect(await missing).toEqual([]);
    expect(authMgr.getMenuFailure()).toBe(failure);
  });

  test("keeps no start waiting: signed out, or with a session that cannot go on", async () => {
    const call = vi.spyOn(api, "call");
    expect(await startWith(null).getMenuAsync()).toEqual([]);
    expect(call).not.toHaveBeenCalled();

    // This call never settles. Without skipMenu the second getMenuAsync would wait for it forever.
    call.mockReturnValueOnce(new Deferred<never, never>());
    const authMgr = startWith(session);
    void authMgr.getMenuAsync();
    authMgr.skipMenu();
    expect(await authMgr.getMenuAsync()).toEqual([]);
  });

  // These menus come from the token, without a call of their own. The second round shows that a
  // new token replaces the menu of the one before.
  test("of the public area comes with its token, also a changed one", async () => {
    const authMgr = startWith(null);
    for (const id of ["p", "q"]) {
      authMgr.takeSession({ token: { config: {}, branch, menuNodes: { data: [folder(id)] } } });
      expect(await authMgr.getMenuAsync()).toMatchObject([{ id }]);
      expect(authMgr.getHomeMenuItem()?.id).toBe(id);
    }
  });
});

// Parts are compared as numbers: 10 is above 9, and 003 equals 3. A missing part counts as 0, so
// 4.9 is below 4.9.003, while 5 wins at the first part.
test.each([
  ["4.10.0", "4.9.003", true],
  ["4.9.3", "4.9.003", false],
  ["4.9", "4.9.003", false],
  ["5", "4.9.003", true],
])("version %s is newer than %s: %s", (version, installed, newer) => {
  expect(isNewer(version, installed)).toBe(newer);
});
