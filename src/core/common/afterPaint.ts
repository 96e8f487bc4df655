/** Puts off what nobody waits for until the page that is being built is on screen. */
export function afterPaint(action: () => unknown): void {
  setTimeout(action, 100);
}
