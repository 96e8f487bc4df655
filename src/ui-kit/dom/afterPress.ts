let isPressing = false;
let waiting: (() => void)[] = [];

/** What moves away under a finger is not pressed: with a press under way, acts when that has done its work. */
export function afterPress(act: () => void): void {
  if (isPressing) waiting.push(act);
  else setTimeout(act);
}

/** Menus of the browser and drags may keep the end of a press to themselves: the next movement tells of it. */
function followPress({ buttons }: MouseEvent): void {
  isPressing = buttons > 0;
  if (isPressing) return;
  // The click comes right behind, before any timer.
  for (const act of waiting) setTimeout(act);
  waiting = [];
}

for (const type of ["mousedown", "mousemove", "mouseup", "dragend"] as const) {
  window.addEventListener(type, followPress, true);
}
