/** The focus of input fields, and with it the keyboard on the screen. */

/** Leaves the active field, which closes the on-screen keyboard. */
export function blur(): void {
  (document.activeElement as HTMLElement | null)?.blur();
}

/** The element may still be on its way when this is called: it can be given as a function. */
export function delayedFocus(
  element: HTMLElement | null | undefined | (() => HTMLElement | null | undefined),
  delay: number,
): void {
  setTimeout(() => (typeof element === "function" ? element() : element)?.focus(), delay);
}

export function selectInput(input: HTMLInputElement | HTMLTextAreaElement): void {
  input.select();
}

export function eventWasPressEnter(event: unknown): boolean {
  return (event as KeyboardEvent | null)?.key === "Enter";
}
