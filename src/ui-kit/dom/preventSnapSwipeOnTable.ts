/** Lets people swipe through a wide table without moving the page below it. */
export function preventSnapSwipeOnTable(root: Element): void {
  for (const table of root.querySelectorAll<HTMLElement>(".table-wrap")) {
    const keep = (event: Event) => {
      if (table.scrollWidth > table.clientWidth) event.stopPropagation();
    };
    for (const name of ["touchstart", "touchmove", "touchend"]) {
      table.addEventListener(name, keep, { passive: true });
    }
  }
}
