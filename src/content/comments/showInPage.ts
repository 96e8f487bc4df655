/** Brings a part of the page into view, and the keyboard with it. */
import { AccessibilityHelper } from "../../ui-kit/focus/AccessibilityHelper";

export function showInPage(element: HTMLElement | null, block: ScrollLogicalPosition = "start"): void {
  element?.scrollIntoView({ block });
  if (AccessibilityHelper.accessibilityModeEnabled) element?.focus({ preventScroll: true });
}

/** Long enough for what a page still waits for when it opens. */
const fillingTime = 10_000;
const readerActs = ["wheel", "touchstart", "pointerdown", "keydown"];

/**
 * The same, while the page is still being filled: pictures, comments and replies that come later would push the element
 * away. Ends when the reader does something, or by the function that it answers.
 */
export function keepInPage(element: HTMLElement, block?: ScrollLogicalPosition): () => void {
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
