/** Tells hand-built lists that their end is near, so that they load the next page. */
import { razo } from "../../core/razo";

/** Early enough for the next page to be there when the reader is. */
const margin = 300;

type Handler = () => unknown;

export class ScrollEndWatcher {
  #element: HTMLElement;
  #handlers = new Set<Handler>();
  /** Height of the content that was scrolled through last: reported once. */
  #reportedHeight = 0;

  /** The document's root element stands for the window. */
  constructor(element: HTMLElement = document.documentElement) {
    this.#element = element;
  }

  on(_event: "scrollend", handler: Handler): void {
    this.#handlers.add(handler);
    this.#source.addEventListener("scroll", this.#check, { passive: true });
  }

  off(_event: "scrollend", handler: Handler): void {
    this.#handlers.delete(handler);
    if (this.#handlers.size === 0) this.#source.removeEventListener("scroll", this.#check);
  }

  get #source(): EventTarget {
    return this.#element === document.documentElement ? window : this.#element;
  }

  #check = (): void => {
    const { scrollTop, clientHeight, scrollHeight } = this.#element;
    if (scrollTop + clientHeight < scrollHeight - margin) this.#reportedHeight = 0;
    else if (this.#reportedHeight !== scrollHeight) {
      this.#reportedHeight = scrollHeight;
      this.#handlers.forEach((handler) => void handler());
    }
  };
}

razo.setModule("yq.util.Mouse", ScrollEndWatcher);
