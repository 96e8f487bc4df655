/**
 * Slides an element sideways between an open and a closed place, by call or by finger: the phone's sidebar behind
 * the page, and overlays that can be swiped away.
 */
import { EventEmitter } from "eventemitter3";
import { prefersReducedMotion } from "../../ui-kit/dom/prefersReducedMotion";
import { afterTransition } from "./afterTransition";

export interface SwipeDrawerOptions {
  element: HTMLElement;
  /** Where a finger may take hold. */
  handle: HTMLElement;
  /** Horizontal offsets in pixels, asked anew for each move. */
  openAt: () => number;
  closedAt: () => number;
  /** Decides over a swipe that would close the drawer; unless it calls `close`, the drawer slides back. */
  onSwipeAway?: () => void;
}

interface Drag {
  x: number;
  y: number;
  /** Offset at which the drag took hold of the element; nothing until the finger's direction is clear. */
  from?: number;
  /** Pixels per millisecond of the last move. */
  speed: number;
  lastX: number;
  lastTime: number;
}

/** Movement in pixels that tells a swipe from a tap. */
const DIRECTION_THRESHOLD = 8;
const FLICK_SPEED = 0.4;
const MOTION = "transform 300ms cubic-bezier(.1, .5, .1, 1)";

/** Things that answer to sideways swipes themselves. */
const SWIPEABLE = ".swiper, input[type=range], [data-swipe-ignore]";

export class SwipeDrawer extends EventEmitter<{ dragstart: []; settled: [isOpen: boolean] }> {
  #options: SwipeDrawerOptions;
  #isOpen = false;
  #offset: number;
  #enabled = false;
  #move?: Promise<void>;
  #drag?: Drag;

  constructor(options: SwipeDrawerOptions) {
    super();
    this.#options = options;
    this.#offset = options.closedAt();
    this.#listen(options.handle);
  }

  /** Whether the drawer is open or opens. */
  get isOpen(): boolean {
    return this.#isOpen;
  }

  /** Settles when the drawer has come to rest. */
  open(): Promise<void> {
    if (!this.#isOpen) this.#place(this.#options.closedAt());
    return this.#slide(true);
  }

  close(): Promise<void> {
    return this.#slide(false);
  }

  /** Lets a finger drag. */
  enable(): void {
    this.#enabled = true;
  }

  disable(): void {
    this.#enabled = false;
    this.#drag = undefined;
  }

  setHandle(handle: HTMLElement): void {
    if (handle === this.#options.handle) return;
    this.#unlisten(this.#options.handle);
    this.#options.handle = handle;
    this.#listen(handle);
  }

  dispose(): void {
    this.disable();
    this.#unlisten(this.#options.handle);
    this.removeAllListeners();
  }

  #slide(open: boolean): Promise<void> {
    const { element, openAt, closedAt } = this.#options;
    this.#isOpen = open;
    const move = new Promise<void>((resolve) => {
      element.getBoundingClientRect();
      element.style.transition = prefersReducedMotion() ? "none" : MOTION;
      this.#place(open ? openAt() : closedAt());
      afterTransition(element, resolve);
    }).then(() => {
      if (this.#move !== move) return;
      this.#move = undefined;
      element.style.transition = "";
      this.emit("settled", open);
    });
    this.#move = move;
    return move;
  }

  /** An element at its own place carries no transform, which would hold its fixed children. */
  #place(offset: number): void {
    this.#offset = offset;
    this.#options.element.style.transform = offset === 0 ? "" : `translateX(${offset}px)`;
  }

  #listen(handle: HTMLElement): void {
    handle.addEventListener("touchstart", this.#onTouchStart, { passive: true });
    handle.addEventListener("touchmove", this.#onTouchMove, { passive: false });
    handle.addEventListener("touchend", this.#onTouchEnd);
    handle.addEventListener("touchcancel", this.#onTouchEnd);
  }

  #unlisten(handle: HTMLElement): void {
    handle.removeEventListener("touchstart", this.#onTouchStart);
    handle.removeEventListener("touchmove", this.#onTouchMove);
    handle.removeEventListener("touchend", this.#onTouchEnd);
    handle.removeEventListener("touchcancel", this.#onTouchEnd);
  }

  #onTouchStart = (event: TouchEvent): void => {
    const [touch] = event.touches;
    this.#drag = undefined;
    if (!touch || event.touches.length > 1 || !this.#enabled || this.#move) return;
    if (scrollsSideways(event.target as Element, this.#options.handle)) return;
    const { clientX: x, clientY: y } = touch;
    this.#drag = { x, y, speed: 0, lastX: x, lastTime: event.timeStamp };
  };

  #onTouchMove = (event: TouchEvent): void => {
    const [touch] = event.touches;
    const drag = this.#drag;
    if (!touch || !drag) return;
    const distance = touch.clientX - drag.x;
    if (drag.from === undefined && !this.#takesHold(drag, distance, touch.clientY - drag.y)) return;

    event.preventDefault();
    const elapsed = event.timeStamp - drag.lastTime;
    if (elapsed > 0) drag.speed = (touch.clientX - drag.lastX) / elapsed;
    drag.lastX = touch.clientX;
    drag.lastTime = event.timeStamp;
    const ends = [this.#options.openAt(), this.#options.closedAt()];
    this.#place(Math.min(Math.max((drag.from ?? 0) + distance, Math.min(...ends)), Math.max(...ends)));
  };

  /** Only a sideways swipe towards the drawer's other end moves it; anything else is left to the page. */
  #takesHold(drag: Drag, distance: number, vertical: number): boolean {
    if (Math.max(Math.abs(distance), Math.abs(vertical)) < DIRECTION_THRESHOLD) return false;
    const { openAt, closedAt } = this.#options;
    const way = this.#isOpen ? closedAt() - openAt() : openAt() - closedAt();
    if (Math.abs(vertical) >= Math.abs(distance) || Math.sign(distance) !== Math.sign(way)) {
      this.#drag = undefined;
      return false;
    }
    drag.from = this.#offset;
    this.emit("dragstart");
    return true;
  }

  #onTouchEnd = (event: TouchEvent): void => {
    const drag = this.#drag;
    this.#drag = undefined;
    if (drag?.from === undefined) return;
    const open = this.#staysOpen(event.timeStamp - drag.lastTime < 100 ? drag.speed : 0);
    if (open || !this.#isOpen || !this.#options.onSwipeAway) {
      void this.#slide(open);
      return;
    }
    this.#options.onSwipeAway();
    if (this.#isOpen) void this.#slide(true);
  };

  /** A flick decides by its direction, a slow release by the nearer end. */
  #staysOpen(speed: number): boolean {
    const [open, closed] = [this.#options.openAt(), this.#options.closedAt()];
    if (Math.abs(speed) > FLICK_SPEED) return Math.sign(speed) === Math.sign(open - closed);
    return Math.abs(this.#offset - open) < Math.abs(this.#offset - closed);
  }
}

function scrollsSideways(target: Element, within: Element): boolean {
  for (let element: Element | null = target; element; element = element.parentElement) {
    if (element.matches(SWIPEABLE)) return true;
    if (
      element.scrollWidth > element.clientWidth &&
      /auto|scroll/.test(getComputedStyle(element).overflowX)
    ) {
      return true;
    }
    if (element === within) return false;
  }
  return false;
}
