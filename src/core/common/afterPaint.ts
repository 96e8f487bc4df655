/** Puts off what nobody waits for until the page that is being built is on screen, and the browser has time. */
export function afterPaint(action: () => unknown): void {
  setTimeout(() => {
    // Safari does not tell when it has.
    if ("requestIdleCallback" in globalThis) requestIdleCallback(() => action(), { timeout: 1000 });
    else action();
  }, 100);
}
