/*
 * Feeds `ClientErrorHandler` with window errors and caught ones and looks at what reaches the
 * tracker and the alert. Tracker, alert and session are mocks that live for the whole file.
 * Between tests the recorded tracker calls are cleared and the navigation is taken away.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { NavigationManager } from "../page/navigationMgr";
import { provideNavigationMgr } from "../page/navigationMgr";
import { yq } from "../yq";
import { ClientErrorHandler } from "./ClientErrorHandler";

/**
 * Hoisted, as `vi.mock` is moved above the imports and its factories need these values.
 */
const trackActivity = vi.hoisted(() => vi.fn());
const user = vi.hoisted(() => ({ address: "ada@zavik.example" }));
const showAlert = vi.hoisted(() => vi.fn());

vi.mock("./ActivityTracker", () => ({ ActivityTracker: { trackActivity } }));
vi.mock("../failures/userNotices", () => ({ showAlert }));
vi.mock("../session/authMgr", () => ({
  authMgr: {
    // Read at each call, so that a test can change `user.address`.
    getPrimaryEmailAddress: () => user.address,
    getBranch: () => ({ slug: "zavik" }),
    hasOnboardingConfig: () => true,
  },
}));

beforeEach(() => {
  yq._test = true;
  trackActivity.mockClear();
});

afterEach(() => provideNavigationMgr(undefined as never));

test("an uncaught error is reported with its place and the pages that led there", async () => {
  provideNavigationMgr({
    history: [{ id: "feed" }, { id: "" }, { id: "post" }],
    hasSidebar: true,
    isLoggedIn: true,
  } as unknown as NavigationManager);
  const error = new Error("x is undefined");
  // The origin is cut from each line, which leaves `/js/a.js:1`; the empty page id above is
  // reported as `unknown`.
  error.stack = `Error: x\n at ${location.origin}/js/a.js:1\n at ${location.origin}/js/b.js:2`;
  await ClientErrorHandler.handleWindowErrors("x is undefined", "https://a.example/js/a.js", 3, 7, error);
  expect(trackActivity).toHaveBeenCalledExactlyOnceWith(
    "ERROR",
    expect.objectContaining({
      errorID: "x is undefined",
      errorLine: 3,
      errorStack: ["Error: x", " at /js/a.js:1", " at /js/b.js:2"],
      errorNavHistory: "feed > unknown > post",
      errorHasSidebar: true,
      showErrorAsDialog: false,
    }),
  );
});

test("what has no text as message is not reported", async () => {
  await ClientErrorHandler.handleWindowErrors(new Event("unhandledrejection"));
  await ClientErrorHandler.handleError({ message: 7 });
  await ClientErrorHandler.handleError(undefined);
  expect(trackActivity).not.toHaveBeenCalled();
});

test("the maker's people see the error, as text", async () => {
  user.address = "Dev@Quillmere.example";
  await ClientErrorHandler.handleWindowErrors("<img src=x>", "https://a.example/js/a.js", 3);
  // `showAlert` is not cleared between tests, so this is the first alert of the whole file.
  const content = showAlert.mock.calls[0]?.[1] as HTMLElement;
  // The message stays text, markup included, followed by the last part of the script's address and
  // the line: `a.js` and 3.
  expect(content.textContent).toBe("<img src=x>a.js:3");
  expect(content.querySelector("img")).toBeNull();
});

test("a failing report is nobody's problem", async () => {
  // `mockClear` forgets calls but not this implementation, so a test added below would start with
  // a throwing tracker.
  trackActivity.mockImplementation(() => {
    throw new Error("offline");
  });
  await expect(ClientErrorHandler.handleError(new Error("a"))).resolves.toBeUndefined();
});
