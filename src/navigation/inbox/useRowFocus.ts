/** Moves the focus through the inbox by key. Tab reaches one row, the arrow keys lead to the others. */
import { type KeyboardEvent, useState } from "react";
import { flushSync } from "react-dom";
import type { Id, InboxEntry } from "../../core/api/records";
import { notificationInbox } from "./NotificationInbox";

const ROWS_PER_PAGE = 5;

export interface RowFocus {
  focusedIndex: number;
  setFocusedId: (id?: Id) => void;
  /** For the element around the rows, which carry their place as `data-index`. */
  onKeyDown: (event: KeyboardEvent<HTMLElement>) => void;
}

export function useRowFocus(entries: readonly InboxEntry[]): RowFocus {
  const [focusedId, setFocusedId] = useState<Id>();
  const focusedIndex = Math.max(0, notificationInbox.getEntryById(focusedId ?? "").index);

  const onKeyDown = (event: KeyboardEvent<HTMLElement>) => {
    const { key, target, currentTarget } = event;
    if (key === " " && target instanceof HTMLAnchorElement) {
      event.preventDefault();
      target.click();
      return;
    }
    const steps: Record<string, number> = {
      Up: -1,
      Down: 1,
      PageUp: -ROWS_PER_PAGE,
      PageDown: ROWS_PER_PAGE,
      Home: -Infinity,
      End: Infinity,
    };
    const step = steps[key.replace("Arrow", "")];
    if (step === undefined) return;
    event.preventDefault();
    const index = Math.min(Math.max(0, focusedIndex + step), entries.length - 1);
    // The row may only now come into the document.
    flushSync(() => setFocusedId(entries[index]?.id));
    currentTarget.querySelector<HTMLElement>(`[data-index="${index}"] a`)?.focus();
  };

  return { focusedIndex, setFocusedId, onKeyDown };
}
