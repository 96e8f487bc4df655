/**
 * Lays tiles out in rows. The tiles of a row share one height and keep their proportions, so a row is described by
 * the sum of its tiles' aspect ratios.
 */
import type { GalleryItem } from "./GalleryItem";

export interface Tile {
  type: GalleryItem["type"] | "collapse";
  item?: GalleryItem;
  aspectRatio: number;
  /** Stands for the items that are not shown: their number. */
  hiddenCount?: number;
}

export interface Row {
  tiles: Tile[];
  aspectRatio: number;
}

export interface PackingOptions {
  /** A row is full as soon as its aspect ratios add up to this. */
  rowLimit: number;
  collapsible?: boolean;
  collapsed?: boolean;
  preventCollapse?: boolean;
  full?: boolean;
}

/** A higher first picture would push everything else off the screen. */
const smallestFirstRatio = 1.333;

export function packRows(items: Tile[], options: PackingOptions): Row[] {
  const { rowLimit, collapsible, collapsed, preventCollapse, full } = options;
  const rows: Row[] = [{ tiles: [], aspectRatio: 0 }];
  const startRow = () => rows.push({ tiles: [], aspectRatio: 0 });

  for (const [position, item] of items.entries()) {
    const following = items.length - position - 1;
    if (following === 0 && staysAlone(rows) && canJoin(item)) rows.pop();
    const row = rows.at(-1) as Row;
    const isFirst = position === 0 && items.length !== 2;
    const aspectRatio = isFirst ? Math.max(item.aspectRatio, smallestFirstRatio) : item.aspectRatio;
    row.tiles.push({ ...item, aspectRatio });
    row.aspectRatio += aspectRatio;

    if (following === 0) break;
    if (isFirst) {
      startRow();
      continue;
    }
    if (row.aspectRatio < rowLimit) continue;
    if (rows.length === 2) {
      // A single picture below two full rows would look lost.
      if (following === 1) continue;
      const hides = collapsible ? collapsed : !full;
      if (hides) {
        const type = collapsible ? "collapse" : "more";
        row.tiles[row.tiles.length - 1] = { ...item, type, hiddenCount: following + 1 };
        break;
      }
    }
    startRow();
  }

  const filled = rows.filter(({ tiles }) => tiles.length > 0);
  if (collapsible && !collapsed && !preventCollapse && filled.length > 2) addCollapseTile(filled);
  return filled;
}

const staysAlone = (rows: Row[]) => rows.length > 1 && rows.at(-1)?.tiles.length === 0;

const canJoin = ({ type }: Tile) => type !== "video" && type !== "attachment";

/** Ends an open gallery; there is nothing to close in one that fits into two rows. */
function addCollapseTile(rows: Row[]): void {
  const row = rows.at(-1);
  row?.tiles.push({ type: "collapse", aspectRatio: 1 });
  if (row) row.aspectRatio += 1;
}
