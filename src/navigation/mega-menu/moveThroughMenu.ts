/**
 * The keyboard's way through the mega menu: arrows along a level, into a folder and out of it. Every entry is a list
 * item that begins with its link; the entries of a folder lie inside the folder's own.
 */
import type { FocusEvent, KeyboardEvent } from "react";
import { flushSync } from "react-dom";
import type { Opening } from "./useOneOpen";

const inBar = { next: "ArrowRight", previous: "ArrowLeft", enter: "ArrowDown", leave: ["ArrowUp"] };
const inColumn = {
  next: "ArrowDown",
  previous: "ArrowUp",
  enter: "ArrowRight",
  leave: ["ArrowLeft", "Escape"],
};

export function linkOf(entry: Element | null | undefined): HTMLElement | null {
  return entry?.querySelector<HTMLElement>(":scope > a") ?? null;
}

/** For the entry's key events; folders say how they open. */
export function moveThroughMenu(event: KeyboardEvent<HTMLElement>, folder?: Opening): void {
  const entry = event.currentTarget;
  const parent = entry.parentElement?.closest("li");
  const keys = parent ? inColumn : inBar;
  if (event.target === linkOf(entry)) {
    if (event.key === keys.next) linkOf(entry.nextElementSibling)?.focus();
    else if (event.key === keys.previous) linkOf(entry.previousElementSibling ?? parent)?.focus();
    else if (event.key === keys.enter && folder) {
      flushSync(() => folder.setIsOpen(true));
      entry.querySelector<HTMLElement>("li > a")?.focus();
    } else return;
  } else if (folder?.isOpen && keys.leave.includes(event.key)) {
    linkOf(entry)?.focus();
    folder.setIsOpen(false);
  } else return;
  event.preventDefault();
  event.stopPropagation();
}

/** For the focus that leaves a folder: closes it, unless the pointer holds it open. */
export function closeUnlessNeeded(event: FocusEvent<HTMLElement>, folder: Opening): void {
  const entry = event.currentTarget;
  if (!entry.contains(event.relatedTarget) && !entry.matches(":hover")) folder.setIsOpen(false);
}
