/** Longer than people take for a double tap. */
const DURATION = 500;

/** The second tap of two quick ones was meant for what stood there before the element appeared. */
export function ignoreStrayTaps(element: Element | null | undefined): void {
  element?.animate?.({ pointerEvents: ["none", "none"] }, DURATION);
}
