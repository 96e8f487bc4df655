/** For parts that cost something: they begin when the reader has less than a screen to go to them. */
import { type ReactNode, useEffect, useRef, useState } from "react";

export interface WhenNearProps {
  /** Keeps the place. */
  waiting: ReactNode;
  children: ReactNode;
}

export function WhenNear({ waiting, children }: WhenNearProps): ReactNode {
  const place = useRef<HTMLDivElement>(null);
  const [isNear, setNear] = useState(!("IntersectionObserver" in window));
  useEffect(() => {
    if (!place.current) return undefined;
    // The page itself may scroll, or an element around this one.
    const margins = { rootMargin: "100% 0px", scrollMargin: "100% 0px" };
    const observer = new IntersectionObserver((entries) => {
      if (entries.some(({ isIntersecting }) => isIntersecting)) setNear(true);
    }, margins);
    observer.observe(place.current);
    return () => observer.disconnect();
  }, []);
  return isNear ? children : <div ref={place}>{waiting}</div>;
}
