/** Which rows of the inbox are in the document: those in view, some around them, and the one with the focus. */
import {
  defaultRangeExtractor,
  measureElement,
  useVirtualizer,
  type Virtualizer,
} from "@tanstack/react-virtual";
import type { InboxEntry } from "../../core/api/records";
import { notificationInbox } from "./NotificationInbox";

interface InboxRowsOptions {
  entries: readonly InboxEntry[];
  focusedIndex: number;
  getScrollElement: () => HTMLElement | null;
}

export function useInboxRows(options: InboxRowsOptions): Virtualizer<HTMLElement, HTMLElement> {
  const { entries, focusedIndex, getScrollElement } = options;
  const { rowHeightCache } = notificationInbox;
  // oxlint-disable-next-line react/incompatible-library -- nothing here is memoized
  return useVirtualizer<HTMLElement, HTMLElement>({
    count: entries.length,
    overscan: 5,
    getScrollElement,
    getItemKey: (index) => entries[index]?.id ?? index,
    estimateSize: (index) => rowHeightCache.getHeight(index),
    measureElement: (row, change, virtualizer) => {
      const index = virtualizer.indexFromElement(row);
      // Rows below another page have no height; the former one holds.
      rowHeightCache.setHeight(index, measureElement(row, change, virtualizer));
      return rowHeightCache.getHeight(index);
    },
    rangeExtractor: (range) => {
      const indexes = new Set(defaultRangeExtractor(range));
      if (focusedIndex < range.count) indexes.add(focusedIndex);
      return [...indexes].sort((first, second) => first - second);
    },
  });
}
