/** Brings a part of the page into view, and the keyboard with it. */
import { AccessibilityHelper } from "../../ui-kit/focus/AccessibilityHelper";

export function showInPage(element: HTMLElement | null, block: ScrollLogicalPosition = "start"): void {
  element?.scrollIntoView({ block });
  if (AccessibilityHelper.accessibilityModeEnabled) element?.focus({ preventScroll: true });
}
