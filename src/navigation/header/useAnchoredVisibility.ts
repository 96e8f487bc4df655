/** Whether something that opens from an element is open. While it is, presses elsewhere in the document can close it. */
import { type RefObject, useEffect, useEffectEvent, useRef, useState } from "react";

export interface AnchoredVisibilityOptions {
  /** Asked about every press outside of the anchor. */
  shouldClose: (event: Event) => boolean;
  /** The event that counts as a press. */
  eventName?: "click" | "mousedown";
}

export interface AnchoredVisibility<Anchor extends Element> {
  /** For the element that opens and closes by itself: a press on it is left to its own handler. */
  anchor: RefObject<Anchor | null>;
  isComponentVisible: boolean;
  setIsComponentVisible: (isVisible: boolean) => void;
}

export function useAnchoredVisibility<Anchor extends Element = HTMLElement>({
  shouldClose,
  eventName = "click",
}: AnchoredVisibilityOptions): AnchoredVisibility<Anchor> {
  const anchor = useRef<Anchor>(null);
  const [isComponentVisible, setIsComponentVisible] = useState(false);
  const onPress = useEffectEvent((event: Event) => {
    const isOnAnchor = anchor.current?.contains(event.target as Node);
    if (!isOnAnchor && shouldClose(event)) setIsComponentVisible(false);
  });
  useEffect(() => {
    if (!isComponentVisible) return undefined;
    // Before anybody else has answered the press, and perhaps taken its target away.
    const listener = (event: Event) => onPress(event);
    document.addEventListener(eventName, listener, true);
    return () => document.removeEventListener(eventName, listener, true);
  }, [isComponentVisible, eventName]);
  return { anchor, isComponentVisible, setIsComponentVisible };
}
