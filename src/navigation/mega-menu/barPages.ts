/** Divides the entries of the bar into pages that fit its width. */

export interface BarPage {
  /** Places of its first entry and of the one after its last. */
  start: number;
  end: number;
  /** How far its first entry is from the first of all, in px. */
  x: number;
}

/** Room for the arrows. */
const PAGER_WIDTH = 40;

export function divideIntoPages(entryWidths: number[], barWidth: number): BarPage[] {
  const pages: BarPage[] = [];
  let page: BarPage = { start: 0, end: 0, x: 0 };
  let width = 0;
  for (const entryWidth of entryWidths) {
    const isFull = width + entryWidth > barWidth - PAGER_WIDTH;
    if (isFull && page.end > page.start) {
      pages.push(page);
      page = { start: page.end, end: page.end, x: page.x + width };
      width = 0;
    }
    page.end += 1;
    width += entryWidth;
  }
  return [...pages, page];
}
