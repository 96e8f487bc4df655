/** What stands, hangs and lies in rooms. Everything is placed by the middle of its foot, unless it hangs. */
import {
  type Art,
  type Shape,
  at,
  circle,
  darker,
  ellipse,
  group,
  lighter,
  line,
  mix,
  path,
  rect,
  repeat,
} from "./drawing";
import type { Colours } from "./palettes";

/**
 * The mood's colours together with the drawing helpers and the seeded choice. Functions that call
 * others with it keep it whole as `art`; the rest take out what they use.
 */
export type Scenery = Art<Colours>;

/**
 * Belongs first in a group, so that the legs and feet painted after it stand on top of it.
 */
const shadow = (x: number, y: number, rx: number, ry = 10): Shape =>
  ellipse(x, y, rx, ry, { fill: "#14282b", opacity: 0.15 });

/** A room: wall, skirting, floor boards. */
export function room({ colours, fade, glow }: Scenery, horizon = 690): Shape {
  // The picture is 1600 wide and 900 high: the wall fills it down to `horizon` and the floor takes
  // the rest. The cross joints of the boards lie 26, 63 and 130 below the horizon, with gaps that
  // grow towards the viewer to give depth. The skirting is painted after the boards to cover their
  // upper ends cleanly at the wall.
  const { wall, floor, light } = colours;
  return group([
    rect(0, 0, 1600, horizon, fade([lighter(wall, 0.18), wall])),
    ellipse(360, 160, 900, 520, glow(light, 0.5)),
    rect(0, horizon, 1600, 900 - horizon, fade([darker(floor, 0.08), floor])),
    ...repeat(4, (index) =>
      line(
        [
          [0, horizon + 26 + index * index * 15 + index * 22],
          [1600, horizon + 26 + index * index * 15 + index * 22],
        ],
        darker(floor, 0.16),
        2,
        0.45,
      ),
    ),
    ...repeat(9, (index) => {
      // Where a joint meets the wall. Its lower end is half as far again from the middle at 800,
      // so the joints fan out: 90 runs down to -265, while 810 runs down to 815 and looks almost
      // upright.
      const top = 90 + index * 180;
      return line(
        [
          [top, horizon],
          [800 + (top - 800) * 1.5, 900],
        ],
        darker(floor, 0.16),
        2,
        0.3,
      );
    }),
    rect(0, horizon - 16, 1600, 16, lighter(wall, 0.5)),
    rect(0, horizon, 1600, 5, { fill: "#14282b", opacity: 0.12 }),
  ]);
}

/** A window with a view, and the light that it throws on the floor. */
export function windowView(
  art: Scenery,
  x: number,
  y: number,
  width: number,
  height: number,
  floorLight = true,
): Shape {
  // `x` and `y` are the top left corner of the glass; frame, sill and the patch of light lie
  // outside the given size.
  const { colours, fade, choice, clipTo } = art;
  const { sky, sun, leaf, leafWarm, light } = colours;
  // The hills are ellipses whose centres lie below the lower edge, at 1.06 and 1.1 of the height,
  // so just their tops show. The clip is needed because they also reach past the sides. Mixing in
  // the second sky colour makes them look far away.
  const view = group(
    [
      rect(x, y, width, height, fade(sky)),
      circle(x + width * choice.between(0.2, 0.8), y + height * 0.34, 34, sun),
      ellipse(x + width * 0.25, y + height * 1.06, width * 0.6, height * 0.36, mix(leafWarm, sky[1], 0.35)),
      ellipse(x + width * 0.85, y + height * 1.1, width * 0.55, height * 0.3, mix(leaf, sky[1], 0.2)),
    ],
    { clip: clipTo(rect(x, y, width, height, { fill: "#fff", radius: 6 })) },
  );
  // Used for the border, both bars and the sill, which must match to read as one piece.
  const frame = lighter(light, 0.3);
  // The border is a full rectangle, 14 larger on each side, so the view has to be painted over it
  // and the bars over the view. The patch of light runs from 700 to 900 whatever `y` is, which
  // suits the default horizon of `room`; pass `floorLight` as false where the floor lies
  // elsewhere. With `x` 100 and `width` 300 it goes from 130 to 430 at the top and from 250 to 630
  // at the bottom.
  return group([
    floorLight &&
      path(`M${x + 30} 700L${x + width + 30} 700L${x + width + 230} 900L${x + 150} 900Z`, {
        fill: sun,
        opacity: 0.2,
      }),
    rect(x - 14, y - 14, width + 28, height + 28, { fill: frame, radius: 8 }),
    view,
    rect(x + width / 2 - 5, y, 10, height, frame),
    rect(x, y + height * 0.36, width, 8, frame),
    path(
      `M${x + width * 0.1} ${y + height}L${x + width * 0.36} ${y}L${x + width * 0.46} ${y}L${x + width * 0.2} ${y + height}Z`,
      { fill: "#ffffff", opacity: 0.16 },
    ),
    rect(x - 26, y + height + 12, width + 52, 16, { fill: frame, radius: 5 }),
    rect(x - 20, y + height + 28, width + 40, 6, { fill: "#14282b", opacity: 0.1 }),
  ]);
}

/**
 * Takes the same position and size as the window behind it and adds the overhang itself: the rail
 * reaches 60 past each side. Paint it after the window, whose edges it covers.
 */
export function curtains(
  { colours: { soft } }: Scenery,
  x: number,
  y: number,
  width: number,
  height: number,
): Shape {
  // One curtain, drawn from its outer edge `left` towards the middle; `flip` of -1 mirrors each
  // sideways offset for the right-hand one. It is 96 wide at the rail and gathered further down.
  const cloth = (left: number, flip: 1 | -1) =>
    group([
      path(
        `M${left} ${y}L${left + flip * 96} ${y}C${left + flip * 90} ${y + height * 0.5} ${left + flip * 66} ${y + height * 0.8} ${left + flip * 78} ${y + height}L${left - flip * 8} ${y + height}Z`,
        soft,
      ),
      ...repeat(3, (index) =>
        line(
          [
            [left + flip * (16 + index * 24), y + 8],
            [left + flip * (8 + index * 22), y + height - 4],
          ],
          darker(soft, 0.12),
          5,
          0.45,
        ),
      ),
    ]);
  // The outer edges lie 44 outside the window, so of the 96 at the top 52 hang in front of the
  // glass on either side.
  return group([
    rect(x - 60, y - 12, width + 120, 9, { fill: "#6b4a38", radius: 5 }),
    cloth(x - 44, 1),
    cloth(x + width + 44, -1),
  ]);
}

export function sofa({ colours, choice, fade }: Scenery, x: number, y: number, width = 520): Shape {
  // Kept in a variable because the cushions must be told apart from it and each part of the sofa
  // is a shade of it.
  const cloth = choice.pick([colours.main, colours.warm, colours.accent, colours.metal]);
  const half = width / 2;
  // The sofa's own colour is taken out first, so that no cushion vanishes against it. At most one
  // of the five differing colours drops out, which leaves at least four for the three cushions.
  const cushions = choice.some(
    [colours.accent, colours.soft, colours.light, colours.warm, colours.leafWarm].filter(
      (colour) => colour !== cloth,
    ),
    3,
  );
  // Painted from back to front: feet, backrest, seat, armrests, lower front, cushions. The
  // armrests hide the ends of the seat, and the lower front hides the bottoms of the armrests.
  return group(
    [
      shadow(0, 0, half + 30, 13),
      rect(-half + 30, -34, 12, 34, colours.wood),
      rect(half - 42, -34, 12, 34, colours.wood),
      rect(-half + 12, -232, width - 24, 160, {
        fill: fade([lighter(cloth, 0.12), darker(cloth, 0.06)]),
        radius: 34,
      }),
      line(
        [
          [0, -222],
          [0, -120],
        ],
        darker(cloth, 0.2),
        4,
        0.4,
      ),
      rect(-half + 30, -126, width - 60, 74, { fill: lighter(cloth, 0.08), radius: 20 }),
      line(
        [
          [0, -122],
          [0, -56],
        ],
        darker(cloth, 0.2),
        4,
        0.4,
      ),
      rect(-half - 8, -176, 72, 146, { fill: darker(cloth, 0.05), radius: 30 }),
      rect(half - 64, -176, 72, 146, { fill: darker(cloth, 0.12), radius: 30 }),
      rect(-half + 20, -62, width - 40, 34, { fill: darker(cloth, 0.16), radius: 12 }),
      ...cushions.map((colour, index) => {
        // The middle of the cushion's foot, tied to the ends of the sofa: a width of 520 gives
        // -144, -64 and 144. The first two are 80 apart but 96 wide, so they overlap as a pair,
        // and the third sits alone. Below a width of about 410 the second and third start to
        // overlap too. A cushion is tilted around its foot first and then moved, so the tilt does
        // not shift it.
        const place = [-half + 116, -half + 196, half - 116][index] ?? 0;
        return group(
          [
            rect(-48, -92, 96, 92, { fill: colour, radius: 20 }),
            line(
              [
                [-26, -66],
                [26, -66],
              ],
              darker(colour, 0.14),
              4,
              0.5,
            ),
            line(
              [
                [-26, -48],
                [26, -48],
              ],
              darker(colour, 0.14),
              4,
              0.5,
            ),
          ],
          { transform: `translate(${place} -118) rotate(${[-8, 9, 8][index] ?? 0})` },
        );
      }),
    ],
    { transform: at(x, y) },
  );
}

/**
 * The light depends on the mood: the glow's strength is 0.2 plus half of `lamps`, which is 0.35
 * for the daylight moods and 0.625 for the evening.
 */
export function floorLamp({ colours, glow }: Scenery, x: number, y: number): Shape {
  // The glow is painted before the pole and the shade, so that it spreads behind them and does not
  // wash out their edges.
  return group(
    [
      shadow(0, 0, 44, 7),
      ellipse(0, -400, 260, 240, glow("#ffe2a0", 0.2 + colours.lamps * 0.5)),
      line(
        [
          [0, -4],
          [0, -380],
        ],
        colours.ink,
        6,
      ),
      ellipse(0, -4, 38, 7, colours.ink),
      path("M-44 -460L44 -460L70 -370L-70 -370Z", mix(colours.accent, "#fff6df", 0.45)),
      path("M6 -460L44 -460L70 -370L22 -370Z", { fill: colours.accent, opacity: 0.3 }),
    ],
    { transform: at(x, y) },
  );
}

/** Hangs from the ceiling; `y` is where the light comes out. */
export function pendant(
  { colours, glow, choice }: Scenery,
  x: number,
  y: number,
  size = 60,
  colour = colours.ink,
): Shape {
  // An index into `shades`: 0 is a dome, 1 a cone and 2 a ball. A new shade needs a wider range
  // here, and a look at the `kind < 2` test below, which gives the shades open at the bottom their
  // bright mouth.
  const kind = choice.whole(0, 2);
  // All three are built and one is used. That costs no calls to `choice`, so the kinds do not
  // differ in how many they use.
  const shades = [
    path(`M${-size} 0C${-size} ${-size * 1.1} ${size} ${-size * 1.1} ${size} 0Z`, colour) +
      path(
        `M${-size * 0.7} ${-size * 0.3}C${-size * 0.5} ${-size * 0.7} ${-size * 0.2} ${-size * 0.74} 0 ${-size * 0.76}`,
        { stroke: lighter(colour, 0.4), width: 4, opacity: 0.6 },
      ),
    path(`M${-size * 0.3} ${-size}L${size * 0.3} ${-size}L${size * 0.9} 0L${-size * 0.9} 0Z`, colour),
    circle(0, -size * 0.5, size * 0.62, mix(colour, "#fff0cc", 0.6)),
  ];
  // The group is moved down by `y`, so the cord's start at -`y` falls exactly on the top edge of
  // the picture. Its lower end at 0.8 of the size lies behind the shade, which is painted later
  // and reaches higher in each of the three kinds.
  return group(
    [
      line(
        [
          [0, -y],
          [0, -size * 0.8],
        ],
        colours.ink,
        3,
      ),
      ellipse(0, size * 0.5, size * 3.4, size * 3.2, glow("#ffe0a0", 0.14 + colours.lamps * 0.5)),
      shades[kind],
      kind < 2 && ellipse(0, 0, size * 0.5, 9, "#fff3d2"),
    ],
    { transform: at(x, y) },
  );
}

/**
 * Placed by its top left corner, because it hangs; the frame is 8 wide and lies inside the given
 * size.
 */
export function pictureFrame(
  { colours, choice }: Scenery,
  x: number,
  y: number,
  width: number,
  height: number,
): Shape {
  const { light, warm, accent, leaf, main, soft, wood, ink } = colours;
  // The picture's colours come from one call, so that they are drawn as a set. The `??` values
  // further down stand in if fewer than three come back.
  const [first, second, third] = choice.some([warm, accent, leaf, main, soft], 3);
  // Three motifs: hills under a sun, a sprig, and two overlapping discs. They are worked out in
  // scene coordinates, so each leaf of the sprig has to repeat its own centre in `rotate`, or it
  // would swing around the scene's corner. The hills stay 16 from the outer edge, which leaves a
  // strip of 8 inside the frame.
  const art = [
    circle(x + width * 0.6, y + height * 0.34, width * 0.16, first ?? warm) +
      path(
        `M${x + 16} ${y + height - 16}L${x + width * 0.4} ${y + height * 0.5}L${x + width * 0.62} ${y + height * 0.7}L${x + width - 16} ${y + height * 0.46}L${x + width - 16} ${y + height - 16}Z`,
        second ?? leaf,
      ),
    line(
      [
        [x + width / 2, y + height - 22],
        [x + width / 2, y + height * 0.3],
      ],
      third ?? leaf,
      4,
    ) +
      repeat(4, (index) =>
        ellipse(x + width / 2 + (index % 2 ? 16 : -16), y + height * (0.36 + index * 0.12), 17, 8, {
          fill: third ?? leaf,
          transform: `rotate(${index % 2 ? -30 : 30} ${x + width / 2 + (index % 2 ? 16 : -16)} ${y + height * (0.36 + index * 0.12)})`,
        }),
      ).join(""),
    circle(x + width * 0.42, y + height * 0.45, width * 0.24, first ?? warm) +
      circle(x + width * 0.6, y + height * 0.58, width * 0.2, { fill: second ?? accent, opacity: 0.85 }),
  ];
  // The shadow is shifted by 6 and 8, the frame covers most of it, and the pale sheet on top
  // leaves the border visible. The motif comes last.
  return group([
    rect(x + 6, y + 8, width, height, { fill: "#14282b", opacity: 0.14, radius: 3 }),
    rect(x, y, width, height, { fill: choice.pick([wood, ink, light]), radius: 3 }),
    rect(x + 8, y + 8, width - 16, height - 16, lighter(light, 0.3)),
    choice.pick(art),
  ]);
}

/**
 * Here `y` is near the middle of the ellipse, not its front edge: the rug reaches 46 below that
 * point. The ring is 40 smaller on each side, so `width` has to be above 80.
 */
export function rug({ colours, choice }: Scenery, x: number, y: number, width: number): Shape {
  const base = choice.pick([colours.soft, colours.light, colours.warm]);
  // The darker ellipse reaches down to `y` + 46 and the upper one to `y` + 40. The 6 units left
  // showing at the front look like the thickness of the rug.
  return group([
    ellipse(x, y, width / 2, 46, darker(base, 0.1)),
    ellipse(x, y - 4, width / 2, 44, base),
    ellipse(x, y - 4, width / 2 - 40, 33, {
      stroke: choice.pick([colours.main, colours.accent]),
      width: 5,
      opacity: 0.6,
    }),
  ]);
}

/**
 * `height` is measured to the top of the legs, and the board rises 18 above that. Things on the
 * table therefore stand at `y` - `height` - 18, which is 208 above the floor for the default.
 */
export function table({ colours }: Scenery, x: number, y: number, width: number, height = 190): Shape {
  const { wood } = colours;
  // The legs are painted before the board, which hides their upper ends. They slant outwards by 18
  // and stay 22 inside the edges of the board.
  return group(
    [
      shadow(0, 0, width * 0.5, 10),
      line(
        [
          [-width / 2 + 40, -height],
          [-width / 2 + 22, -4],
        ],
        darker(wood, 0.2),
        15,
      ),
      line(
        [
          [width / 2 - 40, -height],
          [width / 2 - 22, -4],
        ],
        darker(wood, 0.28),
        15,
      ),
      rect(-width / 2, -height - 18, width, 24, { fill: lighter(wood, 0.12), radius: 9 }),
      rect(-width / 2, -height, width, 8, { fill: darker(wood, 0.2), opacity: 0.5, radius: 4 }),
    ],
    { transform: at(x, y) },
  );
}

/**
 * Seen from the side with the back on the left. The top of the seat is 128 above the foot, which
 * matters when something is to be placed on it.
 */
export function chair({ colours, choice }: Scenery, x: number, y: number, flip = false): Shape {
  const cloth = choice.pick([colours.accent, colours.warm, colours.light, colours.main]);
  // The seat is painted last, so that it covers the tops of the legs at -110 and the lower end of
  // the backrest at -112.
  return group(
    [
      shadow(0, 0, 60, 8),
      line(
        [
          [-40, -110],
          [-52, -4],
        ],
        darker(colours.wood, 0.16),
        9,
      ),
      line(
        [
          [40, -110],
          [50, -4],
        ],
        darker(colours.wood, 0.1),
        9,
      ),
      path(
        "M-56 -250C-70 -190 -62 -140 -50 -112L-30 -112C-40 -150 -44 -200 -36 -250Q-46 -262 -56 -250Z",
        cloth,
      ),
      rect(-54, -128, 112, 26, { fill: lighter(cloth, 0.1), radius: 12 }),
    ],
    { transform: at(x, y, 1, flip) },
  );
}

/** A board on the wall with things on it. */
export function shelfBoard(art: Scenery, x: number, y: number, width: number, things: Shape[]): Shape {
  // The board's upper edge is `y`, and the things stand on it in equal shares of the width, each
  // in the middle of its share: four things on 400 stand at 50, 150, 250 and 350 from the left.
  // They must be drawn with their foot at 0, 0. Their widths are not looked at, so crowded shelves
  // overlap. An empty list gives a bare board.
  const { colours } = art;
  return group([
    rect(x, y + 14, width, 14, { fill: "#14282b", opacity: 0.1, radius: 4 }),
    rect(x, y, width, 16, { fill: colours.wood, radius: 4 }),
    rect(x, y, width, 5, { fill: lighter(colours.wood, 0.3), radius: 3 }),
    ...things.map((thing, index) =>
      group([thing], { transform: at(x + (width / things.length) * (index + 0.5), y) }),
    ),
  ]);
}

/**
 * Each entry draws one thing standing on 0, 0 and reaching upwards, which is what `shelfBoard`
 * expects. New entries have to keep to that, and they join the draw in `smallThing` without
 * further changes.
 */
const crockery: ((art: Scenery) => Shape)[] = [
  ({ colours, choice }) => {
    // Picked once and kept, since the highlight has to be a lighter shade of the same colour.
    const colour = choice.pick([colours.warm, colours.accent, colours.main, colours.soft]);
    return (
      path(
        "M-18 -70C-10 -78 10 -78 18 -70C14 -58 40 -46 34 -16Q30 0 0 0Q-30 0 -34 -16C-40 -46 -14 -58 -18 -70Z",
        colour,
      ) + path("M-22 -34Q-26 -18 -16 -8", { stroke: lighter(colour, 0.4), width: 5, opacity: 0.7 })
    );
  },
  ({ colours, choice }) =>
    group(
      repeat(5, (index) => {
        // Has to be drawn once and kept: it sets both the top edge and the height of the book, and
        // two separate draws would lift the book off the shelf or sink it. The books are 14 wide
        // at steps of 16, so a gap of 2 stays between them.
        const height = choice.between(58, 84);
        return rect(-40 + index * 16, -height, 14, height, {
          fill: choice.pick([
            colours.warm,
            colours.main,
            colours.accent,
            colours.light,
            colours.leaf,
            colours.metal,
          ]),
          radius: 2,
        });
      }),
    ),
  ({ colours }) =>
    group(
      repeat(4, (index) =>
        rect(-34 + index, -10 - index * 10, 68 - index * 2, 9, {
          fill: index % 2 ? colours.light : colours.soft,
          radius: 4,
        }),
      ),
    ),
  ({ colours }) =>
    rect(-20, -62, 40, 62, { fill: lighter(colours.sky[0], 0.4), radius: 8 }) +
    rect(-20, -40, 40, 40, { fill: colours.accent, opacity: 0.75, radius: 8 }) +
    rect(-23, -70, 46, 12, { fill: colours.wood, radius: 4 }),
  ({ colours }) =>
    rect(-17, -38, 34, 38, { fill: colours.warm, radius: 7 }) +
    path("M17 -30Q34 -30 32 -18Q30 -8 17 -10", { stroke: colours.warm, width: 6 }),
  ({ colours }) =>
    rect(-10, -54, 20, 54, { fill: colours.light, radius: 3 }) +
    path("M0 -54Q8 -66 0 -80Q-8 -66 0 -54Z", colours.accent),
];

/**
 * Picks the maker first and then lets it draw with the same `art`. How many further calls to
 * `choice` follow depends on the thing: the row of books takes ten, some others none.
 */
export const smallThing = (art: Scenery): Shape => art.choice.pick(crockery)(art);

/** The letters of the company, drawn with straight lines; `height` of a capital. */
export function lettering(x: number, y: number, height: number, colour: string): Shape {
  // The outlines are 100 high and already carry their place in the word, so there is no spacing to
  // work out. Together they reach from 0 to 376, which makes the word 3.76 times as wide as it is
  // high: 188 for a `height` of 50.
  const letters = [
    "M0 0L62 0L62 18L26 82L62 82L62 100L0 100L0 82L36 18L0 18Z",
    "M76 100L106 0L128 0L158 100L138 100L132 78L102 78L96 100ZM107 60L127 60L117 24Z",
    "M166 0L186 0L207 70L228 0L248 0L218 100L196 100Z",
    "M262 0L282 0L282 100L262 100Z",
    "M300 0L320 0L320 40L350 0L374 0L340 46L376 100L352 100L326 62L320 70L320 100L300 100Z",
  ];
  // `holes` is there for the second outline, which contains a smaller triangle that must stay
  // open. The scale turns 100 units into `height`, and `x`, `y` is the top left corner of the
  // word.
  return group(
    letters.map((letter) => path(letter, { fill: colour, holes: true })),
    { transform: at(x, y, height / 100) },
  );
}
