/** A place in stored content, and the component that lives there. */
import type { ReactNode } from "react";

export interface LivePart {
  place: HTMLElement;
  component: ReactNode;
}

/** Puts an empty element where the stored one was. */
export function replaceByPlace(stored: Element, className: string): HTMLElement {
  const place = document.createElement("div");
  place.className = className;
  stored.replaceWith(place);
  return place;
}
