/** Finds the place for a flyout: beside its entry, on the side where it fits, and always inside the window. */

/** Between a flyout and the end of the window, in px. */
const WINDOW_GAP = 8;

interface Surroundings {
  /** The box of the entry, in the window. */
  entry: { left: number; top: number; width: number; height: number };
  flyout: { width: number; height: number };
  window: { width: number; height: number };
  /** Lower end of the bar. */
  barBottom: number;
  prefersLeft: boolean;
  /** How far the flyout's middle is to be below the entry's. */
  marginTop: number;
}

/** The distance from the entry's upper left corner. */
export function placeFlyout({ entry, flyout, window, barBottom, prefersLeft, marginTop }: Surroundings): {
  left: number;
  top: number;
} {
  const room = { left: entry.left, right: window.width - entry.left - entry.width };
  const [preferred, other] = prefersLeft ? (["left", "right"] as const) : (["right", "left"] as const);
  const fits = room[preferred] >= flyout.width + WINDOW_GAP;
  const side = fits || room[preferred] >= room[other] ? preferred : other;
  const left = entry.left + (side === "left" ? -flyout.width : entry.width);
  const top = entry.top + (entry.height - flyout.height) / 2 + marginTop;
  return {
    left: within(WINDOW_GAP, left, window.width - WINDOW_GAP - flyout.width) - entry.left,
    top: within(barBottom, top, window.height - WINDOW_GAP - flyout.height) - entry.top,
  };
}

/** The lower bound comes first where both cannot be kept. */
function within(least: number, value: number, most: number): number {
  return Math.max(least, Math.min(value, most));
}
