/*
 * Drives a drawer with made-up touch events and checks whether it takes the finger, where it
 * settles and which transform it leaves. Events carry a time set by hand, so the speed of a swipe
 * is exact.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { SwipeDrawer } from "./SwipeDrawer";

const width = 400;
let element: HTMLElement;
let time: number;

function touch(type: string, x = 0, y = 0): Event {
  const event = new Event(type, { bubbles: true, cancelable: true });
  Object.assign(event, { touches: [{ clientX: x, clientY: y }] });
  Object.defineProperty(event, "timeStamp", { value: time });
  element.dispatchEvent(event);
  return event;
}

/** Moves a finger in steps of 50 ms; answers whether the page was kept from scrolling. */
function swipe(distance: number, vertical = 0, steps = 10): boolean {
  touch("touchstart", 100, 100);
  let isHeld = false;
  for (let step = 1; step <= steps; step++) {
    time += 50;
    isHeld = touch(
      "touchmove",
      100 + (distance * step) / steps,
      100 + (vertical * step) / steps,
    ).defaultPrevented;
  }
  touch("touchend");
  return isHeld;
}

async function openDrawer(onSwipeAway?: () => void): Promise<SwipeDrawer> {
  const drawer = new SwipeDrawer({
    element,
    handle: element,
    openAt: () => 0,
    closedAt: () => width,
    onSwipeAway,
  });
  drawer.enable();
  // A touch that starts while the drawer still slides is ignored, so the opening has to be over
  // before a swipe.
  await drawer.open();
  return drawer;
}

beforeEach(() => {
  time = 0;
  element = document.createElement("div");
  document.body.replaceChildren(element);
});

test.each([
  ["a slow swipe past the middle", [300], true, false],
  ["a slow swipe short of the middle", [150], true, true],
  ["a flick", [80, 0, 2], true, false],
  ["a swipe towards the side where it is open already", [-300], false, true],
  ["scrolling", [40, 300], false, true],
])(
  "%s: the drawer takes the finger or not, and stays open or not",
  async (_name, gesture, takes, staysOpen) => {
    const drawer = await openDrawer();
    expect(swipe(...(gesture as [number]))).toBe(takes);
    expect(drawer.isOpen).toBe(staysOpen);
  },
);

test("whoever is asked about the closing can refuse it", async () => {
  // The mock does not call close, which is how a refusal looks: the drawer is still open
  // afterwards and slides back.
  const onSwipeAway = vi.fn();
  const drawer = await openDrawer(onSwipeAway);
  swipe(300);
  expect(onSwipeAway).toHaveBeenCalledOnce();
  expect(drawer.isOpen).toBe(true);
  await vi.waitFor(() => expect(element.style.transform).toBe(""));
});

test("an element at its own place has no transform", async () => {
  const drawer = await openDrawer();
  expect(element.style.transform).toBe("");
  await drawer.close();
  expect(element.style.transform).toBe(`translateX(${width}px)`);
});
