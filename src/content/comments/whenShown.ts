import { navigationMgr } from "../../core/page/navigationMgr";

/**
 * Acts on an element as soon as its page stands: pages are rendered before they are shown, and come in with a motion.
 * Answers the function that calls it off, or ends what the action has begun.
 */
export function whenShown(element: Element, act: () => (() => void) | void): () => void {
  let frame = 0;
  let end: (() => void) | void;
  const look = () => {
    if (element.isConnected && !navigationMgr()?.isTransitioning) end = act();
    else frame = requestAnimationFrame(look);
  };
  look();
  return () => {
    cancelAnimationFrame(frame);
    end?.();
  };
}
