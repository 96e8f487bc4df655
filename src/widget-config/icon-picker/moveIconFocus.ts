/** Where the keyboard leads to in a grid of icons. */
export type IconMove = "left" | "right" | "up" | "down" | "first" | "last";

const moves: Record<string, IconMove> = {
  ArrowLeft: "left",
  ArrowRight: "right",
  ArrowUp: "up",
  PageUp: "up",
  ArrowDown: "down",
  PageDown: "down",
  Home: "first",
  End: "last",
};

export const moveOfKey = (key: string): IconMove | undefined => moves[key];

export interface IconGrid {
  count: number;
  /** -1 when no icon has the focus. */
  focused: number;
  /** The first entry, in a row of its own, stands for no icon. */
  isClearable: boolean;
  itemsPerRow: number;
}

/** The position of the next icon; nothing when the focus stays. */
export function moveIconFocus(move: IconMove, grid: IconGrid): number | undefined {
  const { count, focused, isClearable, itemsPerRow } = grid;
  const [firstIcon, last] = [isClearable ? 1 : 0, count - 1];
  const isOnNoIcon = isClearable && focused === 0;
  if (count === 0) return undefined;
  if (move === "first") return firstIcon;
  if (move === "last") return last;
  if (move === "up") return Math.max(0, focused - itemsPerRow);
  if (move === "down") return isOnNoIcon ? firstIcon : Math.min(focused + itemsPerRow, last);
  if (isOnNoIcon) return undefined;
  if (move === "left") return focused > firstIcon ? focused - 1 : last;
  return focused === last ? firstIcon : focused + 1;
}
