/** Pages are rendered before they are shown, and come in with a motion. */
const motion = 300;

/** Acts on an element at once, or as soon as its page stands. Answers the function that calls it off. */
export function whenShown(element: Element, act: () => void): () => void {
  if (element.isConnected) {
    act();
    return () => undefined;
  }
  const timer = setTimeout(act, motion);
  return () => clearTimeout(timer);
}
