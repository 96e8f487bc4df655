/** Whether a part of an element is open. Any press outside of the element closes it. */
import type { RefObject } from "react";
import { type AnchoredVisibilityOptions, useAnchoredVisibility } from "./useAnchoredVisibility";

export interface ComponentVisibility<Element> {
  ref: RefObject<Element | null>;
  isComponentVisible: boolean;
  setIsComponentVisible: (isVisible: boolean) => void;
}

export function useComponentVisible<Container extends Element = HTMLElement>({
  eventName,
}: Pick<AnchoredVisibilityOptions, "eventName">): ComponentVisibility<Container> {
  const { anchor, ...visibility } = useAnchoredVisibility<Container>({ shouldClose: () => true, eventName });
  return { ref: anchor, ...visibility };
}
