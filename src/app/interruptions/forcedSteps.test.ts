/*
 * Hands `errorMgr` two failures that demand something of the user and checks how the failed call
 * ends, what is stored for later and which form is shown. `interrupt` puts the document, the
 * component and the page into a given situation, lets the call fail and names its outcome. Mocks
 * of the page reload and of `location.assign` record the ways out that never settle a call. The
 * situations work on shared globals, so each test depends on the cleaning after the one before.
 */
import { afterEach, beforeAll, beforeEach, describe, expect, test, vi } from "vitest";
import type { ServerException } from "../../core/api/ServerException";
import { App } from "../../core/config/App";
import { provideTestTexts } from "../../core/i18n/testTexts";
import { type NavigationManager, provideNavigationMgr } from "../../core/page/navigationMgr";
import { type PageDirectory, providePages } from "../../core/page/pages";
import { authMgr } from "../../core/session/authMgr";
import { reload } from "../../core/session/reload";
import { PrefixedStorage } from "../../core/storage/PrefixedStorage";
import { yq } from "../../core/yq";
import { errorMgr } from "./errorMgr";

// Vitest lifts this above the imports, so the handlers get the mock as well. Its calls are one of
// the signs `interrupt` waits for.
vi.mock("../../core/session/reload", () => ({ reload: vi.fn() }));

const user = { id: "u1", entityType: "user", profile: {} } as ServerException["user"];
/**
 * The same path as in `ownForm`: a call to it is the form's own attempt to save.
 */
const href = "https://server.example/api/users/me";
/**
 * Outcomes are compared with this very object, so a copy of it on the way would show up as another
 * outcome. The update link is needed: without it the call just fails, as a test below checks.
 */
const profileDue: ServerException = {
  type: "InputRequiredException",
  identifier: 403010,
  sessionID: "S 2",
  user,
  ref: "input.u1",
  links: { update: { href, method: "POST", parameters: { lastName: { required: true } } } },
};
const passwordDue: ServerException = {
  type: "PasswordRequiredException",
  identifier: 403042,
  sessionID: "S 2",
  user,
};

const signInPage = { show: vi.fn(), showView: vi.fn(), initCompleteProfileView: vi.fn() };
const assign = vi.fn();

interface Situation {
  name: string;
  /** "POST api/ sessions": method, path, name. */
  call: string;
  /** Class of the document root; empty during the start. */
  state?: "loggedin" | "loggedout" | "";
  page?: string;
  component?: typeof yq.component;
  /**
   * Runs after the document, component and page are set and before the call fails.
   */
  prepare?: () => void;
}

/**
 * Answers "stops the start" when the call resolves with the exception, "fails" when it rejects
 * with it, and "never settles" when the page was left or reloaded instead. Another value comes
 * back as it is.
 */
async function interrupt(exception: ServerException, situation: Situation) {
  const { call, state = "", page, component = "client", prepare } = situation;
  // Replaces all classes of the root, so no state of an earlier test is left.
  document.documentElement.className = state;
  yq.component = component;
  provideNavigationMgr({
    getPage: () => page && { id: page },
    getCurrentURL: () => "",
  } as unknown as NavigationManager);
  prepare?.();
  // "POST api/ sessions" gives the path "api/" and the name "sessions", which `getApiCall` joins
  // to "POST /api/sessions".
  const [type = "", apiPath = "", apiMethodName = ""] = call.split(" ");
  const info = { callParams: { type, apiPath, apiMethodName }, callOpts: {} };
  const outcome = vi.fn();
  errorMgr.handleError(exception, info).then(
    (answer) => outcome(answer === exception ? "stops the start" : answer),
    (failure) => outcome(failure === exception ? "fails" : failure),
  );
  // The handlers' code is imported on demand, so the reaction comes some time later. A call that
  // waits for a reload never reports an outcome; there the mocked `reload` or `assign` ends the
  // waiting.
  await vi.waitFor(() => {
    const hasReacted = [outcome, assign, vi.mocked(reload)].some(({ mock }) => mock.calls.length > 0);
    expect(hasReacted).toBe(true);
  }, 10_000);
  return (outcome.mock.lastCall?.[0] as unknown) ?? "never settles";
}

beforeAll(provideTestTexts);
beforeEach(() => {
  yq._test = true;
  vi.spyOn(location, "assign").mockImplementation(assign);
  providePages({ classicSignIn: async () => signInPage } as unknown as PageDirectory);
});
// A link left in `_completeProfileLink` would make the next test look as if the profile had been
// asked for already. Calls left on the mocks would end the waiting in `interrupt` before anything
// has happened.
afterEach(() => {
  yq._completeProfileLink = undefined;
  yq.component = "client";
  App.isPublic = false;
  authMgr.resetTemporarySessionInfo();
  vi.clearAllMocks();
  localStorage.clear();
});

/**
 * The two spaces leave the path empty and put everything into the name: "POST /api/users/me".
 */
const ownForm = "POST  api/users/me";
const discovery = "GET auth/ discover";

describe("a profile that is not complete", () => {
  test.each<Situation & { outcome: string; isEnforced?: boolean }>([
    { name: "stops the start", call: discovery, outcome: "stops the start", isEnforced: true },
    { name: "becomes the first page", call: "GET api/ menu", outcome: "fails", isEnforced: true },
    { name: "is told to its own form", call: ownForm, state: "loggedin", page: "feed", outcome: "fails" },
    {
      name: "does not disturb for usage events",
      call: "POST tracking/ event",
      state: "loggedin",
      page: "feed",
      outcome: "fails",
    },
    {
      name: "is completed in the client",
      call: "GET api/ users",
      component: "admin",
      outcome: "never settles",
    },
    {
      name: "is asked for once",
      call: discovery,
      // An empty object will do: that a link is there already keeps the same call from being
      // enforced as in the first row.
      prepare: () => (yq._completeProfileLink = {} as typeof yq._completeProfileLink),
      outcome: "fails",
    },
    {
      name: "is asked for over the page",
      call: "GET api/ users",
      state: "loggedin",
      page: "feed",
      outcome: "fails",
      isEnforced: true,
    },
    {
      name: "is asked for while signing in",
      call: "POST api/ sessions",
      state: "loggedout",
      page: "login",
      outcome: "fails",
      isEnforced: true,
    },
    {
      name: "is left to the server's own sign-in page",
      call: "POST api/ sessions",
      state: "loggedout",
      page: "signin",
      // The row before signs in with the same call from the "login" page, and there the step is
      // enforced.
      prepare: () => vi.spyOn(authMgr, "hasOnboardingConfig").mockReturnValue(true),
      outcome: "fails",
    },
    {
      name: "is asked for over the public area",
      call: discovery,
      state: "loggedout",
      page: "feed",
      prepare: () => (App.isPublic = true),
      outcome: "fails",
      isEnforced: true,
    },
  ])("$name", async ({ outcome, isEnforced = false, ...situation }) => {
    expect(await interrupt(profileDue, situation)).toBe(outcome);
    // Nothing stored reads as null, so a row without `isEnforced` expects null, not false.
    expect(PrefixedStorage.getItem("enforce-complete-profile")).toBe(isEnforced || null);
    if (isEnforced) expect(yq._completeProfileLink?.entity).toBe(profileDue);
  });

  // The root says "loggedin" and the page is not "login", which is what `isInTheApp` asks for.
  test("in the app, nobody gets past the form", async () => {
    await interrupt(profileDue, { name: "", call: "GET api/ users", state: "loggedin", page: "feed" });
    expect(signInPage.show).toHaveBeenCalledWith({
      asDialog: true,
      asPage: false,
      forcedView: "complete_profile",
      preventHide: true,
    });
  });

  test("after signing in, the form works under the session of the answer", async () => {
    await interrupt(profileDue, { name: "", call: "POST api/ sessions", state: "loggedout", page: "login" });
    expect(authMgr.getSessionID()).toBe("S 2");
    expect(signInPage.showView).toHaveBeenCalledWith("complete_profile");
  });

  // The copy is what `interrupt` compares with, so "fails" means that the caller gets this copy
  // back.
  test("without a link there is nothing to complete", async () => {
    const exception = { ...profileDue, links: {} };
    expect(await interrupt(exception, { name: "", call: discovery })).toBe("fails");
  });
});

describe("a password that has to be set", () => {
  // "never settles" in these rows means that `reload` or `location.assign` was called, since
  // nothing else ends the waiting without an outcome.
  test.each<Situation & { outcome: string; isEnforced?: boolean }>([
    { name: "stops the start", call: discovery, outcome: "stops the start", isEnforced: true },
    {
      name: "restarts the app",
      call: "GET api/ users",
      state: "loggedin",
      outcome: "never settles",
      isEnforced: true,
    },
    { name: "is left to the sign-in page", call: "POST api/ sessions", state: "loggedout", outcome: "fails" },
    { name: "is left to the recovery", call: "POST api/ recoveries", state: "loggedout", outcome: "fails" },
    { name: "is set in the client", call: "GET api/ users", component: "control", outcome: "never settles" },
    { name: "fails what visitors do", call: discovery, state: "loggedout", outcome: "fails" },
  ])("$name", async ({ outcome, isEnforced = false, ...situation }) => {
    expect(await interrupt(passwordDue, situation)).toBe(outcome);
    expect(PrefixedStorage.getItem("enforce-change-password")).toBe(isEnforced || null);
  });

  // The space in "S 2" shows that the session is encoded for the address: it arrives as "S%202".
  test("administration hands the session over to the client", async () => {
    await interrupt(passwordDue, { name: "", call: "GET api/ users", component: "admin" });
    expect(assign).toHaveBeenCalledWith("/?sessionID=S%202");
  });
});

// Neither type nor identifier has a handler, so the promise is rejected already when it is
// returned and `fail` calls back without any waiting. The token is taken over before a handler is
// looked for. The call is left out, so the second argument is the default one.
test("other failures reach the caller at once, and their token the next request", () => {
  const failed = vi.fn();
  const exception = { type: "NotFoundException", csrfToken: "C9" };
  errorMgr.handleError(exception).fail(failed);
  expect(failed).toHaveBeenCalledWith(exception, expect.anything());
  expect(authMgr.getCsrfToken()).toBe("C9");
});
