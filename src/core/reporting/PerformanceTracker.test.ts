/*
 * Runs the one shared tracker against a stubbed `fetch` and reads back what it would send. Flags
 * and local storage are cleared after each test, because the tracker itself keeps its state from
 * one test to the next.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { FeatureFlag, FlagMgr } from "../config/FlagMgr";
import { yq } from "../yq";
import { PerformanceTracker } from "./PerformanceTracker";

const fetch = vi.fn(async (_url: string, _options: RequestInit) => new Response());
const events = () =>
  fetch.mock.calls.map(([, { body }]) => JSON.parse(body as string) as Record<string, unknown>);

beforeEach(() => {
  yq._test = true;
  fetch.mockClear();
  vi.stubGlobal("fetch", fetch);
});

afterEach(() => {
  FlagMgr.reset();
  localStorage.clear();
});

/**
 * Sets the flag through the session, the only source that the tracker accepts.
 */
function turnOn() {
  FlagMgr.parseFromSessionInfo({ user: { config: { flags: [FeatureFlag.VORNE] } } } as never);
}

test("nothing is measured or sent without the session's flag", () => {
  FlagMgr.setDeployedFlags([FeatureFlag.VORNE]);
  const key = PerformanceTracker.start("render_widgets");
  expect(key).toMatch(/^render_widgets#[\w-]{10}$/);
  // The key is well formed, but no start was kept under it, so even the later `finish` with the
  // flag on finds nothing.
  PerformanceTracker.finish(key);
  turnOn();
  PerformanceTracker.finish(key);
  expect(fetch).not.toHaveBeenCalled();
});

test("the start is measured from before the session is known", async () => {
  const key = PerformanceTracker.start("app_init");
  turnOn();
  PerformanceTracker.finish(key);
  // The key is "fetch_comment#7"; the event's type is the part before "#".
  PerformanceTracker.finish(PerformanceTracker.start("fetch_comment", "7"), () => ({ size: 12 }));
  await vi.waitFor(() => expect(fetch).toHaveBeenCalledTimes(2));
  expect(fetch.mock.calls[0]?.[0]).toBe("http://localhost/event");
  const [first, second] = events();
  expect(first).toMatchObject({
    type: "app_init",
    duration: expect.any(Number),
    environment: { native: false },
  });
  expect(second).toMatchObject({ type: "fetch_comment", context: { size: 12 } });
  expect(first?.["uuid"]).toMatch(/^[\w-]{42}$/);
  expect(second?.["uuid"]).toBe(first?.["uuid"]);
});
