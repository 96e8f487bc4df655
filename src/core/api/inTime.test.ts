/*
 * Fake timers take a promise that never settles through an open question and beyond its answer.
 */
import { expect, test, vi } from "vitest";
import { duringQuestion, inTime } from "./inTime";

test("a silent server has half a minute, which begins again when the user has answered a question", async () => {
  vi.useFakeTimers();
  const failed = vi.fn();
  const silence = new Promise(() => undefined);
  inTime(silence).catch(failed);
  let accept = () => {};
  void duringQuestion(new Promise<void>((resolve) => (accept = resolve)));
  await vi.advanceTimersByTimeAsync(100_000);
  accept();
  // The timer due at 120 seconds finds 20 gone since the answer and rearms for 10, so failure
  // falls at 130.
  await vi.advanceTimersByTimeAsync(29_000);
  expect(failed).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(1_000);
  expect(failed).toHaveBeenCalledOnce();
  vi.useRealTimers();
});
