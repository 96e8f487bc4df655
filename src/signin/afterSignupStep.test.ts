/*
 * Runs afterSignupStep against a mocked discover request and a stubbed group chooser. The helper
 * steps turns its two callbacks into one promise, so each test can await the outcome. Session,
 * flags and local storage are shared by the whole module graph and are therefore reset after each
 * test.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { api } from "../core/api/api";
import type { SessionInfo, UserRecord } from "../core/api/records";
import { FlagMgr } from "../core/config/FlagMgr";
import { Deferred } from "../core/deferred";
import { type PageDirectory, providePages } from "../core/page/pages";
import { authMgr } from "../core/session/authMgr";
import { yq } from "../core/yq";
import { afterSignupStep } from "./afterSignupStep";

const groupChooser = { showGroupChooser: vi.fn() };
// Only the page with the group chooser is provided, hence the cast.
providePages({ classicSignIn: async () => groupChooser } as unknown as PageDirectory);

const user = { id: "u1", profile: {} } as UserRecord;

beforeEach(() => {
  yq._test = true;
  groupChooser.showGroupChooser.mockClear();
});
afterEach(() => {
  authMgr._applySessionInfo(null);
  FlagMgr.setDeployedFlags([]);
  localStorage.clear();
});

/**
 * The key of the result tells which callback was called: { done } for success, { failed } for
 * failure.
 */
const steps = (session: SessionInfo | null, sessionID?: string) =>
  new Promise((resolve) => {
    afterSignupStep(
      session,
      sessionID,
      (done) => resolve({ done }),
      (failed) => resolve({ failed }),
    );
  });

// The mocked answer is the same both times; only the flag decides whether a missing session is a
// failure or is looked up.
test("a sign-up without a session fails, unless a cookie holds it", async () => {
  const discover = vi.spyOn(api, "discover");
  discover.mockReturnValue(new Deferred<never, never>().resolve({ user } as never));
  expect(await steps(null)).toEqual({ failed: undefined });
  FlagMgr.setDeployedFlags(["session_cookie"]);
  expect(await steps(null)).toEqual({ done: { user } });
});

test("the user of a new session is looked up and enters the app", async () => {
  const discovered = { sessionID: "S2", csrfToken: "C2", user };
  const discover = vi.spyOn(api, "discover");
  discover.mockReturnValue(new Deferred<never, never>().resolve(discovered as never));
  expect(await steps(null, "S1")).toEqual({ done: discovered });
  // The id and token of the answer win: the step began with "S1" and ends with "S2".
  expect([authMgr.getSessionID(), authMgr.getCsrfToken()]).toEqual(["S2", "C2"]);
  // The answer need not repeat the id.
  discover.mockReturnValue(new Deferred<never, never>().resolve({ user } as never));
  await steps(null, "S3");
  expect(authMgr.getSessionID()).toBe("S3");
});

test("new users choose their groups first where both sides want it", async () => {
  const branch = { config: { signupGroupsActive: true } } as UserRecord["branch"];
  // The setting is on for the branch as well as for the user, so that only the number of groups
  // differs: 0 skips the chooser, 2 opens it.
  const session = { sessionID: "S", user: { ...user, branch, config: { signupGroupsActive: true } } };
  await steps({ ...session, groups: { total: 0 } });
  expect(groupChooser.showGroupChooser).not.toHaveBeenCalled();
  await steps({ ...session, groups: { total: 2 } });
  expect(groupChooser.showGroupChooser).toHaveBeenCalledTimes(1);
});
