/**
 * Runs `done` once when the element's own transition has ended, also where none takes place because motion is
 * reduced or the page is in the background.
 */
export function afterTransition(element: HTMLElement, done: () => void): void {
  const { transitionDuration, transitionDelay } = getComputedStyle(element);
  const timer = setTimeout(finish, longest(transitionDuration) + longest(transitionDelay) + 50);
  element.addEventListener("transitionend", onEnd);

  function onEnd(event: Event): void {
    if (event.target === element) finish();
  }

  function finish(): void {
    clearTimeout(timer);
    element.removeEventListener("transitionend", onEnd);
    done();
  }
}

/** Milliseconds of the longest time in a list such as "0.2s, 1ms". */
function longest(times: string): number {
  const milliseconds = (time: string) => (Number.parseFloat(time) || 0) * (time.endsWith("ms") ? 1 : 1000);
  return Math.max(0, ...times.split(",").map(milliseconds));
}
