import { navigationMgr } from "../../core/page/navigationMgr";

/**
 * Acts on an element as soon as its page stands: pages are rendered before they are shown, and come in with a motion.
 * Answers the function that calls it off.
 */
export function whenShown(element: Element, act: () => void): () => void {
  let frame = 0;
  const look = () => {
    if (element.isConnected && !navigationMgr()?.isTransitioning) act();
    else frame = requestAnimationFrame(look);
  };
  look();
  return () => cancelAnimationFrame(frame);
}
