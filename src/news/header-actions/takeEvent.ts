/** What the header's buttons do with the event that pressed them. */
import type { SyntheticEvent } from "react";
import { App } from "../../core/config/App";
import { AccessibilityHelper } from "../../ui-kit/focus/AccessibilityHelper";

/** Keeps the event from doing more. Answers false for one that activates nothing, such as the Tab key. */
export function takeEvent(event?: Event | SyntheticEvent): boolean {
  if (!event) return true;
  if (!AccessibilityHelper.isTriggerEvent(event)) return false;
  event.preventDefault();
  if (App.isMobile && App.isIOS) event.stopPropagation();
  return true;
}
