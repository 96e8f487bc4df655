/** Icons of the other tools on the launchpad: one sign on a coloured square each. */
import {
  type Shape,
  circle,
  createArt,
  darker,
  ellipse,
  lighter,
  line,
  path,
  rect,
} from "../drawing/drawing";
import { lettering } from "../drawing/furniture";
import { leaf } from "../drawing/plants";
import { seededChoice } from "../seededChoice";

/**
 * Builds square icons as strings of vector shapes on a 400 by 400 grid. A table holds a base
 * colour and a ready-made sign per name; the exported drawing function looks the name up, paints a
 * rounded ground shaded from that colour and lays the sign over it. One name skips the table and
 * gets a logo with its own ground. Unknown names yield undefined, so callers must handle that
 * case. Shapes are joined with plus, and whatever comes later in the string covers what came
 * before.
 */
const white = "#fffaf0";

/**
 * The signs are built once, when the module loads, and carry no ground of their own. Within a sign
 * the order of the terms matters: in "shifts" the white sheet comes first, then its yellow head,
 * then the tick, and a sheet added last would hide both. Some signs repeat their ground colour as
 * a literal to look cut out, such as the tick in "shifts" or the outer lens ring in "photos", so a
 * new ground colour has to be changed in both places.
 */
const signs: Record<string, [colour: string, sign: Shape]> = {
  shifts: [
    "#2b6d62",
    rect(110, 130, 180, 160, { fill: white, radius: 22 }) +
      rect(110, 130, 180, 48, { fill: "#efb552", radius: 22 }) +
      line(
        [
          [150, 112],
          [150, 146],
        ],
        white,
        14,
      ) +
      line(
        [
          [250, 112],
          [250, 146],
        ],
        white,
        14,
      ) +
      path("M160 232L190 262L244 204", { stroke: "#2b6d62", width: 18 }),
  ],
  payslip: [
    "#d4694a",
    rect(124, 100, 152, 200, { fill: white, radius: 16 }) +
      line(
        [
          [152, 146],
          [220, 146],
        ],
        "#d4694a",
        13,
      ) +
      line(
        [
          [152, 182],
          [248, 182],
        ],
        "#f0c3b0",
        13,
      ) +
      line(
        [
          [152, 218],
          [248, 218],
        ],
        "#f0c3b0",
        13,
      ) +
      circle(236, 268, 36, "#efb552") +
      line(
        [
          [236, 252],
          [236, 284],
        ],
        white,
        9,
      ),
  ],
  academy: [
    "#2f4a6b",
    path("M200 116L316 172L200 228L84 172Z", white) +
      path("M136 206L136 256Q200 300 264 256L264 206L200 238Z", "#b9c9d9") +
      line(
        [
          [306, 178],
          [306, 246],
        ],
        "#efb552",
        10,
      ) +
      circle(306, 256, 12, "#efb552"),
  ],
  stock: [
    "#b87f55",
    rect(104, 196, 92, 84, { fill: white, radius: 8 }) +
      rect(204, 196, 92, 84, { fill: "#f3dcc4", radius: 8 }) +
      rect(154, 104, 92, 84, { fill: white, radius: 8 }) +
      rect(140, 196, 18, 84, "#efb552") +
      rect(240, 196, 18, 84, "#efb552") +
      rect(190, 104, 18, 84, "#efb552"),
  ],
  workwear: [
    "#1b5e4b",
    path(
      "M150 110L180 110Q200 136 220 110L250 110L300 150L276 190L252 176L252 296L148 296L148 176L124 190L100 150Z",
      white,
    ) + path("M172 200L228 200L172 256L228 256", { stroke: "#1b5e4b", width: 15 }),
  ],
  travel: [
    "#5b8fa8",
    rect(126, 106, 148, 150, { fill: white, radius: 34 }) +
      rect(146, 132, 108, 60, { fill: "#b9d6e2", radius: 12 }) +
      circle(160, 226, 11, "#efb552") +
      circle(240, 226, 11, "#efb552") +
      line(
        [
          [150, 262],
          [122, 298],
        ],
        white,
        13,
      ) +
      line(
        [
          [250, 262],
          [278, 298],
        ],
        white,
        13,
      ),
  ],
  ideas: [
    "#efb552",
    path(
      "M200 96C246 96 276 130 276 168C276 206 244 218 238 250L162 250C156 218 124 206 124 168C124 130 154 96 200 96Z",
      white,
    ) +
      rect(164, 262, 72, 16, { fill: "#26393a", radius: 8 }) +
      rect(176, 286, 48, 14, { fill: "#26393a", radius: 7 }) +
      path("M178 176L200 196L222 176M200 196L200 246", { stroke: "#efb552", width: 9 }),
  ],
  "service-desk": [
    "#7c3f58",
    path("M116 220C110 110 290 110 284 220", { stroke: white, width: 18 }) +
      rect(98, 196, 44, 74, { fill: white, radius: 18 }) +
      rect(258, 196, 44, 74, { fill: white, radius: 18 }) +
      path("M280 268Q276 304 222 302", { stroke: white, width: 12 }) +
      circle(212, 302, 13, "#efb552"),
  ],
  lunch: [
    "#86a95c",
    circle(200, 200, 88, white) +
      circle(200, 200, 58, "#f3e6cf") +
      leaf(190, 222, 70, 24, -30, "#3d8064") +
      circle(222, 208, 19, "#dd7551") +
      line(
        [
          [84, 140],
          [84, 262],
        ],
        white,
        14,
      ) +
      line(
        [
          [316, 140],
          [316, 262],
        ],
        white,
        14,
      ),
  ],
  meters: [
    "#37474a",
    path("M110 252A96 96 0 1 1 290 252", { stroke: white, width: 24 }) +
      path("M110 252A96 96 0 0 1 150 142", { stroke: "#86a95c", width: 24 }) +
      line(
        [
          [200, 226],
          [250, 166],
        ],
        "#efb552",
        14,
      ) +
      circle(200, 226, 19, white),
  ],
  bikes: [
    "#3d8064",
    circle(130, 236, 48, { stroke: white, width: 14 }) +
      circle(272, 236, 48, { stroke: white, width: 14 }) +
      path(
        "M130 236L176 160L238 160L272 236M176 160L200 236L130 236M200 236L238 160L226 130L252 126M160 142L192 142",
        { stroke: "#efb552", width: 12 },
      ),
  ],
  photos: [
    "#c97f5a",
    rect(96, 128, 208, 150, { fill: white, radius: 26 }) +
      rect(160, 104, 80, 40, { fill: white, radius: 14 }) +
      circle(200, 204, 50, "#c97f5a") +
      circle(200, 204, 31, "#26393a") +
      circle(188, 192, 9, white) +
      ellipse(272, 156, 12, 9, "#efb552"),
  ],
};

/**
 * The side of the square that the signs, the ground and the logo are drawn for. They use their
 * coordinates as plain numbers, so changing this value alone does not rescale any drawing.
 */
export const appIconSize = 400;

/** The company's own sign: a seedling over its name. */
function drawCompanyLogo(): Shape {
  const green = "#1b5e4b";
  // The two leaves mirror each other around x 200: both start at 200,150, and their tips lie at 88
  // and 312. The stem comes before them, so they cover its upper end. All colours here are flat,
  // which is why no gradient definitions are needed.
  return (
    rect(0, 0, 400, 400, { fill: "#fbf4e4", radius: 92 }) +
    line(
      [
        [200, 236],
        [200, 132],
      ],
      green,
      26,
    ) +
    path("M200 150C192 96 152 68 88 72C94 128 136 156 200 150Z", green) +
    path("M200 150C208 96 248 68 312 72C306 128 264 156 200 150Z", "#e8a63f") +
    lettering(88, 270, 60, green)
  );
}

export function drawAppIcon(name: string): Shape | undefined {
  // This name has no entry in the table, so it must be answered before the lookup, which would
  // give undefined.
  if (name === "zavik") return drawCompanyLogo();
  // The empty array lets the destructuring succeed for a name without an entry; both values are
  // then undefined and the next line returns.
  const [colour, sign] = signs[name] ?? [];
  if (!colour || !sign) return undefined;
  const art = createArt(seededChoice(name), null);
  // The gradient runs from a lighter to a slightly darker tone of the base colour. The ground is
  // built in its own step, so fade has been called before definitions() is asked for its result
  // below.
  const ground = rect(0, 0, 400, 400, {
    fill: art.fade([lighter(colour, 0.16), darker(colour, 0.06)], "diagonal"),
    radius: 84,
  });
  // The definitions go first, then the ground, then the sign; with the last two swapped, the
  // ground would cover the sign.
  return art.definitions() + ground + sign;
}
