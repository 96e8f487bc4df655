/**
 * The second tap of two quick ones was meant for what stood there before. What comes back into sight is known, and only
 * the place of the first tap is covered; in something new nobody has aimed at anything yet.
 */
const DURATION = 500;
/** How fast people react at best. */
const REACTION = 250;
/** In px: a finger does not hit the same point twice. */
const REACH = 32;

let lastTap = { x: 0, y: 0, time: -Infinity };

const remember = ({ clientX, clientY, timeStamp }: PointerEvent) => {
  lastTap = { x: clientX, y: clientY, time: timeStamp };
};
document.addEventListener("pointerdown", remember, { capture: true, passive: true });

/** To be called when something else comes into sight. */
export function ignoreStrayTaps({ isNew = false } = {}): void {
  const { x, y, time } = lastTap;
  const isQuick = performance.now() - time < DURATION;
  if (isNew) cover("0", isQuick ? DURATION : REACTION);
  else if (isQuick) cover(`${y - REACH}px auto auto ${x - REACH}px`, DURATION);
}

function cover(inset: string, duration: number): void {
  const element = document.createElement("div");
  const size = inset === "0" ? "auto" : `${2 * REACH}px`;
  Object.assign(element.style, {
    position: "fixed",
    zIndex: "2147483647",
    inset,
    width: size,
    height: size,
  });
  document.documentElement.append(element);
  setTimeout(() => element.remove(), duration);
}
