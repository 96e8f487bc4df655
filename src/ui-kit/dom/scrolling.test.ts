/*
 * Runs the scrolling on an element outside the document whose `scrollBy` notes each step. Fake
 * timers play the whole chain of steps at once, so the tests can compare the exact distances.
 * Every test starts with a new element and an empty list of steps.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { provideNavigationMgr, type NavigationManager } from "../../core/page/navigationMgr";
import { yq } from "../../core/yq";
import { scrollTo, scrollToElementByHash } from "./scrolling";

let scroller: HTMLElement;
let steps: number[];

beforeEach(() => {
  vi.useFakeTimers();
  Object.assign(yq, { _test: true, mobile: true });
  vi.stubGlobal("matchMedia", () => ({ matches: false }));
  scroller = document.createElement("div");
  scroller.className = "scrolling";
  steps = [];
  // Has to move `scrollTop` as well: the next step is worked out from the distance that is left.
  scroller.scrollBy = ((options: ScrollToOptions) => {
    steps.push(options.top ?? 0);
    scroller.scrollTop += options.top ?? 0;
  }) as typeof scroller.scrollBy;
});
afterEach(() => void vi.useRealTimers());

// For 1000, the second step has 985 px left and takes 985 / 15 = 65, the third 920 * 2 / 15 = 122.
// Steps never fall below 15, except the last.
test.each([
  [100, [15, 15, 15, 15, 15, 15, 10]],
  [1000, [15, 65, 122, 159, 170, 156, 125, 87, 53, 28, 15, 5]],
])("%i px are scrolled in the steps %j", (target, expected) => {
  scrollTo(scroller, target);
  vi.runAllTimers();
  expect(steps).toEqual(expected);
});

test("a new target takes the place of the old one", () => {
  scrollTo(scroller, 1000);
  scrollTo(scroller, 0);
  vi.runAllTimers();
  expect(scroller.scrollTop).toBe(0);
});

test("people who want less motion get there at once", () => {
  vi.stubGlobal("matchMedia", () => ({ matches: true }));
  scrollTo(scroller, 1000);
  expect(steps).toEqual([1000]);
});

// The heading lies at 39 and 24 px stay free above it, which leaves a single step of 15.
test("an anchor is found whatever the case of its name", async () => {
  scroller.innerHTML = `<h2 id="Öffnungszeiten">x</h2>`;
  provideNavigationMgr({ getPage: () => ({ id: "page", widget: scroller }) } as unknown as NavigationManager);
  vi.spyOn(scroller.firstElementChild as Element, "getBoundingClientRect").mockReturnValue(
    new DOMRect(0, 39),
  );
  await scrollToElementByHash(encodeURIComponent("öffnungszeiten"));
  expect(steps).toEqual([15]);
});
