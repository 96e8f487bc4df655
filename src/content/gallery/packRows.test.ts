/*
 * Runs packRows on made-up tiles and compares the rows as text. `pack` builds the tiles from
 * aspect ratios, with a row limit of 4 unless a case sets another. Only the last test reads the
 * numbers, which the text leaves out.
 */
import { expect, test } from "vitest";
import { packRows, type PackingOptions, type Tile } from "./packRows";

const square = 1;
/**
 * Above the row limit of 4, so it fills a row alone.
 */
const panorama = 4.5;

/** Each row as text: "i" for an image, "v" for a video, "more:4" and the like for tiles that stand for others. */
function pack(ratios: (number | "video")[], options: Partial<PackingOptions> = {}): string[] {
  const tiles = ratios.map((ratio): Tile =>
    ratio === "video" ? { type: "video", aspectRatio: 16 / 9 } : { type: "image", aspectRatio: ratio },
  );
  // The tile that closes an open gallery has no count and reads "c".
  return packRows(tiles, { rowLimit: 4, ...options }).map((row) =>
    row.tiles.map(({ type, hiddenCount }) => (hiddenCount ? `${type}:${hiddenCount}` : type?.[0])).join(" "),
  );
}

const squares = (count: number) => Array.from({ length: count }, () => square);

// Of eight squares, the first stands alone and the next four add up to 4; the last of these gives
// way to a tile for itself and the three that follow, hence 4.
test.each<[string, string[], string[]]>([
  ["five pictures fill two rows", pack(squares(5)), ["i", "i i i i"]],
  ["more pictures end in a tile that leads to them", pack(squares(8)), ["i", "i i i more:4"]],
  ["two pictures stand side by side", pack(squares(2), { rowLimit: 3 }), ["i i"]],
  ["a single last picture joins the row above", pack([panorama, square]), ["i i"]],
  ["a single last video has a row of its own", pack([panorama, "video"]), ["i", "v"]],
  ["one picture too many still finds room in the second row", pack(squares(6)), ["i", "i i i i i"]],
  ["a full gallery shows everything", pack(squares(8), { full: true }), ["i", "i i i i", "i i i"]],
  [
    "a closed gallery names what it hides",
    pack(squares(8), { collapsible: true, collapsed: true }),
    ["i", "i i i collapse:4"],
  ],
  [
    "an open gallery can be closed",
    pack(squares(8), { collapsible: true, collapsed: false }),
    ["i", "i i i i", "i i i c"],
  ],
  [
    "an open gallery stays open where it has to",
    pack(squares(8), { collapsible: true, collapsed: false, preventCollapse: true }),
    ["i", "i i i i", "i i i"],
  ],
  [
    "nothing can be closed where nothing would be hidden",
    pack(squares(3), { collapsible: true, collapsed: false }),
    ["i", "i i"],
  ],
  ["nothing gives no rows", pack([]), []],
])("%s", (_behaviour, rows, expected) => {
  expect(rows).toEqual(expected);
});

test("the first picture is never much higher than wide", () => {
  // A lone picture counts as first, so 0.5 becomes 1.333, less than 0.005 from 4/3.
  const [first] = packRows([{ type: "image", aspectRatio: 0.5 }], { rowLimit: 4 });
  expect(first?.aspectRatio).toBeCloseTo(4 / 3, 2);
});
