import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { api } from "../../core/api/api";
import type { MenuNode, SessionInfo, UserRecord } from "../../core/api/records";
import { App } from "../../core/config/App";
import { Deferred } from "../../core/deferred";
import { type NavigationManager, provideNavigationMgr } from "../../core/page/navigationMgr";
import { authMgr } from "../../core/session/authMgr";
import { yq } from "../../core/yq";
import { handleAppLock, handleAppResume } from "./appResume";

/**
 * The mock factory below is moved above the imports; a plain constant would not be initialised
 * when it runs.
 */
const showError = vi.hoisted(() => vi.fn());
vi.mock("../../ui-kit/errors/defaultOnError", () => ({ defaultOnError: showError }));

const user = { id: "u1", profile: {} } as UserRecord;
const token = { config: {}, menuNodes: { data: [{ id: "m" } as MenuNode] } } as SessionInfo["token"];
const refreshTopMostPage = vi.fn();
const goTo = vi.fn();

beforeEach(() => {
  yq._test = true;
  vi.useFakeTimers();
  vi.clearAllMocks();
  provideNavigationMgr({ refreshTopMostPage, goTo, getPage: () => null } as unknown as NavigationManager);
  vi.spyOn(api, "call").mockReturnValue(new Deferred<never, never>());
});
afterEach(() => {
  vi.useRealTimers();
  App.isPublic = App.isLocked = false;
  authMgr._applySessionInfo(null);
});

/**
 * The refresh waits in a timer of 1000 ms after handleAppResume has returned. The async form of
 * advancing also lets the promises behind that timer settle before the test looks.
 */
async function resume(answer: Deferred<never, never>) {
  const discover = vi.spyOn(api, "discover").mockReturnValue(answer);
  await handleAppResume();
  await vi.advanceTimersByTimeAsync(1000);
  return discover;
}

// Each row gives the session, the public flag and the lists to renew. Undefined stands for no
// refresh at all: discover is not asked and no list is renewed.
test.each<[string, SessionInfo, boolean, string[] | undefined]>([
  ["a user", { sessionID: "S", user }, false, ["feed", "archive", "chat", "bookmarks"]],
  ["a visitor", { token }, true, ["feed", "archive"]],
  ["nobody", {}, false, undefined],
])("coming back as %s renews the lists on screen", async (_who, session, isPublic, pages) => {
  authMgr._applySessionInfo(session);
  App.isPublic = isPublic;
  const discover = await resume(new Deferred<never, never>().resolve(session as never));
  expect(discover).toHaveBeenCalledTimes(pages ? 1 : 0);
  // The outer array holds the calls, the inner one the arguments, so this expects exactly one call
  // with one list of names.
  expect(refreshTopMostPage.mock.calls).toEqual(pages ? [[pages]] : []);
  // Holds for nobody as well, since the state is set before the check that ends the resume.
  expect(App.appState).toBe("active");
});

// The rejection travels through the catch in refreshApp, which adds the mark to the failure before
// it is shown.
test("a connection that is missed on coming back has a wording of its own", async () => {
  authMgr._applySessionInfo({ sessionID: "S", user });
  await resume(new Deferred<never, never>().reject({ type: "req-abort-bad-connection" } as never));
  expect(showError).toHaveBeenCalledWith({ type: "req-abort-bad-connection", afterAppResume: true });
});

test("a device that has lost its screen lock is kept out", () => {
  handleAppLock(false);
  expect(App.isLocked).toBe(true);
  expect(goTo).toHaveBeenCalledWith("/lock");
});
