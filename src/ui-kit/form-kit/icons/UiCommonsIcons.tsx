/**
 * The drawn icons of the form kit. What is passed goes onto the drawing. Containers recolour its parts by the
 * classes "accent-stroke" (lines) and "accent-fill" (areas).
 */
import type { ReactNode } from "react";
import { type KitIconProps, createIcon, createLineIcon, roundLines } from "./createIcon";

export * from "./WidgetStateIcons";

/**
 * The drawing is shown at 16 by 16, whatever the side of its square coordinates. look comes after
 * the defaults and can replace them.
 */
const createMediaIcon = (description: string, side: number, children: ReactNode, look?: KitIconProps) =>
  createIcon({ description, size: [16, 16], box: [side, side], fill: "currentColor", ...look, children });

/**
 * Centred in the box of 285.4. With half of its line the ring reaches 130 + 10 = 140 from the
 * centre, just inside the 142.7 available.
 */
const mediaFrame = (
  <circle cx="142.7" cy="142.7" r="130" fill="none" stroke="currentColor" strokeWidth="20" />
);
export const PlayIcon = createMediaIcon(
  "Play",
  285.4,
  <>
    {mediaFrame}
    <path d="m110 82 96 60.7-96 60.7z" />
  </>,
);
export const PauseIcon = createMediaIcon(
  "Pause",
  285.4,
  <>
    {mediaFrame}
    <path d="M98 88h30v110H98zm60 0h30v110h-30z" />
  </>,
);
export const CloseIcon = createMediaIcon(
  "Close",
  357,
  <path d="M357 35.7 321.3 0 178.5 142.8 35.7 0 0 35.7l142.8 142.8L0 321.3 35.7 357l142.8-142.8L321.3 357l35.7-35.7-142.8-142.8z" />,
);

/**
 * The mark continues the path where the horizontal bar ends, at 160,120. For zooming in,
 * "m-40-40v80" moves to 120,80 and draws down to 120,160, which makes the bar a plus; without a
 * mark it stays a minus.
 */
const magnifier = (mark: string) => (
  <path
    d={`M210 120a90 90 0 1 1-180 0 90 90 0 1 1 180 0m-26 64 100 100M80 120h80${mark}`}
    fill="none"
    stroke="currentColor"
    strokeWidth="30"
    strokeLinecap="round"
  />
);
/**
 * The colour is what whitens the magnifier, since its path has no fill and strokes in
 * currentColor.
 */
const white = { fill: "#fff", color: "#fff" };
export const ZoomInIcon = createMediaIcon("Zoom In", 310.42, magnifier("m-40-40v80"), white);
export const ZoomOutIcon = createMediaIcon("Zoom Out", 310.42, magnifier(""), white);

/**
 * Three page symbols with two lines beside each, repeated every 6 units. The path texts serve as
 * keys, so they must differ.
 */
export const FileListIcon = createIcon({
  description: "File list",
  size: [26, 26],
  box: [20, 20],
  fill: "none",
  stroke: "#464B50",
  ...roundLines,
  children: [
    "M2 2h3l1 1v3H2z",
    "M4.5 2v1.5H6",
    "M9 3h9",
    "M9 5.5h6",
    "M2 8h3l1 1v3H2z",
    "M4.5 8v1.5H6",
    "M9 9h9",
    "M9 11.5h6",
    "M2 14h3l1 1v3H2z",
    "M9 15h9",
    "M9 17.5h6",
  ].map((line) => <path key={line} className="accent-stroke" d={line} />),
});

/**
 * Each block gives its left edge and width; top and height are the same for all. The left edge is
 * also the key, so two blocks must not start at the same place.
 */
const createSectionIcon = (description: string, ...blocks: [left: number, width: number][]) =>
  createIcon({
    description,
    size: [30.146, 24],
    children: (
      <>
        <rect
          className="accent-stroke"
          {...{ x: 1, y: 1, width: 28.146, height: 22, rx: 2, fill: "none", stroke: "#464B50" }}
        />
        {blocks.map(([x, width]) => (
          <rect key={x} className="accent-fill" {...{ x, y: 4, width, height: 16, rx: 1, fill: "#464B50" }} />
        ))}
      </>
    ),
  });
export const SectionOneColumnIcon = createSectionIcon("Section 1 column", [4, 22.146]);
/**
 * Blocks are 2 apart and end at 26.146, like the single column: 4 + 6.5 = 10.5, the next starts at
 * 12.5, and 12.5 + 13.646 = 26.146.
 */
export const SectionTwoColumnsFirstSmallerIcon = createSectionIcon(
  "Section 2 columns first smaller",
  [4, 6.5],
  [12.5, 13.646],
);
export const SectionTwoColumnsSecondSmallerIcon = createSectionIcon(
  "Section 2 columns second smaller",
  [4, 13.646],
  [19.646, 6.5],
);
export const SectionThreeColumnsIcon = createSectionIcon(
  "Section 3 columns",
  [4, 6.05],
  [12.05, 6.05],
  [20.1, 6.05],
);

export const CropIcon = createIcon({
  description: "Crop",
  size: [54, 54],
  fill: "none",
  stroke: "#333",
  strokeWidth: 5,
  children: <path className="accent-stroke" d="M14 2v38h38M2 14h38v38" />,
});

/**
 * Has text lines only in its lower part, from 56 down; each icon fills the upper part itself. It
 * must come first in the drawing, as later shapes cover earlier ones.
 */
const pageSketch = (
  <>
    <rect x="10" y="6" width="70" height="85" rx="4" fill="#fff" stroke="#c4c4c4" strokeWidth="2" />
    <path d="M20 56h50M20 66h50M20 76h34" stroke="#d4d8df" strokeWidth="4" strokeLinecap="round" />
  </>
);
export const HoversAsOverlayIcon = createIcon({
  size: [98, 97],
  children: (
    <>
      {pageSketch}
      <path d="M20 20h50M20 32h50M20 44h34" stroke="#d4d8df" strokeWidth="4" strokeLinecap="round" />
      <circle cx="78" cy="78" r="15" fill="#99DBFF" />
      <path d="m72 84 1-4 9-9 3 3-9 9z" fill="#fff" />
    </>
  ),
});
/**
 * The bar runs from 4 to 86 and so juts out 6 on both sides of the page, which spans 10 to 80.
 */
export const AnchoredOnPageIcon = createIcon({
  size: [98, 97],
  children: (
    <>
      {pageSketch}
      <rect x="4" y="18" width="82" height="24" rx="4" fill="#99DBFF" />
      <circle cx="17" cy="30" r="6" fill="#fff" />
      <path d="M30 30h42" stroke="#fff" strokeWidth="4" strokeLinecap="round" />
    </>
  ),
});

/**
 * An image by address and not a drawing, so the accent classes do not reach it. The empty alt
 * makes it decoration for screen readers.
 */
export function UrlImageIcon({ href, height }: { href: string; height?: number | string }): ReactNode {
  return <img src={href} alt="" height={height} css={{ width: "auto", maxWidth: 80 }} />;
}

export const AddIcon = createLineIcon("M12 4v16M4 12h16");
export const DeleteIcon = createLineIcon("M4 7h16M9 7V4h6v3M6 7l1 13h10l1-13M10 11v5M14 11v5");
export const EditIcon = createLineIcon("m4 20 1-5L16 4l4 4L9 19zM13 7l4 4");
export const DropdownArrowIcon = createLineIcon("m7 10 5 5 5-5");
export const ChevronIcon = createLineIcon("m5 9 7 7 7-7");
/**
 * The closing "v.01" is almost no line at all, but its round caps make it the dot of the question
 * mark.
 */
export const HintIcon = createLineIcon(
  "M21 12a9 9 0 1 1-18 0 9 9 0 0 1 18 0M9.5 9.5a2.6 2.6 0 1 1 3.7 2.4c-.8.4-1.2.9-1.2 1.8M12 17v.01",
);
/**
 * Shown at 24 by 24, the size of its coordinates, instead of the 16 by 16 of the other line icons.
 */
export const AddImageIcon = createLineIcon("M13 4H4v16h16v-9M4 16l4-4 8 8M18 2v6M15 5h6", { size: [24, 24] });
export const GroupRestrictedIcon = createLineIcon(
  "M13 8a4 4 0 1 1-8 0 4 4 0 0 1 8 0M2 20c1-8 13-8 14 0M16 4.5a4 4 0 0 1 0 7M19 14.5c2 1 3 3 3 5.5",
);
export const CheckedMarkIcon = createIcon({
  size: [20, 20],
  fill: "currentColor",
  children: (
    <>
      <circle cx="10" cy="10" r="10" />
      <path d="m5.5 10 3 3 6-6" fill="none" stroke="#fff" strokeWidth="2" {...roundLines} />
    </>
  ),
});

/**
 * With evenodd, an outline inside another becomes a hole, which is how the screen is cut out of
 * the device. The zero stroke width keeps a stroke set on the whole icon from thickening the
 * shape.
 */
const createDeviceIcon = (area: string) =>
  createIcon({
    size: [33, 23],
    fill: "currentColor",
    children: <path className="accent-fill" fillRule="evenodd" strokeWidth="0" d={area} />,
  });
export const DesktopDeviceIcon = createDeviceIcon(
  "M6 1h21a2 2 0 0 1 2 2v12a2 2 0 0 1-2 2h-8v3h4v2H10v-2h4v-3H6a2 2 0 0 1-2-2V3a2 2 0 0 1 2-2m0 2v12h21V3z",
);
/**
 * Has two holes: the screen, and a square of 2 by 2 below it.
 */
export const MobileDeviceIcon = createDeviceIcon(
  "M12 0h9a2 2 0 0 1 2 2v19a2 2 0 0 1-2 2h-9a2 2 0 0 1-2-2V2a2 2 0 0 1 2-2m0 3v14h9V3zm3.5 16v2h2v-2z",
);
