/** Whether a part of an element is open. Turning to anything outside of the element closes it. */
import { type RefObject, useEffect, useRef, useState } from "react";

export interface ComponentVisibility<Container extends Element> {
  /** For the element that holds both the control and what it opens. */
  ref: RefObject<Container | null>;
  isComponentVisible: boolean;
  setIsComponentVisible: (isVisible: boolean) => void;
}

export function useComponentVisible<Container extends Element = HTMLElement>({
  eventName,
}: {
  /** What counts as turning away, such as "mousedown". */
  eventName: keyof DocumentEventMap;
}): ComponentVisibility<Container> {
  const ref = useRef<Container>(null);
  const [isComponentVisible, setIsComponentVisible] = useState(false);
  useEffect(() => {
    if (!isComponentVisible) return undefined;
    const review = ({ target }: Event) => {
      if (!ref.current?.contains(target as Node)) setIsComponentVisible(false);
    };
    // On the way down: handlers on the page may stop the event.
    document.addEventListener(eventName, review, true);
    return () => document.removeEventListener(eventName, review, true);
  }, [isComponentVisible, eventName]);
  return { ref, isComponentVisible, setIsComponentVisible };
}
