/** Calls back whenever the reader scrolls while the end is near. */
import { useEffect, useEffectEvent } from "react";

export function useLoadOnScroll(scrollEl: HTMLElement | null | undefined, onEndNear: () => unknown): void {
  const check = useEffectEvent(() => {
    if (scrollEl ? isNearEndOf(scrollEl) : isNearEndOfPage()) onEndNear();
  });
  useEffect(() => {
    const source = scrollEl ?? window;
    const onScroll = () => check();
    source.addEventListener("scroll", onScroll, { passive: true });
    return () => source.removeEventListener("scroll", onScroll);
  }, [scrollEl]);
}

const isNearEndOf = ({ scrollHeight, scrollTop, offsetHeight }: HTMLElement) =>
  scrollHeight - scrollTop - offsetHeight <= scrollHeight / 3;

const isNearEndOfPage = () =>
  document.body.scrollHeight - window.scrollY - window.innerHeight <= window.innerHeight / 3;
