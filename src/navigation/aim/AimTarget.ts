/** A flyout that the pointer may head for, coming from the entry that has opened it. */
import { AimManager, type Source, type Target } from "./AimManager";
import type { AimSource } from "./AimSource";

/** A hand on its way pauses and trembles: the aim outlasts a short rest, and a shorter move elsewhere. */
const REST_MS = 250;
const DETOUR_MS = 80;

export class AimTarget implements Target {
  #element?: HTMLElement;
  #distance?: number;
  #end?: ReturnType<typeof setTimeout>;
  #isStopping = false;
  readonly #sources = new Set<Source>();

  constructor(private readonly opener: AimSource) {}

  /** A React reference for the element of the target. */
  readonly ref = (element: HTMLElement | null): (() => void) | undefined => {
    if (!element) return undefined;
    this.#element = element;
    AimManager.addTarget(this, element);
    this.opener.addChildrenTarget(this);
    return () => {
      AimManager.removeTarget(this);
      this.opener.removeChildrenTarget(this);
      clearTimeout(this.#end);
      this.#distance = undefined;
      this.#element = undefined;
    };
  };

  get aiming(): boolean {
    return this.#distance !== undefined;
  }

  onAimMove(distance: number): void {
    // A pointer that stays where it is does not prolong the aim.
    if (distance === this.#distance) return;
    this.#distance = distance;
    this.#isStopping = false;
    this.#endAfter(REST_MS);
  }

  onAimStop(): void {
    if (!this.aiming || this.#isStopping) return;
    this.#isStopping = true;
    this.#endAfter(DETOUR_MS);
  }

  #endAfter(milliseconds: number): void {
    clearTimeout(this.#end);
    this.#end = setTimeout(() => {
      this.#distance = undefined;
      this.#isStopping = false;
      AimManager.aimStopped();
    }, milliseconds);
  }

  isOver(): boolean {
    return Boolean(this.#element && AimManager.isPointerOver(this.#element));
  }

  isAimed(): boolean {
    return this.aiming;
  }

  hasChildrenOver(): boolean {
    return [...this.#sources].some((source) => source.isOver() || source.hasChildrenOver());
  }

  hasChildrenAimed(): boolean {
    return [...this.#sources].some((source) => source.hasChildrenAimed());
  }

  hasChildrenSource(source: Source): boolean {
    return this.#sources.has(source);
  }

  addChildrenSource(source: Source): void {
    this.#sources.add(source);
  }

  removeChildrenSource(source: Source): void {
    this.#sources.delete(source);
  }
}
