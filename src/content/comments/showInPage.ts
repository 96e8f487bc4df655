/** Brings a part of the page into view, and the keyboard with it. */
import { browserHistory } from "../../navigation/history/browserHistory";
import { hasPlace } from "../../navigation/history/scrollMemory";
import { AccessibilityHelper } from "../../ui-kit/focus/AccessibilityHelper";

export function showInPage(element: HTMLElement | null, block: ScrollLogicalPosition = "start"): void {
  element?.scrollIntoView({ block });
  if (AccessibilityHelper.accessibilityModeEnabled) element?.focus({ preventScroll: true });
}

/**
 * Shows what the page was opened for, unless the reader comes back to the page and goes on further down. `timesCalled`: how
 * often a link to the open page was followed since.
 */
export function showTarget(
  element: HTMLElement,
  timesCalled = 0,
  block?: ScrollLogicalPosition,
): (() => void) | undefined {
  const comesBack = timesCalled === 0 && hasPlace(browserHistory.getState().key);
  return comesBack ? undefined : keepInPage(element, block);
}

/** Long enough for what a page still waits for when it opens. */
const fillingTime = 10_000;
const readerActs = ["wheel", "touchstart", "pointerdown", "keydown"];

/**
 * The same, while the page is still being filled: pictures, comments and replies that come later would push the element
 * away. Ends when the reader does something, or by the function that it answers.
 */
function keepInPage(element: HTMLElement, block?: ScrollLogicalPosition): () => void {
  showInPage(element, block);
  const sizes = new ResizeObserver(() => element.scrollIntoView({ block }));
  for (const part of element.closest(".page-content")?.children ?? []) sizes.observe(part);
  const end = () => {
    sizes.disconnect();
    clearTimeout(timer);
    for (const act of readerActs) window.removeEventListener(act, end, true);
  };
  const timer = setTimeout(end, fillingTime);
  for (const act of readerActs) window.addEventListener(act, end, { capture: true, passive: true });
  return end;
}
