/*
 * Checks that afterPress holds an action back while a mouse button is down and releases it through
 * a timer once the press is over. Fake timers let each test decide when that happens.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { afterPress } from "./afterPress";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/**
 * Zero buttons means none is held, which is how the plain mousemove in the last case reveals a
 * release.
 */
const send = (type: string, buttons = 0) =>
  document.body.dispatchEvent(new MouseEvent(type, { buttons, bubbles: true }));

test.each([
  { what: "a click", button: 1, during: ["mousemove"], end: ["mouseup", "click"] },
  { what: "a press that ends elsewhere", button: 1, during: ["mousemove"], end: ["mouseup"] },
  { what: "a drag", button: 1, during: ["dragstart"], end: ["dragend"] },
  {
    what: "a right click whose end its menu has kept",
    button: 2,
    during: ["contextmenu"],
    end: ["mousemove"],
  },
])("nothing moves before the end of $what, and then it does", ({ button, during, end }) => {
  const act = vi.fn();
  send("mousedown", button);
  afterPress(act);
  for (const type of during) send(type, button);
  vi.runAllTimers();
  expect(act).not.toHaveBeenCalled();
  for (const type of end) send(type);
  // The end of the press alone does not run the action; a timer still has to fire.
  expect(act).not.toHaveBeenCalled();
  vi.runAllTimers();
  expect(act).toHaveBeenCalledOnce();
});

test("those who move by keyboard, after a press or without one, do not wait", () => {
  const act = vi.fn();
  send("mousedown", 1);
  send("mouseup");
  afterPress(act);
  vi.runAllTimers();
  expect(act).toHaveBeenCalledOnce();
});
