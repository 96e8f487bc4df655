/*
 * Runs the search box in a document with fake timers, so that its pauses of 200 and 350 ms pass at
 * once. Each test builds its box through show, types through real input events and reads the
 * result from the mocks or the field.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { Search, type SearchOptions } from "./Search";

let box: Search;

function show(options: SearchOptions): void {
  box = new Search({ activeByDefault: true, ...options });
  document.body.append(box.getWidget());
}

function type(text: string): void {
  box.getInput().value = text;
  box.getInput().dispatchEvent(new Event("input", { bubbles: true }));
}

beforeEach(() => vi.useFakeTimers());

afterEach(() => {
  // Has to run before the real timers return, so that the timer set by hiding stays a fake one.
  box.dispose();
  vi.useRealTimers();
});

test("searches when typing pauses, and not for what was cleared", () => {
  const [searchFn, clearFn] = [vi.fn(), vi.fn()];
  show({ searchFn, clearFn, term: "a" });
  // The first term is searched for during construction, without a pause.
  expect(searchFn.mock.calls).toEqual([["a"]]);
  type("an");
  type("ann");
  vi.advanceTimersByTime(200);
  expect(searchFn.mock.lastCall).toEqual(["ann"]);
  type("anna");
  box.getWidget().querySelector("button")?.click();
  vi.advanceTimersByTime(1000);
  // The two calls are "a" and "ann"; "an" was replaced and "anna" cleared within the pause.
  expect(searchFn).toHaveBeenCalledTimes(2);
  expect(clearFn).toHaveBeenCalledOnce();
  expect(box.getInput().value).toBe("");
});

test("a form submits; cancelling hides the box and empties it, unless it is shown again", () => {
  const [submitFn, cancelFn] = [vi.fn(), vi.fn()];
  show({ submitFn, cancelFn, renderAsForm: true });
  type("anna");
  box.getWidget().querySelector("form")?.requestSubmit();
  vi.advanceTimersByTime(200);
  expect(submitFn.mock.calls).toEqual([["anna"]]);
  box.cancel();
  box.show();
  // The timer of the first cancel fires here, finds the box active again and leaves the text.
  vi.advanceTimersByTime(1000);
  expect(box.getInput().value).toBe("anna");
  box.cancel();
  expect(box.getWidget().classList).not.toContain("visible");
  vi.advanceTimersByTime(1000);
  expect(box.getInput().value).toBe("");
  expect(cancelFn).toHaveBeenCalledTimes(2);
});
