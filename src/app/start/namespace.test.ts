/*
 * Checks two of the functions put on `yq`, getHomeLink and afterSignupStep, with api.call and
 * api.discover faked. The home tests with a user apply a session, load the menu and then ask for
 * the link, which is worked out from what authMgr holds by then. The sign-up tests go through
 * `steps`, which turns the two callbacks into one promise. Session, flags and storage are shared,
 * so afterEach empties them.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { api } from "../../core/api/api";
import type { MenuNode, SessionInfo, UserRecord } from "../../core/api/records";
import { App } from "../../core/config/App";
import { FlagMgr } from "../../core/config/FlagMgr";
import { Deferred } from "../../core/deferred";
import { type PageDirectory, providePages } from "../../core/page/pages";
import { authMgr } from "../../core/session/authMgr";
import { yq } from "../../core/yq";
import { afterSignupStep } from "../../signin/afterSignupStep";
import { getHomeLink } from "../../core/session/homeLink";

const groupChooser = { showGroupChooser: vi.fn() };
// Registered once for the whole module, so one mock serves all tests and beforeEach has to clear
// its calls.
providePages({ classicSignIn: async () => groupChooser } as unknown as PageDirectory);

const user = { id: "u1", profile: {} } as UserRecord;

beforeEach(() => {
  yq._test = true;
  groupChooser.showGroupChooser.mockClear();
});
afterEach(() => {
  App.isPublic = false;
  App.appConfig.options = undefined;
  authMgr._applySessionInfo(null);
  FlagMgr.setDeployedFlags([]);
  localStorage.clear();
});

test.each<[string, Partial<MenuNode>[], string]>([
  [
    "a news page",
    [{ nodeType: "divider" }, { nodeType: "folder", restrictedPluginID: "news" }],
    "/content/news/1",
  ],
  ["a folder", [{ nodeType: "folder" }], "/content/menu/0"],
  [
    "a page, links left out",
    [
      { nodeType: "installation", installation: { pluginID: "link" } as MenuNode["installation"] },
      { nodeType: "installation", installation: { pluginID: "page" } as MenuNode["installation"] },
    ],
    "/content/page/1",
  ],
  ["the profile without a menu", [], "/profile/u1"],
])("home is %s", async (_case, nodes, link) => {
  // The id is the node's index, so the number in a content link tells which node was picked: with
  // a divider at 0 and a news folder at 1, home is `/content/news/1`.
  const data = nodes.map((node, index) => ({ id: String(index), ...node }));
  vi.spyOn(api, "call").mockReturnValue(
    new Deferred<never, never>().resolve({ children: { data } } as never),
  );
  authMgr._applySessionInfo({ sessionID: "S", user });
  // getHomeLink answers at once and cannot wait for the menu, so the menu has to be there first.
  await authMgr.getMenuAsync();
  expect(getHomeLink()).toBe(link);
});

test("home of those who have no page of their own", () => {
  expect(getHomeLink()).toBe("/");
  App.isPublic = true;
  expect(getHomeLink()).toBe("/about");
});

const steps = (session: SessionInfo | null, sessionID?: string) =>
  new Promise((resolve) => {
    // Both callbacks resolve, under different keys, so a failure can be compared like a result.
    afterSignupStep(
      session,
      sessionID,
      (done) => resolve({ done }),
      (failed) => resolve({ failed }),
    );
  });

test("a sign-up without a session fails, unless a cookie holds it", async () => {
  const discover = vi.spyOn(api, "discover");
  discover.mockReturnValue(new Deferred<never, never>().resolve({ user } as never));
  // discover would answer with a user already, so this failure comes from the missing session id
  // and not from the server.
  expect(await steps(null)).toEqual({ failed: undefined });
  FlagMgr.setDeployedFlags(["session_cookie"]);
  expect(await steps(null)).toEqual({ done: { user } });
});

test("the user of a new session is looked up and enters the app", async () => {
  const discovered = { sessionID: "S2", csrfToken: "C2", user };
  const discover = vi.spyOn(api, "discover");
  discover.mockReturnValue(new Deferred<never, never>().resolve(discovered as never));
  expect(await steps(null, "S1")).toEqual({ done: discovered });
  expect([authMgr.getSessionID(), authMgr.getCsrfToken()]).toEqual(["S2", "C2"]);
  // The answer need not repeat the id.
  discover.mockReturnValue(new Deferred<never, never>().resolve({ user } as never));
  await steps(null, "S3");
  expect(authMgr.getSessionID()).toBe("S3");
});

test("new users choose their groups first where both sides want it", async () => {
  const branch = { config: { signupGroupsActive: true } } as UserRecord["branch"];
  const session = { sessionID: "S", user: { ...user, branch, config: { signupGroupsActive: true } } };
  // Both configs ask for groups in either call; the number of groups decides. With 0 there is
  // nothing to choose, with 2 the chooser opens.
  await steps({ ...session, groups: { total: 0 } });
  expect(groupChooser.showGroupChooser).not.toHaveBeenCalled();
  await steps({ ...session, groups: { total: 2 } });
  expect(groupChooser.showGroupChooser).toHaveBeenCalledTimes(1);
});
