/** Calls back while the end of a list is near, for the element that stands there. */
import { type RefObject, useEffect, useEffectEvent, useRef } from "react";
import { App } from "../../core/config/App";

/** Early enough for the next rows to be there when the reader is. */
const margin = "600px 0px";

export function useLoadMoreAtBottom(
  canLoad: boolean,
  loadMore: () => void,
): RefObject<HTMLDivElement | null> {
  const end = useRef<HTMLDivElement>(null);
  const load = useEffectEvent(loadMore);
  useEffect(() => {
    const element = end.current;
    if (!canLoad || !element) return undefined;
    // Phones scroll the page's content, others the window.
    const root = App.isMobile ? element.closest(".scrolling") : null;
    const observer = new IntersectionObserver(
      (entries) => entries.some(({ isIntersecting }) => isIntersecting) && load(),
      { root, rootMargin: margin },
    );
    observer.observe(element);
    return () => observer.disconnect();
  }, [canLoad]);
  return end;
}
