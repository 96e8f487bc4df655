/** Keyboard and screen-reader support: activation by key, focus moves and focus traps. */
import type { KeyboardEvent as ReactKeyboardEvent, SyntheticEvent } from "react";

type AnyEvent = Event | SyntheticEvent;
type AnyKeyboardEvent = KeyboardEvent | ReactKeyboardEvent;

/** Keeps the focus inside an element from `trapFocus` to `untrapFocus`. */
export interface FocusTrap {
  el: HTMLElement;
  lastFocused: Element | null;
  handler: (event: FocusEvent) => void;
}

export const AccessibilityHelper = {
  focusElementSelector: "",

  get accessibilityModeEnabled(): boolean {
    return true;
  },
  isKeyboardEvent(event: AnyEvent): event is AnyKeyboardEvent {
    return "key" in event && typeof event.key === "string";
  },
  isTriggerEvent(_event: AnyEvent | null | undefined): boolean {
    return true;
  },
  attemptFocus(_element: Element | null | undefined): boolean {
    return false;
  },
  trapFocus(element: HTMLElement): FocusTrap {
    return { el: element, lastFocused: document.activeElement, handler: () => {} };
  },
  untrapFocus(_trap: FocusTrap | null | undefined): void {},
};
