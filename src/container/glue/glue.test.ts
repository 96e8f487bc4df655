/*
 * Checks push taps, links from other apps and push channels against fake timers and a mocked
 * navigation, whose goTo shows what has been opened. Each test begins with empty storage and
 * cleared mocks. The pending link and the channel queue live in their modules and are not reset
 * here, so a test has to run its timers out before the next one starts.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { type ContainerBridge, provideContainerBridge } from "../../core/adapters/containerBridge";
import { App } from "../../core/config/App";
import { type NavigationManager, provideNavigationMgr } from "../../core/page/navigationMgr";
import { type PageDirectory, providePages } from "../../core/page/pages";
import { authMgr } from "../../core/session/authMgr";
import { PrefixedStorage } from "../../core/storage/PrefixedStorage";
import { yq } from "../../core/yq";
import { openUrl } from "./openingLinks";
import { pushChannels } from "./PushChannels";
import { PushTaps } from "./PushTaps";

const goTo = vi.fn();

beforeEach(() => {
  yq._test = true;
  // Replaces Date as well, so Date.now() in PushTaps moves along with the advanced time.
  vi.useFakeTimers();
  vi.clearAllMocks();
  localStorage.clear();
  vi.stubGlobal("reportError", vi.fn());
  // openFromOutside calls these before goTo; without them it would throw and goTo would not be
  // reached.
  const [hideNotificationsOverlay, hideAllDialogs, hideAllTabs] = [vi.fn(), vi.fn(), vi.fn()];
  provideNavigationMgr({
    goTo,
    hideNotificationsOverlay,
    hideAllDialogs,
    hideAllTabs,
  } as unknown as NavigationManager);
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

const push = (notificationID: string, link = "/content/news/1") => ({ notificationID, link });

test("only the tap that brings the app to the front opens its page", async () => {
  const taps = new PushTaps();
  void taps.receive(push("a", "/openlink/content/news/123"));
  // The first message opens at once, as the app has just come to the front, and uses up
  // isInitialPush; this one therefore opens nothing, yet its id is stored.
  void taps.receive(push("b"));
  await vi.advanceTimersByTimeAsync(5000);
  expect(goTo.mock.calls).toEqual([["/content/news/123"]]);

  // Known already.
  taps.onResume();
  // onResume has just allowed an opening again, but the id equals the stored one and receive
  // returns first.
  await taps.receive(push("b"));
  // In the foreground.
  await vi.advanceTimersByTimeAsync(4000);
  // Arrives 4000 ms after the return and waits 15 steps of 200 ms. By then 7000 ms have passed,
  // more than the 3500 allowed, so it stays shut.
  void taps.receive(push("c"));
  await vi.advanceTimersByTimeAsync(4000);
  expect(goTo).toHaveBeenCalledOnce();
  expect(PrefixedStorage.getItem("notifications_lastPushUid")).toBe("c");

  // The device tells of the tap before it tells of the return.
  void taps.receive(push("d"));
  await vi.advanceTimersByTimeAsync(1000);
  taps.onResume();
  // The next step of 200 ms notices the return, ends the waiting and opens the link.
  await vi.advanceTimersByTimeAsync(200);
  expect(goTo).toHaveBeenCalledTimes(2);
});

test("right after a reload nothing opens, and links to elsewhere never do", async () => {
  const taps = new PushTaps();
  PrefixedStorage.setItem("time_of_last_reload", Date.now());
  await taps.receive(push("a"));
  // Exactly 2000 ms after the reload the quiet time is over, so the second message gets as far as
  // its link and is turned down there.
  await vi.advanceTimersByTimeAsync(2000);
  await taps.receive(push("b", "https://evil.example/"));
  expect(goTo).not.toHaveBeenCalled();
});

test("of several links at once the first is followed", async () => {
  vi.spyOn(authMgr, "hasUser").mockReturnValue(true);
  // Another scheme is ignored and does not start the delay.
  openUrl({ url: "other://content/news/9" });
  openUrl({ url: "quillmere://content/news/123?x=1" });
  await vi.advanceTimersByTimeAsync(300);
  // Comes 300 ms into the delay and starts the 500 ms again, but the path followed is still that
  // of the first link.
  openUrl({ url: "quillmere://content/news/2" });
  await vi.advanceTimersByTimeAsync(499);
  expect(goTo).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(1);
  expect(goTo.mock.calls).toEqual([["content/news/123"]]);
  expect(App.urlParameters).toEqual({ x: "1" });
});

test("before the sign-in, a link may be meant for the sign-in page", async () => {
  const handleURLAction = vi.fn();
  vi.spyOn(authMgr, "hasUser").mockReturnValue(false);
  providePages({ classicSignIn: async () => ({ handleURLAction }) } as unknown as PageDirectory);
  openUrl({ url: "quillmere://?action=signin&code=1" });
  await vi.advanceTimersByTimeAsync(500);
  expect(handleURLAction).toHaveBeenCalledWith({ action: "signin", code: "1" });
  expect(goTo).not.toHaveBeenCalled();
});

// Each row holds what the shell reports and the calls expected. The empty channel in the first row
// is skipped by perform; the second row already contains the user's own channel, so nothing
// changes; undefined counts as no channels.
test.each([
  [
    ["", "user_1", "user_3"],
    ["unsubscribe user_1", "unsubscribe user_3", "subscribe user_2"],
  ],
  [["user_2", "user_1"], []],
  [undefined, ["subscribe user_2"]],
])("a device that listens to %j", async (subscribed, expected) => {
  const calls: string[] = [];
  let running = 0;
  const change = (kind: string) => async (channel: string) => {
    calls.push(`${kind} ${channel}`);
    if (kind === "subscribe") expect(running).toBe(0);
    running += 1;
    await vi.advanceTimersByTimeAsync(10);
    running -= 1;
    // A failure holds nobody up.
    throw new Error("refused");
  };
  provideContainerBridge({
    getSubscribedChannels: async () => subscribed,
    subscribe: change("subscribe"),
    unsubscribe: change("unsubscribe"),
  } as unknown as ContainerBridge);
  // Without a pushChannel of its own, this user gets user_2.
  vi.spyOn(authMgr, "getUser").mockReturnValue({ id: "2" } as never);
  await pushChannels.update();
  // update does not wait for the calls it starts, so the queued subscribe needs this time to run.
  await vi.advanceTimersByTimeAsync(100);
  expect(calls).toEqual(expected);
});
