/** The second half of a double click is meant for what lay under the pointer at the first. */
import { createElement } from "../dom/createElement";

/** How long people take for one, in milliseconds. */
const DOUBLE_CLICK = 500;

/** In px. A hand that goes elsewhere means something else. */
const REACH = 8;

/** Keeps it from what has just opened. */
export function ignoreSecondClick(element: HTMLElement): void {
  const opened = performance.now();
  const ignore = (event: MouseEvent) => {
    if (event.detail > 1 && event.timeStamp - opened < DOUBLE_CLICK) event.stopPropagation();
  };
  element.addEventListener("click", ignore, true);
}

/** Keeps it from what lies below something that the click has closed, be it a text in a frame of its own. */
export function catchSecondClick({ detail, timeStamp, clientX, clientY }: MouseEvent): void {
  const left = timeStamp + DOUBLE_CLICK - performance.now();
  // Without a pointer there is nothing to count.
  if (detail === 0 || left <= 0) return;
  const cover = createElement("div", "double-click-cover");
  Object.assign(cover.style, {
    left: `${clientX - REACH}px`,
    top: `${clientY - REACH}px`,
    width: `${2 * REACH}px`,
    height: `${2 * REACH}px`,
  });
  // The focus stays where the closed one has left it.
  cover.addEventListener("mousedown", (event) => event.preventDefault());
  document.body.append(cover);
  setTimeout(() => cover.remove(), left);
}
