/**
 * Lets the pointer travel diagonally to an open flyout: while it heads there, the entries on its way neither open
 * nor close anything. What they asked for meanwhile is made up for when the pointer changes its mind.
 */
import { wait } from "../../core/common/debounce";
import { aimDistance, areaOf, type PagePosition } from "./aimDistance";

/** An entry that opens something when the pointer is over it. */
export interface Source {
  readonly isMounted: boolean;
  isOver(): boolean;
  hasChildrenOver(): boolean;
  hasChildrenAimed(): boolean;
  forceMouseEnter(): void;
  forceMouseLeave(): void;
}

/** What a source has opened; it may hold sources of its own. */
export interface Target {
  readonly aiming: boolean;
  /** The pointer heads for the target and is so many pixels away. */
  onAimMove(distance: number): void;
  onAimStop(): void;
  isOver(): boolean;
  isAimed(): boolean;
  hasChildrenOver(): boolean;
  hasChildrenAimed(): boolean;
  hasChildrenSource(source: Source): boolean;
  addChildrenSource(source: Source): void;
  removeChildrenSource(source: Source): void;
}

type Request = [source: Source, element: Element];

class AimTracker {
  #position?: PagePosition;
  #previous?: PagePosition;
  #targets: [Target, Element][] = [];
  #refusedEnter?: Request;
  #refusedLeave?: Request;

  constructor() {
    document.addEventListener("mousemove", ({ pageX, pageY }) => {
      this.#position = { pageX, pageY };
      this.#checkAim(this.#position);
      this.#previous = this.#position;
    });
  }

  addTarget(target: Target, element: Element): void {
    this.#targets.push([target, element]);
  }

  removeTarget(target: Target): void {
    this.#targets = this.#targets.filter(([registered]) => registered !== target);
  }

  get aimedTargets(): Target[] {
    return this.#targets.map(([target]) => target).filter(({ aiming }) => aiming);
  }

  hasAimedTarget(): boolean {
    return this.aimedTargets.length > 0;
  }

  sourceIsChildrenOfAimedTarget(source: Source): boolean {
    return this.aimedTargets.some((target) => target.hasChildrenSource(source));
  }

  /** Rejects, without a reason, while the pointer is on its way to something else. */
  async requestMouseEnter(...request: Request): Promise<void> {
    const isRefused = this.hasAimedTarget() && !this.sourceIsChildrenOfAimedTarget(request[0]);
    this.#refusedEnter = isRefused ? request : undefined;
    if (isRefused) throw undefined;
  }

  /** Rejects, without a reason, while the pointer is in what the source has opened, or on its way there. */
  async requestMouseLeave(...request: Request): Promise<void> {
    // What the same move means to the other sources and targets is known one turn later.
    await wait(0);
    const isRefused = request[0].hasChildrenOver() || request[0].hasChildrenAimed();
    this.#refusedLeave = isRefused ? request : undefined;
    if (isRefused) throw undefined;
  }

  mouseOver(position: PagePosition | undefined, source: Source, element: Element): boolean {
    return source.isMounted && isWithin(position, element);
  }

  isPointerOver(element: Element): boolean {
    return isWithin(this.#position, element);
  }

  #checkAim(position: PagePosition): void {
    for (const [target, element] of this.#targets) {
      const distance = aimDistance(position, this.#previous, areaOf(element), target.aiming);
      if (distance === false) target.onAimStop();
      else target.onAimMove(distance);
    }
  }

  /** To be called by a target that is no longer aimed at. */
  aimStopped(): void {
    const [entering, leaving] = [this.#refusedEnter, this.#refusedLeave];
    if (entering && this.mouseOver(this.#position, ...entering)) {
      this.requestMouseEnter(...entering).then(() => entering[0].forceMouseEnter(), staysRefused);
    }
    if (leaving && !this.mouseOver(this.#position, ...leaving)) {
      this.requestMouseLeave(...leaving).then(() => leaving[0].forceMouseLeave(), staysRefused);
    }
  }
}

function staysRefused(): void {}

function isWithin(position: PagePosition | undefined, element: Element): boolean {
  if (!position) return false;
  const { left, right, top, bottom } = areaOf(element);
  const { pageX, pageY } = position;
  return left <= pageX && pageX <= right && top <= pageY && pageY <= bottom;
}

export const AimManager = new AimTracker();
