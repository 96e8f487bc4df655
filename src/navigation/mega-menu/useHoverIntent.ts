/** Tells a pointer that stays on an element from one that only passes. */
import { useEffect, useRef, useState } from "react";

interface HoverHandlers {
  /** The pointer has been on the element for a moment. */
  mouseenter: () => void;
  mouseleave: () => void;
}

const INTENT_DELAY = 200;

/** Answers the element and the function that sets it, which serves as its reference. */
export function useHoverIntent(
  handlers: HoverHandlers,
): [element: HTMLElement | null, setElement: (element: HTMLElement | null) => void] {
  const [element, setElement] = useState<HTMLElement | null>(null);
  const latest = useRef(handlers);
  useEffect(() => {
    latest.current = handlers;
  });
  useEffect(() => {
    if (!element) return undefined;
    let timer: ReturnType<typeof setTimeout>;
    // A click tells by itself what is meant.
    const forget = () => clearTimeout(timer);
    const enter = () => {
      timer = setTimeout(() => latest.current.mouseenter(), INTENT_DELAY);
    };
    const leave = () => {
      forget();
      latest.current.mouseleave();
    };
    element.addEventListener("mouseenter", enter);
    element.addEventListener("mouseleave", leave);
    element.addEventListener("click", forget);
    return () => {
      forget();
      element.removeEventListener("mouseenter", enter);
      element.removeEventListener("mouseleave", leave);
      element.removeEventListener("click", forget);
    };
  }, [element]);
  return [element, setElement];
}
