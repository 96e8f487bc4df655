/** Makes an element that is no button act as one. */
import type { HTMLAttributes, SyntheticEvent } from "react";
import { AccessibilityHelper } from "../focus/AccessibilityHelper";

export function getClickableProps(onAction: (event: SyntheticEvent) => unknown): HTMLAttributes<HTMLElement> {
  const clickable = { role: "button", tabIndex: 0, onClick: (event: SyntheticEvent) => void onAction(event) };
  // Elsewhere the document turns the keys into clicks, for everything that has the role.
  if (AccessibilityHelper.accessibilityModeEnabled) return clickable;
  return {
    ...clickable,
    onKeyDown: (event) => {
      if (!AccessibilityHelper.isKeyboardSubmitEvent(event)) return;
      event.preventDefault();
      onAction(event);
    },
  };
}
