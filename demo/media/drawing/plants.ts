/** Everything that grows: potted plants, flowers, trees, hedges and beds. */
import { type Shape, at, circle, darker, ellipse, group, lighter, line, path, rect, repeat } from "./drawing";
import type { Colours } from "./palettes";
import type { SeededChoice } from "../seededChoice";

/**
 * Grows from `x`, `y`. At angle 0 it points straight up, and positive angles lean to the right.
 * `width` is the sideways pull of the curves, so the drawn leaf is narrower than twice that
 * number.
 */
export function leaf(
  x: number,
  y: number,
  length: number,
  width: number,
  angle: number,
  colour: string,
): Shape {
  // Heights along the leaf, negative because it grows upwards. A length of 100 gives -25, -80 and
  // -100. Rounding keeps the path text short, which counts since a single plant can have dozens of
  // leaves.
  const [low, high, tip] = [Math.round(-length * 0.25), Math.round(-length * 0.8), Math.round(-length)];
  // `left` is already negative, so its sign is turned when it is used on the right side. A width
  // of 30 gives 30 and -24: the leaf bulges more near the stem than near the tip.
  const [right, left] = [Math.round(width), Math.round(-width * 0.8)];
  // Shared by both paths so that they stay aligned. Position and angle are rounded to whole
  // numbers too, so shifts below one unit can get lost.
  const turn = { transform: `translate(${x.toFixed(0)} ${y.toFixed(0)}) rotate(${angle.toFixed(0)})` };
  // The first path is the whole leaf; the second covers its left half in a darker tone and closes
  // along the middle, which also draws the midrib.
  return (
    path(`M0 0C${right} ${low} ${-left} ${high} 0 ${tip}C${left} ${high} ${-right} ${low} 0 0Z`, {
      fill: colour,
      ...turn,
    }) + path(`M0 0C${-right} ${low} ${left} ${high} 0 ${tip}Z`, { fill: darker(colour, 0.11), ...turn })
  );
}

/**
 * Stands on 0, 0. The rim is centred on the given height and sticks out 8 above it and 4 on each
 * side, so the pot is a little larger than its arguments.
 */
export function pot(width: number, height: number, colour: string): Shape {
  // Half the width at the top; `bottom` is the matching half at the foot. A width of 78 gives 39
  // and 28.08, so the pot tapers.
  const top = width / 2;
  const bottom = width * 0.36;
  // The darker shape on the right is the shaded side and follows the same edge as the pot. The rim
  // is painted last to cover the upper edges of both.
  return group([
    ellipse(0, 2, width * 0.5, 5, { fill: "#14282b", opacity: 0.16 }),
    path(`M${-top} ${-height}L${top} ${-height}L${bottom} -3Q0 3 ${-bottom} -3Z`, colour),
    path(`M${top * 0.3} ${-height}L${top} ${-height}L${bottom} -3Q${bottom * 0.7} 0 ${bottom * 0.2} 0Z`, {
      fill: darker(colour, 0.3),
      opacity: 0.35,
    }),
    rect(-top - 4, -height - 8, width + 8, 16, { fill: lighter(colour, 0.14), radius: 5 }),
  ]);
}

/**
 * Draws around 0, 0, where the plant leaves the soil, with negative y going up. It knows nothing
 * of the pot; `pottedPlant` lifts the result to the right height.
 */
type Growth = (choice: SeededChoice, colours: Colours) => Shape;

/** What stands above the rim of a pot, about 100 to 180 high. */
const growths: Record<string, Growth> = {
  // Seven stems in a fan, each with one broad leaf near its end.
  monstera: (choice, { leaf: green }) =>
    group(
      repeat(7, (index) => {
        // Steps of 22 from -66 to 66, loosened by up to 6 either way so that the fan does not look
        // mechanical.
        const angle = -66 + index * 22 + choice.between(-6, 6);
        const length = choice.between(84, 118);
        // The angle counts from straight up, so sine gives the sideways part and the negative
        // cosine the height. An angle of 30 and a length of 100 lead to 50, -86.6.
        const tip: [number, number] = [
          Math.sin((angle * Math.PI) / 180) * length,
          -Math.cos((angle * Math.PI) / 180) * length,
        ];
        // The leaf starts at 72 percent of the stem and so hides the stem's end. Turning it by
        // 1.25 times the angle makes the outer leaves droop more than their stems.
        return (
          line([[0, 0], tip], darker(green, 0.2), 4) +
          leaf(tip[0] * 0.72, tip[1] * 0.72, 74, 34, angle * 1.25, index % 2 ? green : lighter(green, 0.16))
        );
      }),
    ),
  snake: (choice, { leaf: green, leafWarm }) =>
    group(
      repeat(8, (index) => {
        // Runs from -26 to 25.8 and also sets the lean: half of `x` in degrees, so the leaves
        // stand upright in the middle and spread to about 13 degrees at the edges.
        const x = -26 + index * 7.4;
        return leaf(
          x,
          4,
          choice.between(90, 170),
          11,
          (x / 26) * 13,
          index % 3 === 1 ? leafWarm : index % 2 ? darker(green, 0.12) : green,
        );
      }),
    ),
  fern: (choice, { leafWarm }) =>
    group(
      repeat(13, (index) => {
        // From -96 to 96, again with some play. Beyond 90 degrees a leaf points slightly
        // downwards, so the outermost fronds hang.
        const angle = -96 + index * 16 + choice.between(-5, 5);
        return leaf(0, 0, choice.between(78, 112), 10, angle, index % 2 ? leafWarm : darker(leafWarm, 0.14));
      }),
    ),
  // Trunk first, then five overlapping discs as the crown, then nine pale dots for light on the
  // foliage. `citrus` draws this too, so changes to the size of the crown affect where its fruit
  // hangs.
  tree: (choice, { leaf: green, wood }) =>
    line(
      [
        [0, 0],
        [0, -96],
      ],
      darker(wood, 0.2),
      8,
    ) +
    group(
      [
        [0, -140, 50],
        [-36, -112, 36],
        [36, -110, 38],
        [-16, -168, 34],
        [22, -164, 32],
      ].map(([x = 0, y = 0, r = 0], index) =>
        circle(x + choice.between(-4, 4), y, r, index % 2 ? green : lighter(green, 0.1)),
      ),
    ) +
    group(
      repeat(9, () =>
        circle(choice.between(-50, 50), choice.between(-176, -92), 5, {
          fill: lighter(green, 0.35),
          opacity: 0.7,
        }),
      ),
    ),
  olive: (choice, { leafWarm, wood, metal }) =>
    path("M0 0C-6 -50 10 -70 2 -116M2 -70Q22 -96 30 -118M0 -54Q-24 -84 -28 -110", {
      stroke: darker(wood, 0.16),
      width: 6,
    }) +
    group(
      repeat(34, () => {
        // The leaves are scattered over a box around the branches and are not attached to them.
        // Their number, 34, is what makes the crown look closed.
        const [x, y] = [choice.between(-54, 54), choice.between(-190, -96)];
        return leaf(
          x,
          y,
          24,
          6,
          choice.between(-80, 80),
          choice.pick([leafWarm, lighter(metal, 0.25), darker(leafWarm, 0.16)]),
        );
      }),
    ),
  flowers: (choice, { leaf: green, warm, accent, light }) => {
    // One colour for the whole plant, drawn outside the loop; inside it each flower would get its
    // own.
    const petals = choice.pick([warm, accent, light, "#c97fa0", "#8b84c7"]);
    return group(
      repeat(9, (index) => {
        const x = -44 + index * 11;
        // Flowers further out sit lower, by half their distance from the middle, which rounds the
        // bunch: at `x` of 44 that is 22 lower.
        const y = -choice.between(66, 116) + Math.abs(x) * 0.5;
        // The stems start at 0.3 of `x`, so they come together at the soil. Petals are drawn above
        // 0, 0, turned in steps of 60 degrees and then moved to the flower. The centre changes to
        // `warm` when the petals are already `accent`, or it would not be seen.
        return (
          path(`M${x * 0.3} 0Q${x * 0.6} ${y / 2} ${x} ${y}`, { stroke: darker(green, 0.06), width: 4 }) +
          leaf(x * 0.5, y * 0.4, 34, 9, x * 1.6 + (index % 2 ? 40 : -40), green) +
          group(
            repeat(6, (petal) =>
              ellipse(0, -9, 6, 10, {
                fill: petal % 2 ? petals : lighter(petals, 0.16),
                transform: `translate(${x} ${y}) rotate(${petal * 60})`,
              }),
            ),
          ) +
          circle(x, y, 6, accent === petals ? warm : accent)
        );
      }),
    );
  },
  tulips: (choice, { leaf: green, warm, accent }) =>
    group(
      repeat(6, (index) => {
        const x = -38 + index * 15;
        const y = -choice.between(80, 116);
        // Drawn per flower, so one pot holds mixed colours, unlike `flowers`.
        const colour = choice.pick([warm, accent, lighter(warm, 0.4)]);
        // The blossom is painted last, from 25 above to 12 below the end of the stem, and so hides
        // that end.
        return (
          path(`M${x * 0.4} 0Q${x * 0.8} ${y / 2} ${x} ${y}`, { stroke: green, width: 5 }) +
          leaf(x * 0.4, 0, 70, 9, x * 0.9 + (index % 2 ? 14 : -14), darker(green, 0.1)) +
          path(
            `M${x - 13} ${y - 22}L${x - 5} ${y - 13}L${x} ${y - 25}L${x + 5} ${y - 13}L${x + 13} ${y - 22}C${x + 17} ${y + 6} ${x + 8} ${y + 12} ${x} ${y + 12}C${x - 8} ${y + 12} ${x - 17} ${y + 6} ${x - 13} ${y - 22}Z`,
            colour,
          )
        );
      }),
    ),
  lavender: (choice, { leaf: green }) =>
    group(
      repeat(15, (index) => {
        const angle = -42 + index * 6 + choice.between(-3, 3);
        const length = choice.between(80, 118);
        // Stalk and buds are laid out upright and then turned together around the foot, so the
        // buds need no sine or cosine. They start at the tip and follow each other downwards at
        // steps of 7, alternately 4 to the left and right.
        return group(
          [
            line(
              [
                [0, 0],
                [0, -length],
              ],
              lighter(green, 0.1),
              3,
            ),
            ...repeat(6, (bud) =>
              ellipse(bud % 2 ? 4 : -4, -length + bud * 7, 5, 5, bud % 2 ? "#8d83c4" : "#a79edb"),
            ),
          ],
          { transform: `rotate(${angle})` },
        );
      }),
    ),
  // Makes no calls to `choice`, so plants of this kind differ in colour but not in shape.
  cactus: (_, { leaf: green, warm }) =>
    line(
      [
        [0, 0],
        [0, -100],
      ],
      green,
      38,
    ) +
    path("M0 -34Q-42 -34 -42 -74M0 -52Q38 -52 38 -84", { stroke: green, width: 21 }) +
    line(
      [
        [-6, -8],
        [-6, -104],
      ],
      lighter(green, 0.22),
      3,
      0.7,
    ) +
    line(
      [
        [7, -8],
        [7, -104],
      ],
      lighter(green, 0.22),
      3,
      0.7,
    ) +
    circle(0, -122, 9, warm) +
    circle(-42, -86, 6, warm),
  herbs: (choice, { leafWarm }) =>
    group(
      repeat(26, () => {
        // Kept because the lean depends on it: leaves at the edge tilt outwards, at 36 by 57.6
        // degrees, give or take 20.
        const x = choice.between(-36, 36);
        return leaf(
          x,
          -choice.between(0, 54),
          26,
          10,
          x * 1.6 + choice.between(-20, 20),
          choice.chance(0.5) ? leafWarm : lighter(leafWarm, 0.18),
        );
      }),
    ),
  // Draws the tree with the same `choice` and puts eight fruits over it. The table is looked up
  // when the plant is drawn, by which time it is complete; the `?? ""` is there because a lookup
  // by name may yield undefined for the type checker.
  citrus: (choice, colours) =>
    (growths.tree?.(choice, colours) ?? "") +
    group(
      repeat(8, () => {
        const [x, y] = [choice.between(-46, 44), choice.between(-178, -96)];
        return ellipse(x, y, 10, 12, "#f2bf3c") + circle(x - 3, y - 4, 3, "#fbe08a");
      }),
    ),
  // Stake, leaves and fruit from back to front. The leaves alternate between left and right and
  // climb by 13 each, from 16 to 159 above the soil.
  tomato: (choice, { leaf: green, wood, warm }) =>
    line(
      [
        [0, 0],
        [0, -176],
      ],
      lighter(wood, 0.2),
      6,
    ) +
    group(
      repeat(12, (index) =>
        leaf(
          0,
          -16 - index * 13,
          choice.between(40, 60),
          15,
          index % 2 ? 64 : -64,
          index % 3 ? green : lighter(green, 0.14),
        ),
      ),
    ) +
    group(
      repeat(9, (index) => {
        // The sign changes from fruit to fruit, so they hang on alternate sides of the stake, 12
        // to 34 away from it and 15 further up each time.
        const [x, y] = [(index % 2 ? 1 : -1) * choice.between(12, 34), -24 - index * 15];
        // The fourth and the eighth fruit get a yellower tone, so that the crop looks unevenly
        // ripe.
        return (
          circle(x, y, choice.between(9, 13), index % 4 === 3 ? "#e9a43c" : warm) +
          circle(x - 3, y - 4, 3, lighter(warm, 0.5))
        );
      }),
    ),
  orchid: (choice, { leaf: green, light }) => {
    const petals = choice.pick(["#c97fa0", "#e3a6bd", light, "#a58fd0"]);
    // Petals are built above 0, 0, turned in steps of 72 degrees and moved to `x`, `y`; the centre
    // is placed there directly and painted last to cover the point where they meet.
    const blossom = (x: number, y: number, size: number) =>
      group([
        ...repeat(5, (petal) =>
          ellipse(0, -size * 0.7, size * 0.5, size * 0.72, {
            fill: petal % 2 ? petals : lighter(petals, 0.2),
            transform: `translate(${x} ${y}) rotate(${petal * 72})`,
          }),
        ),
        circle(x, y, size * 0.32, "#e9a43c"),
      ]);
    // The blossoms are set by hand along the arched stem, so a change to its path means moving
    // them as well. The disc at 94, -140 is a closed bud near the stem's end.
    return (
      group([-70, -38, 40, 74].map((angle) => leaf(0, 2, 66, 16, angle, green))) +
      path("M0 0C-6 -70 -10 -150 50 -178C70 -186 86 -170 92 -150", { stroke: darker(green, 0.1), width: 5 }) +
      blossom(22, -160, 19) +
      blossom(56, -182, 19) +
      blossom(84, -164, 16) +
      blossom(0, -126, 16) +
      circle(94, -140, 6, petals)
    );
  },
  hydrangea: (choice, { leaf: green }) => {
    const petals = choice.pick(["#8fb0d8", "#d796b4", "#a99ad6"]);
    // A dark disc with 22 small florets on it; the disc fills the gaps between them and gives the
    // ball its depth.
    const ball = (x: number, y: number, r: number) =>
      circle(x, y, r, darker(petals, 0.12)) +
      group(
        repeat(22, () => {
          // The square root spreads the florets evenly over the area; without it they would crowd
          // in the middle. For a radius of 34 a draw of 0.25 gives a distance of 17, so a quarter
          // of the florets fall within half the radius, which holds a quarter of the area.
          const [angle, distance] = [choice.between(0, 6.28), Math.sqrt(choice.next()) * r];
          return circle(
            x + Math.cos(angle) * distance,
            y + Math.sin(angle) * distance,
            7,
            choice.pick([petals, lighter(petals, 0.25), lighter(petals, 0.4)]),
          );
        }),
      );
    // Leaves lie behind, the two side balls next, and the higher middle one in front, overlapping
    // both.
    return (
      group(
        repeat(9, (index) =>
          leaf(0, 0, choice.between(74, 100), 27, -80 + index * 20, index % 2 ? green : lighter(green, 0.12)),
        ),
      ) +
      ball(-44, -92, 34) +
      ball(44, -96, 34) +
      ball(0, -134, 38)
    );
  },
  // Leaves alternate between the sides, starting 50 above the soil. The angle shrinks by 5 with
  // each, from 78 to 18 degrees, so the lower ones spread and the top ones stand up.
  fiddle: (choice, { leaf: green, wood }) =>
    line(
      [
        [0, 0],
        [4, -160],
      ],
      darker(wood, 0.16),
      8,
    ) +
    group(
      repeat(13, (index) =>
        leaf(
          2,
          -50 - index * 10,
          choice.between(60, 76),
          30,
          (index % 2 ? 1 : -1) * (78 - index * 5),
          index % 3 ? green : lighter(green, 0.16),
        ),
      ),
    ),
  strawberry: (choice, { leaf: green, warm }) =>
    group(
      repeat(15, (index) =>
        leaf(0, 0, choice.between(40, 64), 21, -98 + index * 14, index % 2 ? green : lighter(green, 0.14)),
      ),
    ) +
    group(
      [
        [-50, 8],
        [-26, 24],
        [30, 22],
        [54, 4],
        [6, 34],
      ].map(
        ([x = 0, y = 0]) =>
          path(`M${x * 0.3} -10Q${x} -16 ${x} ${y}`, { stroke: green, width: 3 }) +
          path(
            `M${x - 11} ${y}Q${x} ${y - 7} ${x + 11} ${y}Q${x + 9} ${y + 17} ${x} ${y + 22}Q${x - 9} ${y + 17} ${x - 11} ${y}Z`,
            warm,
          ) +
          circle(x - 3, y + 6, 1.6, "#fbe4a8") +
          circle(x + 4, y + 9, 1.6, "#fbe4a8"),
      ),
    ),
};

/**
 * In the order in which the table is written. `pottedPlant` picks from this list, so adding or
 * moving a kind can change which plant a given seed leads to.
 */
export const growthNames = Object.keys(growths);

/**
 * When `kind` is left out, its default is drawn while the arguments are unpacked, before the
 * colour of the pot. Naming a kind therefore saves one call to `choice` and shifts the draws after
 * it.
 */
export function pottedPlant(
  choice: SeededChoice,
  colours: Colours,
  {
    x,
    y,
    scale = 1,
    kind = choice.pick(growthNames),
    size = 78,
  }: { x: number; y: number; scale?: number; kind?: string; size?: number },
): Shape {
  const clay = choice.pick([
    colours.warm,
    colours.light,
    colours.accent,
    colours.metal,
    colours.soft,
    darker(colours.warm, 0.15),
  ]);
  // The pot's height follows from `size`, which leaves the plant itself unchanged; `scale`
  // enlarges both. The default of 78 gives 67.08.
  const height = size * 0.86;
  // The plant is lifted to 4 below the pot's upper edge and painted first, so the rim covers the
  // feet of the stems. A name that is not in the table skips the call instead of throwing.
  return group(
    [group([growths[kind]?.(choice, colours)], { transform: at(0, -height + 4) }), pot(size, height, clay)],
    { transform: at(x, y, scale) },
  );
}

/** A tree outdoors, with the light from the left. */
export function gardenTree(
  choice: SeededChoice,
  { leaf: green, leafWarm, wood }: Colours,
  x: number,
  y: number,
  scale = 1,
): Shape {
  const crown = choice.pick([green, leafWarm, darker(green, 0.12)]);
  // Six in ten trees are round, the others pointed. A round one takes twenty further calls to
  // `choice` for its dots, so the two forms leave the sequence at different places.
  const round = choice.chance(0.6);
  // In both forms the right side is darker, to agree with light from the left; the round crown
  // also has a lighter disc on its upper left.
  const shapes = round
    ? [
        circle(0, -190, 84, crown),
        circle(-54, -150, 56, darker(crown, 0.08)),
        circle(56, -148, 58, darker(crown, 0.14)),
        circle(-22, -216, 50, lighter(crown, 0.14)),
        ...repeat(10, () =>
          circle(choice.between(-90, 80), choice.between(-250, -120), 6, {
            fill: lighter(crown, 0.3),
            opacity: 0.6,
          }),
        ),
      ]
    : [
        path("M0 -330C66 -250 72 -150 62 -96Q0 -66 -62 -96C-72 -150 -66 -250 0 -330Z", crown),
        path("M0 -330C66 -250 72 -150 62 -96Q32 -82 8 -80C24 -160 22 -250 0 -330Z", {
          fill: darker(crown, 0.3),
          opacity: 0.4,
        }),
      ];
  // The trunk and its branches come before the crown, which hides their upper ends.
  return group(
    [
      ellipse(0, 0, 74, 9, { fill: "#14282b", opacity: 0.14 }),
      path("M-9 0L-6 -120L6 -120L9 0Z", darker(wood, 0.24)),
      path("M0 -84Q24 -104 34 -128M0 -70Q-22 -92 -30 -116", { stroke: darker(wood, 0.24), width: 6 }),
      ...shapes,
    ],
    { transform: at(x, y, scale) },
  );
}

/**
 * A row of overlapping discs whose centres run from `x` to `x` + `width`. The outermost ones reach
 * up to 46 past these ends, and the bar along the foot 20.
 */
export function bush(choice: SeededChoice, colour: string, x: number, y: number, width: number): Shape {
  // Roughly one disc per 46 units, but at least three. The minimum also keeps `count - 1` above
  // zero, by which the position is divided below. A width of 230 gives 5 discs, 57.5 apart.
  const count = Math.max(3, Math.round(width / 46));
  return group(
    repeat(count, (index) => {
      // Kept because it sets both the size and the height of the centre: each disc reaches one and
      // a half radii above `y` and half a radius below.
      const r = choice.between(30, 46);
      return circle(
        x + (index / (count - 1)) * width,
        y - r * 0.5,
        r,
        index % 2 ? colour : lighter(colour, 0.1),
      );
    }).concat(rect(x - 20, y - 20, width + 40, 20, { fill: colour, radius: 10 })),
  );
}

/** Grass along an edge. */
export function grass(
  choice: SeededChoice,
  colour: string,
  from: number,
  to: number,
  y: number,
  height = 26,
): Shape {
  // One blade every 13 units, so 0 to 130 gives ten, the last near 117. `to` must lie beyond
  // `from` for any to appear. Each blade is shifted, sized and tilted a little, and every third
  // one is lighter, which hides the even spacing.
  return group(
    repeat(Math.round((to - from) / 13), (index) =>
      leaf(
        from + index * 13 + choice.between(-4, 4),
        y,
        height * choice.between(0.6, 1.2),
        4,
        choice.between(-22, 22),
        index % 3 ? colour : lighter(colour, 0.18),
      ),
    ),
  );
}
