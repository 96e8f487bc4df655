/**
 * Lets a part of the page answer presses on an element elsewhere in it. Links and buttons that lead here may name
 * the address that is shown already, so that nothing else would happen.
 */
import { type RefObject, useEffect, useEffectEvent } from "react";

export function usePressInPage(
  part: RefObject<Element | null>,
  selector: string,
  onPress: (event: MouseEvent) => void,
): void {
  const answer = useEffectEvent((event: MouseEvent) => {
    const pressed = event.target instanceof Element && event.target.closest(selector);
    if (pressed && part.current?.closest(".page")?.contains(pressed)) onPress(event);
  });
  useEffect(() => {
    const listener = (event: MouseEvent) => answer(event);
    // Before the element itself, which keeps the event from going further.
    document.addEventListener("click", listener, true);
    return () => document.removeEventListener("click", listener, true);
  }, []);
}
