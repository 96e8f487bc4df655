/** Calls back whenever the reader scrolls while the end is near. */
import { useEffect, useEffectEvent } from "react";
import { onceLaidOut } from "../../../ui-kit/dom/onceLaidOut";

/**
 * Without an element the window is watched and the page measured. The caller must bear repeated
 * calls, since each check near the end calls back again.
 */
export function useLoadOnScroll(scrollEl: HTMLElement | null | undefined, onEndNear: () => unknown): void {
  // As an effect event it sees the latest callback without making the effect subscribe anew.
  const check = useEffectEvent(() => {
    if (scrollEl ? isNearEndOf(scrollEl) : isNearEndOfPage()) onEndNear();
  });
  useEffect(() => {
    const source = scrollEl ?? window;
    let isWaiting = false;
    const onScroll = () => {
      // Further scroll events are dropped until the pending check has run.
      if (isWaiting) return;
      isWaiting = true;
      onceLaidOut(scrollEl ?? document.body, () => {
        isWaiting = false;
        check();
      });
    };
    source.addEventListener("scroll", onScroll, { passive: true });
    return () => source.removeEventListener("scroll", onScroll);
  }, [scrollEl]);
}

/**
 * With 3000 pixels of content in a box of 800, this holds from a scroll position of 1200, where
 * 1000 are left.
 */
const isNearEndOf = ({ scrollHeight, scrollTop, offsetHeight }: HTMLElement) =>
  scrollHeight - scrollTop - offsetHeight <= scrollHeight / 3;

const isNearEndOfPage = () =>
  document.body.scrollHeight - window.scrollY - window.innerHeight <= window.innerHeight / 3;
