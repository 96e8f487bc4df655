/** Moves the keyboard focus to one of the regions of the screen, which is called by its element's id. */
import { blur } from "../../ui-kit/focus/inputFocus";

export type Area = "content" | "header" | "sidebar" | "mega-menu";

const targets: Record<Area, string> = {
  content: "#wrapper #content",
  header: '#header [tabindex="0"]',
  sidebar: "#wrapper #sidebar .item",
  "mega-menu": "#wrapper #mega-menu .item",
};

export function focusArea(area: Area = "content"): void {
  blur();
  const target = document.querySelector<HTMLElement>(targets[area]);
  // In narrow windows the sidebar has to be opened first.
  const isHidden = target?.getClientRects().length === 0;
  if (area === "sidebar" && isHidden) target.closest<HTMLElement>("[popover]")?.showPopover();
  target?.focus({ preventScroll: true });
}
