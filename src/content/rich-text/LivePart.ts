/** A place in stored content, and the component that lives there. */
import type { ReactNode } from "react";
import { createElement } from "../../ui-kit/dom/createElement";
import { rememberStored } from "./storedForms";

export interface LivePart {
  place: HTMLElement;
  component: ReactNode;
}

/** Puts an empty element where the stored one was. */
export function replaceByPlace(stored: Element, className: string): HTMLElement {
  const place = createElement("div", className);
  rememberStored(place, stored);
  stored.replaceWith(place);
  return place;
}
