/*
 * Covers a write whose answer comes late or not at all, so that it is not made twice. The attempt
 * from `beginAttempt` ties the steps together: `sendNew` makes the call and gives up waiting after
 * a while, then `findEarlier` or `whenLate` follows up the same call. All waiting runs on fake
 * timers.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { beginAttempt, findEarlier, sendNew, whenLate } from "./sendOnce";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const silence = () => new Promise<string>(() => undefined);
const findNothing = vi.fn(() => Promise.resolve(undefined));

test("what arrives after the look for it is not sent again", async () => {
  let answer = (_made: string) => {};
  const call = new Promise<string>((resolve) => (answer = resolve));
  const attempt = beginAttempt([]);
  // The expectation is attached before the clock moves; otherwise the rejection would occur with
  // nobody handling it.
  const first = expect(sendNew(attempt, () => call, findNothing)).rejects.toBeDefined();
  await vi.advanceTimersByTimeAsync(30_000);
  await first;
  const earlier = findEarlier(attempt, findNothing);
  // The look has found nothing, but the first call answers while `findEarlier` still waits, and
  // that answer is its result.
  await vi.advanceTimersByTimeAsync(3_000);
  answer("made");
  expect(await earlier).toBe("made");
});

test("what a server has stored late is told, also when it answers nothing", async () => {
  let answer = (_nothing: null) => {};
  const call = new Promise<string | null>((resolve) => (answer = resolve));
  const attempt = beginAttempt([]);
  // The `Once` value is used first: nothing is found at first, `made` later.
  const find = vi
    .fn<() => Promise<string | undefined>>()
    .mockResolvedValue("made")
    .mockResolvedValueOnce(undefined);
  const first = expect(sendNew(attempt, () => call, find)).rejects.toBeDefined();
  await vi.advanceTimersByTimeAsync(30_000);
  await first;
  const onArrived = vi.fn();
  whenLate(attempt, onArrived);
  answer(null);
  await vi.advanceTimersByTimeAsync(0);
  expect(onArrived).toHaveBeenCalledOnce();
});

test("a connection that has died without a word holds up the next attempt for some minutes only", async () => {
  const attempt = beginAttempt([]);
  const first = expect(sendNew(attempt, silence, findNothing)).rejects.toBeDefined();
  await vi.advanceTimersByTimeAsync(30_000);
  await first;
  const tooSoon = expect(findEarlier(attempt, findNothing)).rejects.toBeDefined();
  await vi.advanceTimersByTimeAsync(30_000);
  await tooSoon;
  // By now 30 + 30 + 180 seconds have passed since sending. Undefined instead of a rejection means
  // that nothing was found and the wait is over.
  await vi.advanceTimersByTimeAsync(180_000);
  expect(await findEarlier(attempt, findNothing)).toBeUndefined();
});

test("what the server refuses is not looked for", async () => {
  // `findNothing` is shared, so calls from earlier tests must be forgotten first.
  findNothing.mockClear();
  const refusal = { type: "AccessDeniedException" };
  await expect(sendNew(beginAttempt([]), () => Promise.reject(refusal), findNothing)).rejects.toBe(refusal);
  expect(findNothing).not.toHaveBeenCalled();
});
