/*
 * Drives the shared manager through faked visibility events and records which callbacks were
 * reached.
 */
import { expect, test, vi } from "vitest";
import { PauseResumeMgr } from "./PauseResumeMgr";

const setHidden = (hidden: boolean) => {
  vi.spyOn(document, "hidden", "get").mockReturnValue(hidden);
  document.dispatchEvent(new Event("visibilitychange"));
};

test("everybody hears of a pause and of a resume, whatever others do", () => {
  const heard: string[] = [];
  // Subscribed first, so it throws before the recording callback has its turn: a Map is walked in
  // insertion order.
  PauseResumeMgr.subscribeToResume(() => {
    throw new Error("broken");
  });
  const id = PauseResumeMgr.subscribeToResume(() => heard.push("resume"));
  PauseResumeMgr.subscribeToPause(() => heard.push("pause"));
  vi.spyOn(console, "warn").mockImplementation(() => undefined);

  setHidden(true);
  setHidden(false);
  expect(heard).toEqual(["pause", "resume"]);

  expect(PauseResumeMgr.unsubscribe("unknown")).toBe(false);
  expect(PauseResumeMgr.unsubscribe(id)).toBe(true);
  // Only the throwing callback is left for a resume, so the list keeps its two entries.
  setHidden(false);
  expect(heard).toHaveLength(2);
});
