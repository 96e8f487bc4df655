import { createElement } from "../dom/createElement";

let region: HTMLElement | undefined;

/** Screen readers notice a change only in an area that they know already. */
const KNOWN_AFTER_MS = 100;

/** Says a short text to those who listen to the screen: what others see happen elsewhere than at the focus. */
export function announce(text: string): void {
  if (!region?.isConnected) {
    region = createElement("p", "visually-hidden");
    region.setAttribute("role", "status");
    document.body.append(region);
  }
  const area = region;
  area.textContent = "";
  setTimeout(() => (area.textContent = text), KNOWN_AFTER_MS);
}
