/** Timing of calls. */

export type Debounced<Args extends unknown[]> = (...args: Args) => void;

/**
 * Runs `fn` once a burst of calls has been quiet for `wait` milliseconds, with the arguments of the last one.
 * `onReplaced` runs once for every call that a later one replaced.
 */
export function debounce<Args extends unknown[]>(
  fn: (...args: Args) => unknown,
  wait: number,
  onReplaced?: () => void,
): Debounced<Args> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  return (...args) => {
    if (timer !== undefined) {
      clearTimeout(timer);
      onReplaced?.();
    }
    timer = setTimeout(() => {
      timer = undefined;
      fn(...args);
    }, wait);
  };
}

export function wait(milliseconds: number): Promise<void> {
  return new Promise((resolve) => setTimeout(resolve, milliseconds));
}
