/** Shows something below the control that opens it, until the user turns to another part of the page. */
import { type RefObject, useEffect, useEffectEvent, useRef, useState } from "react";

export interface AnchoredVisibility<Anchor extends HTMLElement> {
  /** For the control that shows and hides. */
  anchor: RefObject<Anchor | null>;
  isComponentVisible: boolean;
  setIsComponentVisible: (isVisible: boolean) => void;
}

/**
 * `shouldClose` judges every click and every move of the focus while the component is shown. What happens on the
 * anchor is left to the anchor.
 */
export function useAnchoredVisibility<Anchor extends HTMLElement = HTMLElement>({
  shouldClose,
}: {
  shouldClose: (event: Event) => boolean;
}): AnchoredVisibility<Anchor> {
  const anchor = useRef<Anchor>(null);
  const [isComponentVisible, setIsComponentVisible] = useState(false);

  const review = useEffectEvent((event: Event) => {
    if (!anchor.current?.contains(event.target as Node) && shouldClose(event)) setIsComponentVisible(false);
  });
  useEffect(() => {
    if (!isComponentVisible) return undefined;
    const listener = (event: Event) => review(event);
    // On the way down: handlers on the page may stop the event.
    const events = ["click", "focusin"];
    for (const name of events) document.addEventListener(name, listener, true);
    return () => {
      for (const name of events) document.removeEventListener(name, listener, true);
    };
  }, [isComponentVisible]);

  return { anchor, isComponentVisible, setIsComponentVisible };
}
