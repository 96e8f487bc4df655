/**
 * What a control of the header bar opens below itself. It closes on a press elsewhere, on Escape, on a step back in the
 * browser, and when the keyboard leads out of it.
 */
import { type FocusEvent, type KeyboardEvent, type RefObject, useEffect } from "react";
import { useComponentVisible } from "./useComponentVisible";

export interface Dropdown {
  isOpen: boolean;
  setIsOpen: (isOpen: boolean) => void;
  /** For the element that holds the control, as its first focusable element, and the dropdown. */
  container: {
    ref: RefObject<HTMLDivElement | null>;
    onKeyDown: (event: KeyboardEvent) => void;
    onBlur: (event: FocusEvent) => void;
  };
}

export function useDropdown(): Dropdown {
  const { ref, isComponentVisible, setIsComponentVisible } = useComponentVisible<HTMLDivElement>({
    eventName: "mousedown",
  });
  useEffect(() => {
    if (!isComponentVisible) return undefined;
    const close = () => setIsComponentVisible(false);
    window.addEventListener("popstate", close);
    return () => window.removeEventListener("popstate", close);
  }, [isComponentVisible, setIsComponentVisible]);
  const onKeyDown = (event: KeyboardEvent) => {
    if (event.key !== "Escape" || !isComponentVisible) return;
    event.stopPropagation();
    setIsComponentVisible(false);
    ref.current?.querySelector<HTMLElement>("[tabindex='0']")?.focus();
  };
  const onBlur = ({ relatedTarget }: FocusEvent) => {
    if (relatedTarget && !ref.current?.contains(relatedTarget)) setIsComponentVisible(false);
  };
  return {
    isOpen: isComponentVisible,
    setIsOpen: setIsComponentVisible,
    container: { ref, onKeyDown, onBlur },
  };
}
