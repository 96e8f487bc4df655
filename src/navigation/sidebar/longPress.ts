/** A long press on an entry, which then does not follow its link. */
const PRESS_TIME = 500;

export function onLongPress(entry: HTMLElement, action: () => void, canPress = () => true): void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let wasPressed = false;
  const release = (event: TouchEvent) => {
    clearTimeout(timer);
    timer = undefined;
    if (!wasPressed) return;
    event.preventDefault();
    event.stopPropagation();
    if (event.type !== "touchmove") wasPressed = false;
  };

  entry.addEventListener(
    "touchstart",
    () => {
      wasPressed = false;
      if (!canPress()) return;
      timer = setTimeout(() => {
        wasPressed = true;
        action();
      }, PRESS_TIME);
    },
    { passive: true },
  );
  entry.addEventListener("touchmove", release, { passive: false });
  entry.addEventListener("touchend", release);
  entry.addEventListener("touchcancel", release);
  // The browser has a menu of its own for links that are pressed long.
  entry.addEventListener("contextmenu", (event) => {
    if (timer !== undefined || wasPressed) event.preventDefault();
  });
}
