/**
 * The second tap of two quick ones was meant for what stood there before. Only the place of the first is covered:
 * a tap anywhere else is meant for what it hits.
 */
const DURATION = 500;
/** In px: a finger does not hit the same point twice. */
const REACH = 32;

let lastTap = { x: 0, y: 0, time: -Infinity };

const remember = ({ clientX, clientY, timeStamp }: PointerEvent) => {
  lastTap = { x: clientX, y: clientY, time: timeStamp };
};
document.addEventListener("pointerdown", remember, { capture: true, passive: true });

/** To be called when something else comes into sight. */
export function ignoreStrayTaps(): void {
  if (performance.now() - lastTap.time > DURATION) return;
  const cover = document.createElement("div");
  Object.assign(cover.style, {
    position: "fixed",
    zIndex: "2147483647",
    left: `${lastTap.x - REACH}px`,
    top: `${lastTap.y - REACH}px`,
    width: `${2 * REACH}px`,
    height: `${2 * REACH}px`,
  });
  document.documentElement.append(cover);
  setTimeout(() => cover.remove(), DURATION);
}
