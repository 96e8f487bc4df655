/*
 * Renders `LoadedContent` with a `load` that never settles, and moves a fake clock on until it
 * gives up.
 */
import { act } from "react";
import { expect, test, vi } from "vitest";
import { renderInto } from "../dom/renderToFragment";
import { LoadedContent } from "./lateContent";

test("a dialog whose values never come is closed after a while, and says why", async () => {
  vi.stubGlobal("IS_REACT_ACT_ENVIRONMENT", true);
  vi.useFakeTimers();
  const close = vi.fn();
  const place = document.createElement("div");
  const content = (
    <LoadedContent load={() => new Promise<string>(() => {})} close={close}>
      {(text) => text}
    </LoadedContent>
  );
  act(() => renderInto(place, content));
  expect(place.querySelector(".spinner")).not.toBeNull();
  // The time limit set by `inTime` must lie within these 30 seconds; the async form also lets the
  // rejected promise reach `giveUp`.
  await act(() => vi.advanceTimersByTimeAsync(30_000));
  expect(close).toHaveBeenCalledOnce();
  // Looks in the body, not in `place`, for the reported error.
  expect(document.body.textContent).not.toBe("");
  vi.useRealTimers();
});
