/** Which page of the bar is shown. */
import { type RefObject, useEffect, useState } from "react";
import { debounce } from "../../core/common/debounce";
import { type BarPage, divideIntoPages } from "./barPages";

interface BarPages {
  pages: BarPage[];
  current: number;
  /** After the last page comes the first, and the other way round. */
  turnTo: (page: number) => void;
  /** Shows the page that the element's entry stands on. */
  turnToEntry: (element: Element) => void;
}

export function useBarPages(bar: RefObject<HTMLElement | null>, isLoaded: boolean): BarPages {
  const [pages, setPages] = useState<BarPage[]>([]);
  const [chosen, setChosen] = useState(0);
  useEffect(() => {
    const list = bar.current?.querySelector("ul");
    if (!list) return undefined;
    const measure = () => {
      const widths = Array.from(list.children, (entry) => entry.getBoundingClientRect().width);
      setPages(divideIntoPages(widths, bar.current?.clientWidth ?? 0));
    };
    // Its width changes with the menu, and when fonts arrive.
    const observer = new ResizeObserver(measure);
    observer.observe(list);
    const measureLater = debounce(measure, 200);
    window.addEventListener("resize", measureLater);
    return () => {
      observer.disconnect();
      window.removeEventListener("resize", measureLater);
    };
  }, [bar, isLoaded]);

  const current = Math.max(0, Math.min(chosen, pages.length - 1));
  const turnToEntry = (element: Element) => {
    const list = bar.current?.querySelector("ul");
    const place = Array.from(list?.children ?? []).findIndex((entry) => entry.contains(element));
    const page = pages.findIndex(({ start, end }) => start <= place && place < end);
    if (page >= 0) setChosen(page);
  };
  return {
    pages,
    current,
    turnTo: (page) => setChosen((page + pages.length) % pages.length),
    turnToEntry,
  };
}
