import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { findEarlier, sendNew } from "./sendOnce";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const silence = () => new Promise<string>(() => undefined);
const findNothing = vi.fn(() => Promise.resolve(undefined));

test("what arrives after the look for it is not sent again", async () => {
  let answer = (_made: string) => {};
  const call = new Promise<string>((resolve) => (answer = resolve));
  const first = expect(sendNew("a", () => call, findNothing)).rejects.toBeDefined();
  await vi.advanceTimersByTimeAsync(30_000);
  await first;
  const earlier = findEarlier("a", findNothing);
  await vi.advanceTimersByTimeAsync(3_000);
  answer("made");
  expect(await earlier).toBe("made");
});

test("a connection that has died without a word holds up the next attempt for some minutes only", async () => {
  const first = expect(sendNew("b", silence, findNothing)).rejects.toBeDefined();
  await vi.advanceTimersByTimeAsync(30_000);
  await first;
  const tooSoon = expect(findEarlier("b", findNothing)).rejects.toBeDefined();
  await vi.advanceTimersByTimeAsync(30_000);
  await tooSoon;
  await vi.advanceTimersByTimeAsync(180_000);
  expect(await findEarlier("b", findNothing)).toBeUndefined();
});

test("what the server refuses is not looked for", async () => {
  findNothing.mockClear();
  const refusal = { type: "AccessDeniedException" };
  await expect(sendNew("c", () => Promise.reject(refusal), findNothing)).rejects.toBe(refusal);
  expect(findNothing).not.toHaveBeenCalled();
});
