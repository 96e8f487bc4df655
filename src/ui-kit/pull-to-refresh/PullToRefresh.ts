/** Refreshes a page's content when a finger pulls it down beyond its top. */
import { App } from "../../core/config/App";
import { isThenable } from "../../core/deferred";
import { razo } from "../../core/razo";
import { createElement } from "../dom/createElement";
import { IconName } from "../icons/IconName";
import "../icons/injectIconFont";
import "./pull-to-refresh.css";

export interface PullToRefreshOptions {
  /**
   * Loads the content again; `isPulled` tells a pull from a call of `load`. The indicator stays until the answered
   * promise settles or, without one, until `afterLoad`.
   */
  callback?: (isPulled: boolean) => unknown;
}

export class PullToRefresh {
  /** The indicator. Pages that fill their content anew put it first again. */
  el: HTMLElement;
  #content: HTMLElement;
  #callback: PullToRefreshOptions["callback"];
  #pull?: { x: number; y: number; distance: number };
  #isLoading = false;

  constructor(content: HTMLElement, { callback }: PullToRefreshOptions = {}) {
    this.#content = content;
    this.#callback = callback;
    this.el = createIndicator();
    content.prepend(this.el);
    content.addEventListener("touchstart", this.#start, { passive: true });
    content.addEventListener("touchmove", this.#move, { passive: false });
    content.addEventListener("touchend", this.#end);
    content.addEventListener("touchcancel", this.#end);
  }

  /** How far the finger has to go, in px. */
  get #neededDistance(): number {
    return App.isIOS ? 80 : 90;
  }

  /** Refreshes with the indicator shown. */
  load(): void {
    this.#refresh(false);
  }

  #refresh(isPulled: boolean): void {
    if (this.#isLoading) return;
    this.#isLoading = true;
    this.el.classList.add("loading");
    // Whoever reads further down, and has not asked for anything, keeps the place.
    this.el.classList.toggle("over-content", !isPulled && this.#content.scrollTop > 0);
    this.#show(this.#neededDistance);
    const result = this.#callback?.(isPulled);
    if (isThenable(result)) void Promise.resolve(result).finally(() => this.afterLoad());
  }

  afterLoad(): void {
    this.#isLoading = false;
    this.el.classList.remove("loading");
    this.#show(0);
  }

  /** Height of what covers the top of the content, in px. */
  updateScrollOffset(offset: number): void {
    this.el.style.top = `${offset}px`;
  }

  dispose(): void {
    this.el.remove();
    this.#content.removeEventListener("touchstart", this.#start);
    this.#content.removeEventListener("touchmove", this.#move);
    this.#content.removeEventListener("touchend", this.#end);
    this.#content.removeEventListener("touchcancel", this.#end);
  }

  #show(distance: number): void {
    this.el.style.setProperty("--pull", `${distance}px`);
    this.el.style.setProperty("--turn", `${distance / this.#neededDistance}turn`);
  }

  #start = ({ touches, target }: TouchEvent): void => {
    const [touch] = touches;
    if (!touch || touches.length > 1 || this.#isLoading || !isAtTop(target)) return;
    this.#pull = { x: touch.clientX, y: touch.clientY, distance: 0 };
  };

  #move = (event: TouchEvent): void => {
    const [touch] = event.touches;
    if (!touch || !this.#pull) return;
    const down = touch.clientY - this.#pull.y;
    // A swipe to the side, or a scroll that began upwards, stays what it is.
    if (this.#pull.distance === 0 && down <= Math.abs(touch.clientX - this.#pull.x)) {
      this.#pull = undefined;
      return;
    }
    if (event.cancelable) event.preventDefault();
    this.#pull.distance = Math.max(down, 1);
    this.el.classList.add("pulling");
    this.#show(Math.min(down, this.#neededDistance * 1.25));
  };

  #end = (): void => {
    const distance = this.#pull?.distance ?? 0;
    this.#pull = undefined;
    this.el.classList.remove("pulling");
    if (distance >= this.#neededDistance) this.#refresh(true);
    else if (!this.#isLoading) this.#show(0);
  };
}

function createIndicator(): HTMLElement {
  const indicator = createElement("div", "pull-to-refresh");
  indicator.setAttribute("aria-hidden", "true");
  indicator.append(createElement("span", "yq-icon", IconName.reload));
  return indicator;
}

function isAtTop(target: EventTarget | null): boolean {
  for (let element = target as Element | null; element; element = element.parentElement) {
    if (element.scrollTop > 0) return false;
  }
  return true;
}

razo.setModule("yq.ui.widget.PullToRefresh", PullToRefresh);
