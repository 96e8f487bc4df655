/** An entry that opens something beside it while the pointer is over it or on its way from one to the other. */
import { AimManager, type Source, type Target } from "./AimManager";

interface SourceEffects {
  /** Opens what the source opens. */
  onSourceEnter: () => void;
  /** Closes it. */
  onSourceLeave: () => void;
  /** The flyout that the entry stands in. */
  enclosingTarget?: Target;
}

export class AimSource implements Source {
  #element?: HTMLElement;
  #isOver = false;
  readonly #targets = new Set<Target>();

  constructor(private readonly effects: SourceEffects) {}

  get isMounted(): boolean {
    return Boolean(this.#element);
  }

  /** A React reference for the element of the source. */
  readonly ref = (element: HTMLElement | null): (() => void) | undefined => {
    if (!element) return undefined;
    this.#element = element;
    this.effects.enclosingTarget?.addChildrenSource(this);
    element.addEventListener("mousemove", this.#onPointerEvent);
    return () => this.#unmount(element);
  };

  #unmount(element: HTMLElement): void {
    this.effects.enclosingTarget?.removeChildrenSource(this);
    this.#stopListening(element);
    this.#element = undefined;
    this.#isOver = false;
  }

  isOver(): boolean {
    return this.#isOver;
  }

  hasChildrenOver(): boolean {
    return [...this.#targets].some((target) => target.isOver() || target.hasChildrenOver());
  }

  hasChildrenAimed(): boolean {
    return [...this.#targets].some((target) => target.isAimed() || target.hasChildrenAimed());
  }

  addChildrenTarget(target: Target): void {
    this.#targets.add(target);
  }

  removeChildrenTarget(target: Target): void {
    this.#targets.delete(target);
  }

  readonly #onPointerEvent = (event: MouseEvent): void => {
    // One turn later the manager has seen the same move.
    setTimeout(() => {
      if (!this.#element) return;
      const hasLeftWindow = event.type === "mouseout" && !event.relatedTarget;
      const isOver = !hasLeftWindow && AimManager.mouseOver(event, this, this.#element);
      if (isOver) this.handleMouseEnter();
      else this.handleMouseLeave();
    });
  };

  handleMouseEnter(): void {
    if (this.#isOver || !this.#element) return;
    AimManager.requestMouseEnter(this, this.#element).then(() => this.forceMouseEnter(), ignoreRefusal);
  }

  handleMouseLeave(): void {
    if (!this.#isOver || !this.#element) return;
    AimManager.requestMouseLeave(this, this.#element).then(() => this.forceMouseLeave(), ignoreRefusal);
  }

  forceMouseEnter(): void {
    if (this.#isOver || !this.#element) return;
    this.#isOver = true;
    this.effects.onSourceEnter();
    this.trackMouseLeave();
  }

  forceMouseLeave(): void {
    if (!this.#isOver) return;
    this.#isOver = false;
    this.effects.onSourceLeave();
    this.untrackMouseLeave();
  }

  /** The pointer may leave to anywhere. */
  trackMouseLeave(): void {
    this.#element?.removeEventListener("mousemove", this.#onPointerEvent);
    document.addEventListener("mousemove", this.#onPointerEvent);
    document.addEventListener("mouseout", this.#onPointerEvent);
  }

  untrackMouseLeave(): void {
    this.#stopListening();
    this.#element?.addEventListener("mousemove", this.#onPointerEvent);
  }

  #stopListening(element = this.#element): void {
    element?.removeEventListener("mousemove", this.#onPointerEvent);
    document.removeEventListener("mousemove", this.#onPointerEvent);
    document.removeEventListener("mouseout", this.#onPointerEvent);
  }
}

function ignoreRefusal(): void {}
