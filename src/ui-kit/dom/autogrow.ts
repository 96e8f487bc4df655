/** Text areas as high as their text. */

/** Takes a maximum height in px and the input event, or the event alone. */
export function autogrowSimple(event: Event): void;
export function autogrowSimple(maxHeight: number, event: Event): void;
export function autogrowSimple(first: number | Event, second?: Event): void {
  const [maxHeight, event] = typeof first === "number" ? [first, second] : [Infinity, first];
  if (event?.target instanceof HTMLElement) autogrow(event.target, maxHeight);
}

export function autogrow(textArea: HTMLElement | Event, maxHeight = Infinity): void {
  const element = textArea instanceof Event ? textArea.target : textArea;
  if (!(element instanceof HTMLElement)) return;
  // A text that became shorter only shows when the area lets go of its height.
  element.style.height = "auto";
  const borders = element.offsetHeight - element.clientHeight;
  const height = element.scrollHeight + borders;
  element.style.height = `${Math.min(height, maxHeight)}px`;
  element.style.overflow = height > maxHeight ? "" : "hidden";
}
