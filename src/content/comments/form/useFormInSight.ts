/**
 * Whoever writes on a phone sees the button that sends, too: the keyboard takes half of the screen, and each new line
 * moves the button down. In a long text, what is being written comes first.
 */
import { type RefObject, useEffect } from "react";
import { App } from "../../../core/config/App";

/** In px, with some air. */
const headerHeight = 80;

export function useFormInSight(form: RefObject<HTMLFormElement | null>, isActive: boolean): void {
  useEffect(() => {
    const element = form.current;
    if (!element || !isActive || !App.isMobile) return undefined;
    const show = () => {
      const fits = element.offsetHeight < window.innerHeight - headerHeight;
      if (fits && element.contains(document.activeElement)) element.scrollIntoView({ block: "nearest" });
    };
    const sizes = new ResizeObserver(show);
    sizes.observe(element);
    window.addEventListener("resize", show);
    return () => {
      sizes.disconnect();
      window.removeEventListener("resize", show);
    };
  }, [form, isActive]);
}
