/*
 * Drives a fresh `UnreadManager` per test with a fake clock and a fake menu source. `announceMenu`
 * plays the arrival of a menu, and `finishRefresh` ends the refresh that is under way, so each
 * test decides in which order the two happen. Marker tests compare the time a record was asked for
 * with the time its marker appeared, which is why they advance the clock by small steps between
 * calls.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { MenuNode, UnreadMarker } from "../api/records";
import { testServer } from "../api/testServer";
import { UnreadManager, type UnreadSource } from "./UnreadMgr";
import { UnreadsClient } from "./UnreadsClient";

let finishRefresh: () => void;
const refreshMenu = vi.fn(() => new Promise<void>((resolve) => (finishRefresh = resolve)));
let announceMenu: (menu: Partial<MenuNode>, askedAt?: number) => void;
let manager: UnreadManager;

beforeEach(() => {
  // Starts far from zero: the manager's last poll time is 0, so the first poll counts as long
  // overdue and waits 0 ms.
  vi.useFakeTimers({ now: 1_000_000 });
  refreshMenu.mockClear();
  manager = new UnreadManager();
  manager.connect({
    refreshMenu,
    on: (_event, listener) => (announceMenu = listener as typeof announceMenu),
  } as UnreadSource);
});
afterEach(() => vi.useRealTimers());

/**
 * Advancing by 0 ms also lets pending promise callbacks run, so the manager has noted the end of
 * the refresh before the test goes on.
 */
async function endRefresh() {
  finishRefresh();
  await vi.advanceTimersByTimeAsync(0);
}

test("refreshes are merged and keep a second's distance", async () => {
  manager.pollUnreads();
  manager.pollUnreads();
  await vi.advanceTimersByTimeAsync(0);
  expect(refreshMenu).toHaveBeenCalledTimes(1);
  // The refresh is still running, so this request is covered by it and schedules nothing.
  manager.pollUnreads();
  await endRefresh();
  expect(refreshMenu).toHaveBeenCalledTimes(1);

  await vi.advanceTimersByTimeAsync(300);
  manager.pollUnreads();
  // 300 + 699 = 999 ms since the refresh ended, one short of the pause.
  await vi.advanceTimersByTimeAsync(699);
  expect(refreshMenu).toHaveBeenCalledTimes(1);
  await vi.advanceTimersByTimeAsync(1);
  expect(refreshMenu).toHaveBeenCalledTimes(2);
});

test("a marker that could not be removed is no error, and asks for no new counts", async () => {
  vi.useRealTimers();
  const { targets } = testServer([{ status: 403, body: { type: "AccessDeniedException" } }]);
  const marker = { links: { delete: { href: "https://server.example/api/unreads/m1", method: "DELETE" } } };
  manager.markAsRead(marker);
  // An unhandled rejection would fail the test run.
  await new Promise((resolve) => setTimeout(resolve, 20));
  expect(targets()).toEqual(["DELETE /api/unreads/m1"]);
  expect(refreshMenu).not.toHaveBeenCalled();
});

test("an answer marks as read only what it was asked for after", async () => {
  const { targets } = testServer([{ body: {} }]);
  const links = { delete: { href: "https://server.example/api/unreads/m1", method: "DELETE" } };
  const unreadMarker = { ref: "m1", number: 1, present: true, links };
  const askedAt = Date.now();
  // The marker appears 10 ms after the question, so the answer cannot contain what it speaks of.
  vi.advanceTimersByTime(10);
  announceMenu({ children: { data: [{ id: "m1", nodeType: "folder", unreadMarker }] } });
  expect(manager.markShown(unreadMarker, askedAt)).toBe(false);
  expect(targets()).toEqual([]);
  // The same entry is drawn again later.
  vi.advanceTimersByTime(10);
  manager.discoveredUnreadMarker(unreadMarker);
  // Drawing it again keeps the first time, `askedAt + 10`; an answer asked for at that same moment
  // counts as holding it.
  expect(manager.markShown(unreadMarker, askedAt + 10)).toBe(true);
  await vi.advanceTimersByTimeAsync(0);
  expect(targets()).toEqual(["DELETE /api/unreads/m1"]);
  expect(manager.markShown({ ref: "m2", number: 0, present: false }, askedAt)).toBe(true);
});

test("what the posts have brought is no news when another record tells of it, too", () => {
  testServer([{ body: {} }]);
  // Each call makes a new object, so the manager can only connect them by `ref` and `number`.
  const marker = (number: number) => ({ ref: "m1", number, present: true });
  const askedAt = Date.now();
  manager.noteMarker(marker(1), askedAt);
  vi.advanceTimersByTime(10);
  expect(manager.lookFor(marker(1), askedAt)).toBe("there");
  expect(manager.lookFor(marker(2), askedAt)).toBe("missing");
  vi.advanceTimersByTime(60_000);
  expect(manager.lookFor(marker(1), askedAt)).toBe("missing");
});

test("a menu that was on its way while something was read is asked for again", async () => {
  vi.spyOn(UnreadsClient.prototype, "markAsRead").mockResolvedValue({ count: 1 });
  const askedAt = Date.now();
  vi.advanceTimersByTime(10);
  manager.pollUnreads();
  await vi.advanceTimersByTimeAsync(0);
  await manager.markPostAsRead("p1", "c1");
  // This menu was asked for 10 ms before the reading, so a second refresh must follow once the
  // running one has ended.
  announceMenu({}, askedAt);
  await endRefresh();
  await vi.advanceTimersByTimeAsync(1000);
  expect(refreshMenu).toHaveBeenCalledTimes(2);
  announceMenu({}, Date.now());
  await endRefresh();
  await vi.advanceTimersByTimeAsync(5000);
  expect(refreshMenu).toHaveBeenCalledTimes(2);
});

test("only changes of the count are announced", () => {
  const heard = vi.fn();
  manager.on("hasUnreadsChanged", heard);
  const unreadMarker = { label: "12" } as UnreadMarker;
  announceMenu({ unreadMarker });
  announceMenu({ unreadMarker });
  expect(heard.mock.calls).toEqual([[{ oldValue: undefined, newValue: "12" }]]);
  expect(manager.getGlobalUnreadCountNumber()).toBe(12);
  announceMenu({});
  expect(manager.getGlobalUnreadCountNumber()).toBeUndefined();
});
