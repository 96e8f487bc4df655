/**
 * The second tap of two quick ones was meant for what stood there before. So the place of the first tap is covered for a
 * moment. In a page that is new, nobody has aimed at anything yet: it can only be scrolled, or left again by its header.
 */
const DURATION = 500;
/** How fast people react at best. */
const REACTION = 250;
/** In px: a finger does not hit the same point twice. */
const REACH = 32;

let lastTap = { x: 0, y: 0, time: -Infinity };
let cover: HTMLElement | undefined;

const remember = ({ clientX, clientY, timeStamp }: PointerEvent) => {
  lastTap = { x: clientX, y: clientY, time: timeStamp };
};
document.addEventListener("pointerdown", remember, { capture: true, passive: true });

/** To be called when something else comes into sight. */
export function ignoreStrayTaps(newPage?: HTMLElement | null): void {
  const isQuick = performance.now() - lastTap.time < DURATION;
  if (isQuick) coverLastTap();
  if (!newPage) return;
  newPage.classList.add("just-opened");
  setTimeout(() => newPage.classList.remove("just-opened"), isQuick ? DURATION : REACTION);
}

function coverLastTap(): void {
  cover?.remove();
  const element = document.createElement("div");
  Object.assign(element.style, {
    position: "fixed",
    zIndex: "2147483647",
    left: `${lastTap.x - REACH}px`,
    top: `${lastTap.y - REACH}px`,
    width: `${2 * REACH}px`,
    height: `${2 * REACH}px`,
  });
  document.documentElement.append(element);
  cover = element;
  setTimeout(() => element.remove(), DURATION);
}
