/*
 * Checks which entry a moving pointer leaves open, first through the pure geometry, then through
 * sources, a target and the shared manager together. The later tests send mouse moves under a fake
 * clock and read the list of open names that the entries' callbacks keep.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { aimDistance } from "./aimDistance";
import { AimManager } from "./AimManager";
import { AimSource } from "./AimSource";
import { AimTarget } from "./AimTarget";

const at = (pageX: number, pageY: number) => ({ pageX, pageY });
const right = { left: 100, right: 300, top: 0, bottom: 200 };
const left = { left: -300, right: -100, top: 0, bottom: 200 };

// Columns: earlier position, present one, area, whether the aim was on, result. In the diagonal
// row the triangle's lower edge runs from (10, 20) to (100, 200) and is at y 40 for x 20, so y 36
// is inside; the hypotenuse of 80 and 64 rounds to 102. At x 12 the edge is at y 24, so y 60 is
// outside.
test.each([
  ["the first move has no direction", undefined, at(50, 50), right, true, false],
  ["straight towards it", at(40, 100), at(50, 100), right, false, 50],
  ["diagonally towards its end", at(10, 20), at(20, 36), right, false, 102],
  ["towards one on the left", at(0, 100), at(-50, 100), left, false, 50],
  ["past its end", at(10, 20), at(12, 60), right, false, false],
  ["away from it", at(50, 100), at(40, 100), right, true, false],
  ["a pointer at rest does not begin to aim", at(50, 100), at(50, 100), right, false, false],
  ["a pointer at rest goes on aiming", at(50, 100), at(50, 100), right, true, 50],
  ["the last pixel still counts", at(90, 100), at(99.9, 100), right, true, 1],
])("aim: %s", (_, previous, current, area, isAiming, distance) => {
  expect(aimDistance(current, previous, area, isAiming)).toBe(distance);
});

/** Two entries one above the other; the upper one has a flyout on the right, which reaches further down. */
const opened: string[] = [];
let [upper, lower]: AimSource[] = [];
let unmount: (() => void)[] = [];

function place(x: number, y: number, width: number, height: number): HTMLElement {
  const element = document.createElement("div");
  element.getBoundingClientRect = () => new DOMRect(x, y, width, height);
  document.body.append(element);
  return element;
}

function createSource(name: string, y: number): AimSource {
  const source = new AimSource({
    onSourceEnter: () => opened.push(name),
    onSourceLeave: () => opened.splice(opened.indexOf(name), 1),
  });
  const element = place(0, y, 100, 50);
  unmount.push(source.ref(element)!);
  return source;
}

/** The pointer's way, with the time of one picture between its events. */
async function move(...way: [x: number, y: number][]): Promise<void> {
  for (const [x, y] of way) {
    // Rows are found by their order in the body, so the upper entry has to be appended first.
    const row = document.body.children[y < 50 ? 0 : 1];
    const event = new MouseEvent("mousemove", { bubbles: true });
    Object.defineProperties(event, { pageX: { value: x }, pageY: { value: y } });
    (x < 100 && y < 100 && row ? row : document.body).dispatchEvent(event);
    await vi.advanceTimersByTimeAsync(16);
  }
}

beforeEach(async () => {
  vi.useFakeTimers();
  document.body.replaceChildren();
  opened.length = 0;
  [upper, lower] = [createSource("upper", 0), createSource("lower", 50)];
  await move([10, 10], [10, 12]);
  unmount.push(new AimTarget(upper!).ref(place(100, 0, 200, 300))!);
});

afterEach(() => {
  // The target's clean-up clears its timer, so it runs while the fake clock is still in place.
  unmount.forEach((end) => end());
  unmount = [];
  vi.useRealTimers();
});

test("on the way to a flyout, other entries stay closed and its own stays open", async () => {
  expect(opened).toEqual(["upper"]);
  // From (50, 55) on, the pointer crosses the lower entry, but each step stays inside the triangle
  // towards the flyout.
  await move([30, 30], [50, 55], [70, 80], [90, 95]);
  expect(opened).toEqual(["upper"]);
  await move([110, 110]);
  await vi.advanceTimersByTimeAsync(1000);
  expect(opened).toEqual(["upper"]);
});

test("a pointer that stops on the way means the entry below it", async () => {
  await move([30, 30], [50, 55], [70, 80]);
  // The pointer is within the lower entry already, but that one has to wait until the 250 ms rest
  // timer ends the aim.
  expect(lower!.isOver()).toBe(false);
  await vi.advanceTimersByTimeAsync(1000);
  expect(opened).toEqual(["lower"]);
});

test("a pointer that moves down the list opens one entry after the other", async () => {
  // Straight down is no aim: from (10, 12) the triangle's lower edge is at x 15.6 for y 30, so x
  // 10 is outside.
  await move([10, 30], [10, 60], [10, 70], [10, 80]);
  expect(opened).toEqual(["lower"]);
  await move([10, 120]);
  expect(opened).toEqual([]);
});

test("leaving the window closes at once, and an entry that is gone stays quiet", async () => {
  document.dispatchEvent(new MouseEvent("mouseout"));
  await vi.advanceTimersByTimeAsync(1);
  expect(opened).toEqual([]);

  unmount.forEach((end) => end());
  await move([10, 60]);
  expect(opened).toEqual([]);
  expect(AimManager.hasAimedTarget()).toBe(false);
});
