/**
 * The keyboard's way through the mega menu: arrows along a level, into a folder and out of it. Every entry is a list
 * item that begins with its link; the entries of a folder lie inside the folder's own.
 */
import { type FocusEvent, type KeyboardEvent, type RefObject, useEffect } from "react";
import type { Opening } from "./useOneOpen";

const inBar = { next: "ArrowRight", previous: "ArrowLeft", enter: "ArrowDown" };
const inColumn = { next: "ArrowDown", previous: "ArrowUp", enter: "ArrowRight" };
const leaveFlyout = ["ArrowLeft", "Escape"];

export function linkOf(entry: Element | null | undefined): HTMLElement | null {
  return entry?.querySelector<HTMLElement>(":scope > a") ?? null;
}

/** For the entry's key events; folders say how they open. */
export function moveThroughMenu(event: KeyboardEvent<HTMLElement>, folder?: Opening): void {
  // With Alt and the like, the keys belong to the browser.
  if (event.altKey || event.ctrlKey || event.metaKey || event.shiftKey) return;
  const entry = event.currentTarget;
  const parent = entry.parentElement?.closest("li");
  const keys = parent ? inColumn : inBar;
  if (event.target === linkOf(entry)) {
    if (event.key === keys.next) linkOf(entry.nextElementSibling)?.focus();
    else if (event.key === keys.previous) linkOf(entry.previousElementSibling ?? parent)?.focus();
    else if (event.key === keys.enter && folder) {
      const first = entry.querySelector<HTMLElement>(":scope li > a");
      if (first) first.focus();
      else folder.open(true);
    } else return;
  } else if (parent && folder?.isOpen && leaveFlyout.includes(event.key)) {
    linkOf(entry)?.focus();
    folder.close();
  } else return;
  event.preventDefault();
  event.stopPropagation();
}

/** For the list of a folder's entries, which may arrive later than the keyboard has opened the folder. */
export function useFocusOnFirst(list: RefObject<HTMLElement | null>, takesFocus: boolean): void {
  useEffect(() => {
    if (takesFocus) list.current?.querySelector("a")?.focus();
  }, [list, takesFocus]);
}

/** For the focus that leaves a folder: closes it, unless the pointer holds it open. */
export function closeUnlessNeeded(event: FocusEvent<HTMLElement>, folder: Opening): void {
  const entry = event.currentTarget;
  if (!entry.contains(event.relatedTarget) && !entry.matches(":hover")) folder.close();
}
