/** Where styles cannot follow scrolling, as in Firefox, this tells them how much of a table is out of sight. */
export function showTableEnds(root: Element, signal?: AbortSignal): void {
  if ("animationTimeline" in document.documentElement.style) return;
  for (const table of root.querySelectorAll<HTMLElement>(".table-wrap")) {
    const update = () => {
      const before = Math.abs(table.scrollLeft);
      table.style.setProperty("--more-left", `${before}px`);
      table.style.setProperty("--more-right", `${table.scrollWidth - table.clientWidth - before}px`);
    };
    const observer = new ResizeObserver(update);
    observer.observe(table);
    table.addEventListener("scroll", update, { passive: true, signal });
    signal?.addEventListener("abort", () => observer.disconnect());
  }
}
