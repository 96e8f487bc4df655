/*
 * Plays touch gestures on a detached element and checks when the control calls back. Each test
 * puts its own control on the fresh element from `beforeEach`, sends events through `pull`, then
 * reads the callback's calls, the indicator's classes or whether the move was prevented.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { yq } from "../../core/yq";
import { PullToRefresh } from "./PullToRefresh";

let content: HTMLElement;

/**
 * Sent from the indicator, the content's first child, so a control must exist first; the event
 * bubbles to the content's listeners.
 */
function touch(type: string, x = 0, y = 0): Event {
  const event = new Event(type, { bubbles: true, cancelable: true });
  Object.assign(event, { touches: type === "touchend" ? [] : [{ clientX: x, clientY: y }] });
  content.firstElementChild?.dispatchEvent(event);
  return event;
}

function pull(x: number, y: number): Event {
  touch("touchstart");
  const move = touch("touchmove", x, y);
  touch("touchend");
  return move;
}

beforeEach(() => {
  yq.platform = "ios";
  content = document.createElement("div");
});

// The second pull is ignored at its touchstart, because the first promise is still open.
test("refreshes once for a long pull, and shows it until the content is there", async () => {
  let finish = () => {};
  const callback = vi.fn((_isPulled: boolean) => new Promise<void>((resolve) => (finish = resolve)));
  const control = new PullToRefresh(content, { callback });
  pull(0, 90);
  pull(0, 90);
  expect(callback.mock.calls).toEqual([[true]]);
  expect(control.el.className).toContain("loading");
  finish();
  await vi.waitFor(() => expect(control.el.className).not.toContain("loading"));
});

// 70 px stays below the needed 80 or 90 but already holds the content; 90 down against 100 across
// is dropped at the first move.
test.each([
  ["a short pull", 0, 70, true],
  ["a swipe to the side", 100, 90, false],
  ["a scroll", 0, -90, false],
])("%s refreshes nothing", (_name, x, y, holdsContent) => {
  const callback = vi.fn();
  new PullToRefresh(content, { callback });
  expect(pull(x, y).defaultPrevented).toBe(holdsContent);
  expect(callback).not.toHaveBeenCalled();
});

test("content that is scrolled down is scrolled up, not refreshed", () => {
  const callback = vi.fn();
  new PullToRefresh(content, { callback });
  content.scrollTop = 10;
  pull(0, 200);
  expect(callback).not.toHaveBeenCalled();
});
