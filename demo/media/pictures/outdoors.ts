/** Scenes in the open: stores and gardens, the road, the town and the country around them. */
import {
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
} from "../drawing/drawing";
import { person } from "../drawing/figures";
import { type Scenery, chair, lettering, table } from "../drawing/furniture";
import { bush, gardenTree, grass, growthNames, leaf, pottedPlant } from "../drawing/plants";

/**
 * The shape is drawn around its own origin and then placed, so x and y mark the centre of the flat
 * base ellipse and scale grows everything from there. Opacity is set once on the group, which in
 * SVG fades the overlapping circles as one; setting it on each would show the overlaps as denser
 * patches.
 */
function cloud(x: number, y: number, scale: number): Shape {
  return group(
    [
      ellipse(0, 0, 90, 24, "#ffffff"),
      circle(-30, -16, 32, "#ffffff"),
      circle(16, -26, 42, "#ffffff"),
      circle(56, -8, 24, "#ffffff"),
    ],
    {
      transform: at(x, y, scale),
      opacity: 0.75,
    },
  );
}

/**
 * The backdrop is painted 40 units past horizon, so with the default of 620 it reaches 660 and no
 * gap opens where hills or ground with uneven edges start a little lower. Callers put this first
 * in their list, because it would cover anything drawn before it.
 */
export function sky({ choice, colours, fade, glow }: Scenery, horizon = 620): Shape {
  // Picked once and used for both the glow and the disc, which keeps the two concentric.
  const x = choice.between(220, 1380);
  const y = choice.between(120, 240);
  // The two lamps tests exclude each other, so a scene gets either four clouds or 34 small dots.
  // At exactly 0.5 the dots are chosen. Clouds are spread by adding 340 per index to a start of 60
  // to 400, so the last one lands between 1080 and 1420.
  return group([
    rect(0, 0, 1600, horizon + 40, fade(colours.sky)),
    circle(x, y, 330, glow(colours.sun, 0.7)),
    circle(x, y, 62, colours.sun),
    ...(colours.lamps < 0.5
      ? repeat(4, (index) =>
          cloud(choice.between(60, 400) + index * 340, choice.between(70, 250), choice.between(0.6, 1.25)),
        )
      : []),
    ...(colours.lamps >= 0.5
      ? repeat(34, () =>
          circle(choice.between(0, 1600), choice.between(0, 330), choice.between(1, 3), {
            fill: "#fff4d6",
            opacity: 0.8,
          }),
        )
      : []),
  ]);
}

/**
 * Layers run from far to near: each is painted over the one before and starts 62 units lower. A
 * call with y 540 and count 4 therefore has base heights 540, 602, 664 and 726.
 */
function hills({ choice, colours, fade }: Scenery, y: number, count = 3): Shape {
  const { leaf: green, leafWarm } = colours;
  return group(
    repeat(count, (index) => {
      // The amount given to mix falls by 0.5 / count per layer, so the whole range is used
      // whatever the count. With three layers it is 0.62, then about 0.45, then about 0.29; it
      // never drops to 0.12 or below.
      const colour = mix(index % 2 ? leafWarm : green, colours.sky[1], 0.62 - index * (0.5 / count));
      const top = y + index * 62;
      // Three offsets bend the whole ridge. The first shifts both the left end and the joint at x
      // 820, the second the right end and one control point, the third the two remaining control
      // points.
      const [a, b, c] = [choice.between(-70, 40), choice.between(-90, 30), choice.between(-60, 40)];
      // The S command mirrors the previous control point, which keeps the ridge smooth at x 820
      // for any offsets. The outline then drops to 900, the bottom of the scene, so the next layer
      // can overlap it without leaving a hole.
      return path(
        `M0 ${top + a}C260 ${top - 110 + b} 520 ${top + 60 + c} 820 ${top - 20 + a}S1320 ${top - 90 + c} 1600 ${top + b}L1600 900L0 900Z`,
        fade([lighter(colour, 0.1), darker(colour, 0.08)]),
      );
    }),
  );
}

/**
 * Works from back to front on a canvas 1600 wide and 900 high. The layout is fixed; choice varies
 * the goods, plants and some poses, and decides whether the bicycle is there at all.
 */
export function storeFront(art: Scenery): Shape {
  const { choice, colours, fade } = art;
  const { main, wood, light, warm, accent, metal, lamps } = colours;
  // Shared by the window bays and the entrance, so both turn to the deeper yellow together once
  // lamps rises above 0.5.
  const inside = lamps > 0.5 ? "#ffd993" : "#fbe9c8";
  // Draws one window 190 wide with its left edge at x. The eight goods fall into two rows of four:
  // index 5 gives column 1 and row 1, so it sits at x + 62 by the shelf at 616. The 76 in the
  // goods and in the shelves must stay equal. The frame comes last, to cover the edges of the
  // glass.
  const bay = (x: number) =>
    group([
      rect(x, 420, 190, 300, fade([inside, mix(inside, wood, 0.3)])),
      ...[0, 1].map((row) => rect(x + 16, 540 + row * 76, 158, 7, { fill: wood, opacity: 0.8 })),
      ...repeat(8, (index) =>
        rect(x + 24 + (index % 4) * 38, 540 + Math.floor(index / 4) * 76 - choice.between(24, 46), 24, 44, {
          fill: choice.pick([warm, accent, main, metal]),
          opacity: 0.55,
          radius: 4,
        }),
      ),
      circle(x + 95, 470, 13, "#fff3cf"),
      path(`M${x + 20} 720L${x + 110} 420L${x + 150} 420L${x + 60} 720Z`, { fill: "#ffffff", opacity: 0.16 }),
      rect(x, 420, 190, 300, { stroke: light, width: 10 }),
    ]);
  // The widths fit together: bays at 376 and 1034 end and begin at 566 and 1034, and the six
  // awning strips of 78 fill exactly that span above the entrance. Moving one means moving the
  // others. The held plant is placed near 0, 20 because it belongs to the figure's own
  // coordinates, not the scene's. When the chance fails, the last list entry is false, which group
  // has to accept.
  return group([
    sky(art),
    hills(art, 560, 2),
    gardenTree(choice, colours, 70, 740, 1.5),
    gardenTree(choice, colours, 1540, 740, 1.35),
    rect(150, 300, 1300, 430, fade([lighter(wood, 0.12), wood])),
    ...repeat(32, (index) =>
      line(
        [
          [172 + index * 40, 306],
          [172 + index * 40, 410],
        ],
        darker(wood, 0.16),
        3,
        0.5,
      ),
    ),
    rect(126, 280, 1348, 30, { fill: main, radius: 6 }),
    rect(600, 196, 400, 128, { fill: main, radius: 14 }),
    lettering(652, 224, 72, light),
    ...[180, 376, 1034, 1230].map(bay),
    rect(590, 400, 420, 326, { fill: fade([inside, lighter(inside, 0.4)]) }),
    rect(590, 400, 420, 326, { stroke: main, width: 16 }),
    line(
      [
        [800, 406],
        [800, 724],
      ],
      main,
      12,
    ),
    ...repeat(6, (index) =>
      path(
        `M${566 + index * 78} 386L${644 + index * 78} 386L${652 + index * 78} 430Q${612 + index * 78} 448 ${566 + index * 78 - 4} 430Z`,
        index % 2 ? light : warm,
      ),
    ),
    rect(0, 720, 1600, 180, fade([lighter(metal, 0.45), lighter(metal, 0.25)])),
    rect(0, 720, 1600, 8, { fill: "#14282b", opacity: 0.12 }),
    ...repeat(3, (index) =>
      line(
        [
          [0, 770 + index * 44],
          [1600, 770 + index * 44],
        ],
        darker(metal, 0.05),
        3,
        0.25,
      ),
    ),
    ...[210, 320, 440, 1090, 1210, 1340].map((x, index) =>
      pottedPlant(choice, colours, {
        x,
        y: 752 + (index % 2) * 18,
        scale: choice.between(0.95, 1.25),
        kind: choice.pick(["tulips", "flowers", "lavender", "tree", "fern"]),
      }),
    ),
    person(choice, { x: 690, y: 816, scale: 1, pose: choice.pick(["wave", "hip"]), apron: true }),
    person(choice, {
      x: 930,
      y: 838,
      scale: 1.04,
      pose: "carry",
      flip: true,
      holding: pottedPlant(choice, colours, { x: 0, y: 20, scale: 0.6 }),
    }),
    choice.chance(0.6) && bicycle(colours, 1300, 862, 0.9),
  ]);
}

/**
 * The origin lies on the ground between the wheels, so y is the line the tyres stand on. A rider
 * must be drawn in these same local coordinates, since it goes through the same transform as the
 * frame; left out, it is simply undefined in the list.
 */
function bicycle(
  { warm, ink, accent }: Scenery["colours"],
  x: number,
  y: number,
  scale = 1,
  rider?: Shape,
): Shape {
  // Shapes are joined with + as text, so the spokes need join(""); adding the array directly would
  // put commas between them. Each of the four lines crosses the hub from rim to rim, and 0.785 is
  // about an eighth of a turn, so four lines look like eight spokes.
  const wheel = (cx: number) =>
    circle(cx, -46, 44, { stroke: ink, width: 7 }) +
    circle(cx, -46, 5, ink) +
    repeat(4, (index) =>
      line(
        [
          [cx - 40 * Math.cos(index * 0.785), -46 - 40 * Math.sin(index * 0.785)],
          [cx + 40 * Math.cos(index * 0.785), -46 + 40 * Math.sin(index * 0.785)],
        ],
        ink,
        1.6,
        0.5,
      ),
    ).join("");
  // The rider comes last and so covers the saddle and handlebars where they overlap.
  return group(
    [
      ellipse(0, 0, 120, 8, { fill: "#14282b", opacity: 0.14 }),
      wheel(-76),
      wheel(82),
      path("M-76 -46L-16 -46L44 -112L-34 -112L-76 -46M-34 -112L-16 -46M44 -112L82 -46", {
        stroke: warm,
        width: 9,
      }),
      line(
        [
          [-34, -112],
          [-40, -134],
        ],
        ink,
        7,
      ),
      line(
        [
          [-58, -138],
          [-22, -138],
        ],
        ink,
        12,
      ),
      path("M44 -112L36 -150L64 -156", { stroke: ink, width: 7 }),
      rect(66, -150, 52, 36, { fill: accent, radius: 6 }),
      rider,
    ],
    { transform: at(x, y, scale) },
  );
}

/**
 * Paints its own full-height backdrop instead of calling sky, so it shows neither clouds nor dots.
 * Three benches of growing scale, with figures between them, give the depth.
 */
export function greenhouse(art: Scenery): Shape {
  const { choice, colours, fade } = art;
  const { leaf: green, light, metal, wood } = colours;
  // Plants stand at the middle of equal slots across a band from -20 to 1620: with 8 plants a slot
  // is 205 wide, and they run from 82.5 to 1517.5. The bench is painted after them and hides their
  // feet. Its top and front overlap only while scale is at least about 0.67; a smaller value would
  // open a gap between them.
  const row = (y: number, scale: number, count: number) =>
    group([
      ...repeat(count, (index) =>
        pottedPlant(choice, colours, {
          x: (1640 / count) * (index + 0.5) - 20,
          y,
          scale,
          kind: choice.pick(growthNames),
        }),
      ),
      rect(-10, y - 4, 1620, 20 * scale, { fill: lighter(wood, 0.12) }),
      rect(-10, y + 14 * scale, 1620, 60 * scale, { fill: fade([darker(wood, 0.1), darker(wood, 0.3)]) }),
    ]);
  // The nine ribs fan out from one point above the picture, at 800, -160, to feet from -200 to
  // 1800, symmetric about the centre. The two figures must come before the bench at 716, which
  // covers them from 712 down and makes them stand behind it.
  return group([
    rect(0, 0, 1600, 900, fade(colours.sky)),
    circle(420, 180, 420, art.glow(colours.sun, 0.7)),
    hills(art, 430, 2),
    rect(0, 0, 1600, 620, { fill: "#ffffff", opacity: 0.16 }),
    ...repeat(9, (index) =>
      line(
        [
          [800, -160],
          [index * 250 - 200, 620],
        ],
        lighter(light, 0.3),
        9,
        0.85,
      ),
    ),
    ...repeat(4, (index) =>
      path(`M0 ${70 + index * 120}Q800 ${-20 + index * 100} 1600 ${70 + index * 120}`, {
        stroke: lighter(light, 0.3),
        width: 7,
        opacity: 0.8,
      }),
    ),
    ...repeat(5, (index) => {
      const x = 160 + index * 320;
      // The leaves fan from 132 to 228 degrees in steps of 12 and are drawn before the basket,
      // which hides where they start. The wire begins 230 above the origin, so with origins at 200
      // and 226 its end lies at -30 or -4, just out of the picture.
      return group(
        [
          line(
            [
              [0, -230],
              [0, -60],
            ],
            metal,
            3,
          ),
          ...repeat(9, (twig) =>
            leaf(
              -40 + twig * 10,
              -36,
              choice.between(50, 92),
              9,
              180 + (twig - 4) * 12,
              twig % 2 ? green : lighter(green, 0.2),
            ),
          ),
          path("M-52 -60L52 -60Q44 -10 0 -8Q-44 -10 -52 -60Z", colours.warm),
        ],
        { transform: at(x, 200 + (index % 2) * 26) },
      );
    }),
    row(560, 0.78, 12),
    person(choice, {
      x: 430,
      y: 730,
      scale: 1.06,
      pose: "carry",
      apron: true,
      holding: pottedPlant(choice, colours, { x: 0, y: 20, scale: 0.6, kind: "tulips" }),
    }),
    person(choice, { x: 1130, y: 730, scale: 1.06, pose: choice.pick(["point", "hip"]), flip: true }),
    row(716, 1.12, 8),
    row(884, 1.5, 6),
  ]);
}

/**
 * The string of lights, the fence and the floor have fixed places; choice reaches only the plants,
 * the second figure's pose and what the helpers draw with it.
 */
export function terrace(art: Scenery): Shape {
  const { choice, colours, fade, glow } = art;
  const { wood, light, leaf: green, leafWarm, warm } = colours;
  // Both figures are painted before the chairs and the table, so the furniture covers them where
  // they overlap. The two small groups at y 702 come after the table because they stand on it and
  // would otherwise vanish behind it.
  return group([
    sky(art, 640),
    hills(art, 470, 3),
    bush(choice, darker(green, 0.1), -20, 680, 1640),
    ...repeat(21, (index) =>
      rect(index * 80 - 10, 520, 62, 190, {
        fill: index % 2 ? lighter(wood, 0.1) : lighter(wood, 0.2),
        radius: 8,
      }),
    ),
    rect(0, 560, 1600, 16, darker(wood, 0.1)),
    rect(0, 700, 1600, 200, fade([lighter(wood, 0.2), wood])),
    ...repeat(5, (index) =>
      line(
        [
          [0, 728 + index * 38],
          [1600, 728 + index * 38],
        ],
        darker(wood, 0.2),
        3,
        0.4,
      ),
    ),
    line(
      [
        [90, 720],
        [90, 120],
      ],
      darker(wood, 0.3),
      16,
    ),
    line(
      [
        [1510, 720],
        [1510, 120],
      ],
      darker(wood, 0.3),
      16,
    ),
    path("M90 130Q450 290 800 210T1510 130", { stroke: darker(wood, 0.4), width: 4 }),
    ...repeat(15, (index) => {
      // Runs from 0 to 1 inclusive, which holds only while the divisor is one less than the repeat
      // count of 15.
      const share = index / 14;
      const x = 110 + share * 1380;
      // Follows the curve of the wire above by eye, not from its path data: halfway along it gives
      // 212 where the wire is at 210, and at three quarters about 156 where the wire is near 150.
      // Reshaping the wire means adjusting these two sine terms as well.
      const y = 150 + Math.sin(share * Math.PI) * 62 + Math.sin(share * Math.PI * 2) * 38;
      // The bulb hangs 14 below the computed height. Its halo is present by day too, at 0.35, and
      // strengthens with lamps.
      return (
        circle(x, y + 14, 60, glow("#ffdf95", 0.35 + colours.lamps * 0.4)) + circle(x, y + 14, 11, "#ffe7ae")
      );
    }),
    pottedPlant(choice, colours, { x: 250, y: 800, scale: 2, kind: "olive", size: 90 }),
    pottedPlant(choice, colours, { x: 1390, y: 806, scale: 1.9, kind: "lavender" }),
    pottedPlant(choice, colours, { x: 1240, y: 790, scale: 1.2, kind: "flowers" }),
    person(choice, { x: 560, y: 830, scale: 1.22, pose: "sit" }),
    person(choice, { x: 1050, y: 830, scale: 1.22, pose: choice.pick(["wave", "sit"]), flip: true }),
    chair(art, 500, 850),
    chair(art, 1110, 850, true),
    table(art, 805, 868, 430, 150),
    group(
      [
        path("M-20 -80L20 -80L26 0L-26 0Z", { fill: lighter(colours.sky[0], 0.5), opacity: 0.85 }),
        rect(-24, -46, 48, 46, { fill: colours.accent, opacity: 0.8, radius: 4 }),
        ellipse(0, -46, 9, 9, leafWarm),
      ],
      { transform: at(740, 702) },
    ),
    group(
      [
        ellipse(0, -8, 76, 14, light),
        circle(-28, -24, 18, warm),
        circle(6, -28, 19, colours.accent),
        circle(34, -22, 16, leafWarm),
      ],
      { transform: at(880, 702) },
    ),
  ]);
}

/**
 * The middle is kept open for the winding road: trees, grass and figures are all placed in
 * relation to it, so a change to its path affects their ranges too.
 */
export function countryside(art: Scenery): Shape {
  const { choice, colours, fade } = art;
  const { leaf: green, leafWarm, soft } = colours;
  // The white cap repeats the summit point 520, 260 of the mountain outline, so the two paths must
  // move together. Trees with an even index stay between 20 and 620, odd ones between 960 and
  // 1560. Each is 26 lower and 0.085 larger than the last, so nearer trees are painted over
  // farther ones. The grass leaves 700 to 1000 free, where the road meets the lower edge.
  return group([
    sky(art),
    path(
      "M0 520L210 330L330 430L520 260L720 470L900 340L1130 500L1320 370L1600 530L1600 900L0 900Z",
      mix(colours.metal, colours.sky[1], 0.45),
    ),
    path("M520 260L470 306L520 330L548 312L588 330Z", { fill: "#ffffff", opacity: 0.75 }),
    hills(art, 540, 4),
    path(
      "M760 900C720 800 980 780 900 700C850 650 960 620 940 596L962 596C1000 630 920 660 980 710C1060 790 900 810 960 900Z",
      fade([lighter(soft, 0.2), soft]),
    ),
    ...repeat(8, (index) =>
      gardenTree(
        choice,
        colours,
        choice.between(20, 620) + (index % 2) * 940,
        640 + index * 26,
        0.4 + index * 0.085,
      ),
    ),
    ...repeat(choice.whole(2, 4), (index) =>
      person(choice, {
        x: 850 + index * 74,
        y: 836 - index * 14,
        scale: 0.74,
        pose: choice.pick(["walk", "wave", "point"]),
      }),
    ),
    grass(choice, darker(green, 0.06), 0, 700, 900, 50),
    grass(choice, darker(green, 0.06), 1000, 1600, 900, 50),
    ...repeat(26, () =>
      circle(
        choice.between(0, 1600),
        choice.between(820, 890),
        6,
        choice.pick([colours.warm, colours.accent, "#ffffff", leafWarm]),
      ),
    ),
  ]);
}

/**
 * The houses are built first as a list because their number depends on the widths picked, and only
 * then set into the scene between the tower and the waterfront.
 */
export function town(art: Scenery): Shape {
  const { choice, colours, fade } = art;
  const { warm, accent, soft, light, metal, leaf: green, ink, lamps } = colours;
  // Stands for the ordinary window colour by day as well: with lamps at 0.5 or less it is a mix of
  // ink and sky, not a glow.
  const lit = lamps > 0.5 ? "#ffd88f" : mix(ink, colours.sky[0], 0.5);
  const houses: Shape[] = [];
  // The step is at the end of the body, where x grows by the width just used, so neighbours touch
  // without a gap. Widths of 96 to 168 over the 1620 units from -20 give 10 to 17 houses, and the
  // last may run past the right edge. A width of zero would never end the loop.
  for (let x = -20; x < 1600;) {
    const width = choice.between(96, 168);
    const height = choice.between(190, 330);
    const colour = choice.pick([
      soft,
      accent,
      light,
      mix(warm, light, 0.3),
      mix(metal, light, 0.4),
      mix(green, light, 0.55),
    ]);
    // Measured up from a common ground line at 660, so roofs vary in height while the feet stay
    // level.
    const top = 660 - height;
    const gable = choice.chance(0.6);
    // Walls reach 10 below the ground line and are covered there by the strip painted later.
    // Window counts come from the size of the house: one 100 wide and 200 high gets 2 columns and
    // 3 rows. Dividing by 42 and 66 but spacing by 40 and 62 keeps the last window inside the
    // wall.
    houses.push(
      group([
        gable
          ? path(
              `M${x - 6} ${top + 4}L${x + width / 2} ${top - 74}L${x + width + 6} ${top + 4}Z`,
              darker(warm, 0.1),
            )
          : path(
              `M${x - 4} ${top + 4}L${x + 14} ${top - 44}L${x + width - 14} ${top - 44}L${x + width + 4} ${top + 4}Z`,
              darker(warm, 0.24),
            ),
        rect(x, top, width, height + 10, fade([lighter(colour, 0.12), colour])),
        rect(x + width * 0.76, top, width * 0.24, height, { fill: "#14282b", opacity: 0.07 }),
        ...repeat(Math.floor(height / 66), (row) =>
          group(
            repeat(Math.floor(width / 42), (index) =>
              rect(x + 16 + index * 40, top + 22 + row * 62, 20, 34, {
                fill: choice.chance(0.75) ? lit : darker(lit, 0.3),
                radius: 9,
              }),
            ),
          ),
        ),
      ]),
    );
    x += width;
  }
  // At most 1250, so the spire, which ends 88 further right, stays well inside the picture.
  const tower = choice.between(300, 1250);
  // The tower stops at 620 because the unbroken row of houses, painted after it, hides its foot.
  // Ripples are drawn at the origin and moved by putting a transform into the text; this needs
  // line to return an element ending in "/>", or they would all stay in the top left corner.
  // Walkers and bicycle use heights of 574 and 572 to stand on the bridge deck, which spans 566 to
  // 600, and so follow the arches in the list.
  return group([
    sky(art),
    hills(art, 500, 1),
    path(
      `M${tower} 620L${tower} 230L${tower + 40} 90L${tower + 80} 230L${tower + 80} 620Z`,
      mix(light, soft, 0.5),
    ),
    path(`M${tower - 8} 232L${tower + 40} 70L${tower + 88} 232Z`, mix(green, metal, 0.5)),
    circle(tower + 40, 290, 24, light) +
      line(
        [
          [tower + 40, 290],
          [tower + 40, 274],
        ],
        ink,
        4,
      ) +
      line(
        [
          [tower + 40, 290],
          [tower + 52, 296],
        ],
        ink,
        4,
      ),
    ...houses,
    rect(0, 660, 1600, 26, lighter(metal, 0.35)),
    rect(
      0,
      686,
      1600,
      214,
      fade([mix(colours.sky[0], colours.main, 0.3), mix(colours.sky[0], colours.main, 0.55)]),
    ),
    ...repeat(24, () =>
      line(
        [
          [0, 0],
          [choice.between(40, 130), 0],
        ],
        "#ffffff",
        4,
        0.22,
      ).replace("/>", ` transform="translate(${choice.whole(0, 1500)} ${choice.whole(716, 880)})"/>`),
    ),
    path(
      "M0 690C200 560 420 560 560 690L530 690C400 590 230 590 60 690ZM560 690C700 560 940 560 1080 690L1050 690C930 590 720 590 590 690ZM1080 690C1220 560 1440 560 1600 690L1570 690C1450 590 1240 590 1110 690Z",
      lighter(metal, 0.2),
    ),
    rect(0, 566, 1600, 34, { fill: lighter(metal, 0.42) }),
    ...repeat(4, (index) =>
      person(choice, { x: 200 + index * 330 + choice.between(0, 120), y: 574, scale: 0.34, pose: "walk" }),
    ),
    bicycle(colours, choice.between(500, 1100), 572, 0.6),
  ]);
}

/**
 * The van is drawn around a point on the road below its middle, so one random x shifts body,
 * driver and wheels together.
 */
export function delivery(art: Scenery): Shape {
  const { choice, colours, fade } = art;
  const { main, light, metal, ink, accent } = colours;
  const electric = choice.chance(0.6);
  // The order inside the van matters: the driver is painted over the windscreen and then cut off
  // by the door panel, which starts at -156, and the wheels cover the dark sill. The van reaches
  // about 400 to each side, so with x from 700 to 860 it stays in view. The bolt mark appears only
  // when electric is true.
  return group([
    sky(art),
    hills(art, 500, 3),
    ...repeat(6, (index) => gardenTree(choice, colours, 80 + index * 290, 690, choice.between(0.6, 0.95))),
    rect(0, 690, 1600, 210, fade([darker(metal, 0.35), darker(metal, 0.5)])),
    rect(0, 684, 1600, 12, lighter(metal, 0.4)),
    ...repeat(9, (index) => rect(40 + index * 190, 812, 100, 10, { fill: light, opacity: 0.8, radius: 4 })),
    group(
      [
        ellipse(0, 2, 420, 18, { fill: "#14282b", opacity: 0.25 }),
        rect(-400, -350, 560, 310, { fill: fade([lighter(main, 0.1), main]), radius: 18 }),
        lettering(-296, -236, 84, light),
        rect(-400, -90, 560, 18, { fill: accent }),
        path("M170 -270L270 -270Q300 -270 316 -240L362 -150Q392 -144 396 -110L396 -40L170 -40Z", light),
        path("M200 -246L262 -246Q282 -246 292 -226L326 -156L200 -156Z", mix(colours.sky[0], "#ffffff", 0.35)),
        person(choice, { x: 244, y: 8, scale: 0.58, pose: "type", half: true }),
        rect(170, -156, 226, 116, light),
        rect(170, -90, 226, 18, accent),
        rect(-400, -52, 800, 24, { fill: ink, radius: 8 }),
        ...[-260, 270].map(
          (x) => circle(x, -30, 54, ink) + circle(x, -30, 25, metal) + circle(x, -30, 8, ink),
        ),
        ellipse(388, -108, 10, 16, "#ffe7a8"),
        electric && path("M-340 -300L-372 -240L-350 -240L-362 -190L-318 -258L-342 -258Z", accent),
      ],
      { transform: at(choice.between(700, 860), 846) },
    ),
  ]);
}

export function solarRoof(art: Scenery): Shape {
  const { choice, colours, fade } = art;
  const { main, metal, warm, accent } = colours;
  // The grid is computed from the corners of the slanted face: the bottom edge runs from 0 to 240,
  // the top from 60 to 290 at -110. At share 0.5 the upright line goes from 120 to 175. Changing a
  // corner in the path requires the same change in both line formulas, or the grid will leave the
  // face.
  const panel = (x: number, y: number, scale: number) =>
    group(
      [
        line(
          [
            [20, 0],
            [40, 34],
          ],
          metal,
          8,
        ),
        line(
          [
            [200, 0],
            [216, 34],
          ],
          metal,
          8,
        ),
        path(
          "M0 0L60 -110L290 -110L240 0Z",
          fade([mix(main, "#3f7fa6", 0.65), mix(main, "#1f3f66", 0.7)], "diagonal"),
        ),
        ...[0.25, 0.5, 0.75].map((share) =>
          line(
            [
              [240 * share, 0],
              [60 + 230 * share, -110],
            ],
            "#ffffff",
            2.4,
            0.4,
          ),
        ),
        ...[0.33, 0.66].map((share) =>
          line(
            [
              [60 * share, -110 * share],
              [240 + 50 * share, -110 * share],
            ],
            "#ffffff",
            2.4,
            0.4,
          ),
        ),
        path("M36 -66L60 -110L130 -110L84 -30Z", { fill: "#ffffff", opacity: 0.16 }),
        path("M0 0L240 0L240 8L0 8Z", lighter(metal, 0.4)),
      ],
      { transform: at(x, y, scale) },
    );
  // The rear panels rise 6 per step, close to the roof's own slope of 40 over 1600. The front row
  // follows the figures so that they seem to stand behind it: its panels reach up to about 764,
  // above the figures' base at 846.
  return group([
    sky(art),
    hills(art, 520, 2),
    ...repeat(14, (index) =>
      rect(index * 122 - 20, 520 - choice.between(0, 90), 104, 200, {
        fill: mix(choice.pick([warm, accent, metal]), colours.sky[1], 0.6),
        radius: 4,
      }),
    ),
    path("M0 640L1600 600L1600 900L0 900Z", fade([lighter(metal, 0.45), lighter(metal, 0.2)])),
    path("M0 640L1600 600L1600 616L0 656Z", lighter(metal, 0.6)),
    ...repeat(6, (index) => panel(30 + index * 268, 720 - index * 6, 0.9)),
    person(choice, { x: 1130, y: 846, scale: 1.02, pose: "point", vest: true, helmet: true, flip: true }),
    person(choice, {
      x: 560,
      y: 846,
      scale: 1.02,
      pose: choice.pick(["hip", "carry"]),
      vest: true,
      helmet: true,
    }),
    ...repeat(5, (index) => panel(-80 + index * 370, 900, 1.24)),
  ]);
}

export function vegetableGarden(art: Scenery): Shape {
  const { choice, colours } = art;
  const { leaf: green, leafWarm, wood, warm, accent, metal } = colours;
  // Each entry draws one plant rooted at x, y, and a bed picks an entry by its index. The leaf
  // fans are symmetric about upright, for example -72 to 72 degrees in seven steps of 24, so
  // changing a count means changing the start angle too.
  const crops: ((x: number, y: number) => Shape)[] = [
    (x, y) =>
      group(
        repeat(7, (index) =>
          leaf(x, y, 46, 13, -72 + index * 24, index % 2 ? leafWarm : lighter(leafWarm, 0.2)),
        ),
      ),
    (x, y) =>
      line(
        [
          [x, y],
          [x, y - 120],
        ],
        lighter(wood, 0.2),
        5,
      ) +
      group(repeat(7, (index) => leaf(x, y - index * 16, 36, 12, index % 2 ? 60 : -60, green))) +
      [0, 1, 2, 3]
        .map((index) => circle(x + (index % 2 ? 15 : -15), y - 22 - index * 24, 9, index % 3 ? warm : accent))
        .join(""),
    (x, y) =>
      group(repeat(5, (index) => leaf(x, y, 56, 7, -40 + index * 20, green))) +
      ellipse(x, y + 2, 12, 9, warm),
    (x, y) =>
      group(
        repeat(6, (index) =>
          leaf(x, y - 4, 46, 20, -75 + index * 30, index % 2 ? green : darker(green, 0.12)),
        ),
      ) + circle(x, y - 8, 15, accent),
  ];
  // One plant fits per 64 units: a bed 380 wide gets five, the last at x + 296, and none comes
  // closer than 24 to the right end. The front board is painted last and hides the roots. The
  // remainder wraps large crop numbers round, and an index without an entry yields empty text
  // instead of an error.
  const bed = (x: number, y: number, width: number, crop: number) =>
    group([
      ellipse(x + width / 2, y + 74, width / 2 + 12, 10, { fill: "#14282b", opacity: 0.15 }),
      rect(x + 10, y - 12, width - 20, 30, { fill: "#5a4033", radius: 8 }),
      ...repeat(
        Math.floor(width / 64),
        (index) => crops[crop % crops.length]?.(x + 40 + index * 64, y - 4) ?? "",
      ),
      rect(x, y, width, 72, { fill: lighter(wood, 0.1), radius: 5 }),
      line(
        [
          [x + 6, y + 36],
          [x + width - 6, y + 36],
        ],
        darker(wood, 0.16),
        4,
        0.6,
      ),
    ]);
  // The sky ends at 600 and the ground starts at 590, so they overlap. The rear beds come before
  // the figures and the front beds after them: the figure at 1290 stands behind the bed from 960
  // to 1520, while the one at 810 is in the gap between the two. Crops are picked per bed, so the
  // same one may appear twice.
  return group([
    sky(art, 560),
    hills(art, 470, 2),
    bush(choice, darker(green, 0.08), 0, 600, 1600),
    rect(0, 590, 1600, 310, art.fade([leafWarm, mix(leafWarm, green, 0.45)])),
    gardenTree(choice, colours, 1440, 640, 1.35),
    group(
      [
        rect(-110, -220, 220, 220, lighter(wood, 0.22)),
        path("M-136 -210L0 -310L136 -210Z", warm),
        rect(-36, -130, 72, 130, darker(wood, 0.1)),
        ...repeat(5, (index) =>
          line(
            [
              [-90 + index * 44, -210],
              [-90 + index * 44, -4],
            ],
            darker(wood, 0.1),
            3,
            0.35,
          ),
        ),
      ],
      { transform: at(200, 640) },
    ),
    bed(380, 610, 380, choice.whole(0, 3)),
    bed(840, 610, 380, choice.whole(0, 3)),
    person(choice, {
      x: 810,
      y: 800,
      scale: 1.06,
      pose: "carry",
      apron: choice.chance(0.5),
      holding:
        rect(-50, -14, 100, 40, { fill: lighter(wood, 0.2), radius: 5 }) +
        circle(-24, -18, 17, warm) +
        circle(8, -20, 18, leafWarm) +
        circle(34, -16, 14, accent),
    }),
    person(choice, { x: 1290, y: 800, scale: 1.04, pose: choice.pick(["hip", "wave"]), flip: true }),
    bed(70, 780, 520, choice.whole(0, 3)),
    bed(960, 800, 560, choice.whole(0, 3)),
    group(
      [
        path("M-50 -90L50 -90L58 0L-58 0Z", metal),
        path("M56 -24L118 -88", { stroke: metal, width: 14 }),
        ellipse(124, -94, 20, 9, { fill: lighter(metal, 0.2), transform: "rotate(44 124 -94)" }),
        path("M-44 -90Q0 -160 44 -90", { stroke: darker(metal, 0.2), width: 9 }),
      ],
      { transform: at(720, 880) },
    ),
  ]);
}

export function beeMeadow(art: Scenery): Shape {
  const { choice, colours } = art;
  const { leaf: green, leafWarm, accent, warm, light, wood } = colours;
  // Stands on its origin, with the legs ending at y 0, so callers pass ground positions. The lid
  // is wider than the boxes by 12 on both sides.
  const hive = (x: number, y: number, colour: string) =>
    group(
      [
        ellipse(0, 0, 84, 9, { fill: "#14282b", opacity: 0.15 }),
        line(
          [
            [-50, 0],
            [-50, -30],
          ],
          wood,
          10,
        ),
        line(
          [
            [50, 0],
            [50, -30],
          ],
          wood,
          10,
        ),
        rect(-70, -110, 140, 80, { fill: colour, radius: 5 }),
        rect(-70, -192, 140, 78, { fill: lighter(colour, 0.2), radius: 5 }),
        rect(-82, -210, 164, 22, { fill: darker(wood, 0.1), radius: 6 }),
        rect(-24, -50, 48, 10, { fill: "#26393a", radius: 5 }),
      ],
      { transform: at(x, y) },
    );
  // The wing rotations name the wing's own centre; without it SVG would turn them about the bee's
  // origin and shift them off the body. Body and stripes follow the wings and cover their lower
  // ends.
  const bee = (x: number, y: number, scale: number, flip: boolean) =>
    group(
      [
        ellipse(-4, -17, 10, 15, { fill: "#ffffff", opacity: 0.8, transform: "rotate(-24 -4 -17)" }),
        ellipse(10, -16, 9, 13, { fill: "#ffffff", opacity: 0.7, transform: "rotate(22 10 -16)" }),
        ellipse(0, 0, 22, 14, "#f0b13c"),
        line(
          [
            [-6, -11],
            [-6, 11],
          ],
          "#2a2320",
          6,
        ),
        line(
          [
            [6, -11],
            [6, 11],
          ],
          "#2a2320",
          6,
        ),
        circle(22, -1, 8, "#2a2320"),
      ],
      { transform: at(x, y, scale, flip) },
    );
  const blossom = (x: number, y: number, height: number) => {
    const colour = choice.pick([warm, accent, light, "#8d83c4", "#d889a6"]);
    // Every petal is drawn with its tip at the origin, turned by a multiple of 45 degrees and then
    // moved to the top of the stem. SVG applies the rightmost transform first, so swapping the two
    // would swing the petals away from the flower. The centre changes to warm when the petals are
    // accent, to stay distinct from them.
    return group([
      line(
        [
          [x, y],
          [x, y - height],
        ],
        green,
        5,
      ),
      leaf(x, y - height * 0.3, 40, 9, choice.pick([-50, 50]), green),
      ...repeat(8, (petal) =>
        ellipse(0, -17, 8, 17, {
          fill: petal % 2 ? colour : lighter(colour, 0.16),
          transform: `translate(${x} ${y - height}) rotate(${petal * 45})`,
        }),
      ),
      circle(x, y - height, 11, colour === accent ? warm : "#e9a93c"),
    ]);
  };
  // The meadow begins at 770, below all three hives, but is painted after the figure at 786 and so
  // hides its feet. Flowers are spaced 47 apart from 20 to 1571, with roots at 882, 896 or 910 to
  // break up the row. Bees come last so that nothing covers them.
  return group([
    sky(art),
    hills(art, 500, 3),
    gardenTree(choice, colours, 160, 700, 1.2),
    hive(520, 730, colours.soft),
    hive(730, 752, accent),
    hive(940, 726, mix(green, light, 0.5)),
    person(choice, { x: 1230, y: 786, scale: 1.08, pose: "hip", flip: true }),
    rect(0, 770, 1600, 130, art.fade([leafWarm, green])),
    grass(choice, green, 0, 1600, 790, 50),
    ...repeat(34, (index) => blossom(20 + index * 47, 910 - (index % 3) * 14, choice.between(70, 190))),
    ...repeat(9, () =>
      bee(choice.between(160, 1450), choice.between(260, 660), choice.between(0.7, 1.5), choice.chance(0.5)),
    ),
  ]);
}

export function cyclists(art: Scenery): Shape {
  const { choice, colours } = art;
  const rider = (x: number, y: number, scale: number) => {
    const jersey = choice.pick([colours.main, colours.accent, colours.light, colours.metal]);
    const skin = choice.pick(["#f5cfb2", "#dc9f74", "#b57a50"]);
    // All points are in the bicycle's local coordinates: the hand at 58, -158 meets the handlebar
    // end at 64, -156, and the hip at -34, -146 rests just above the saddle. Changes to the frame
    // must be carried over here.
    const body = group([
      line(
        [
          [-34, -146],
          [14, -96],
          [-12, -34],
        ],
        colours.ink,
        24,
      ),
      path("M-52 -150C-50 -190 -16 -236 14 -250L40 -228C20 -200 -6 -160 -18 -134Z", jersey),
      line(
        [
          [22, -232],
          [46, -186],
          [58, -158],
        ],
        jersey,
        20,
      ),
      circle(58, -158, 9, skin),
      line(
        [
          [30, -244],
          [38, -256],
        ],
        skin,
        16,
      ),
      circle(48, -278, 27, skin),
      path("M18 -280C16 -314 76 -322 80 -284Q50 -296 18 -280Z", colours.warm),
      circle(60, -278, 3, "#2a2320"),
      path("M56 -264Q64 -260 68 -266", { stroke: "#9b4238", width: 3 }),
    ]);
    // Passing the body in, rather than drawing it beside the bicycle, applies the same position
    // and scale to both.
    return bicycle(colours, x, y, scale, body);
  };
  // Riders are 420 apart and each shifts by up to 40, so two are never closer than 340. At scale
  // 1.15 a bicycle is about 290 wide, which leaves room between the wheels; a larger scale or
  // shift uses that up. The road's edge line repeats the curve of its upper side and must change
  // with it.
  return group([
    sky(art),
    hills(art, 500, 4),
    ...repeat(7, (index) => gardenTree(choice, colours, 40 + index * 260, 720, choice.between(0.6, 1.1))),
    path("M0 760Q800 700 1600 760L1600 900L0 900Z", lighter(colours.soft, 0.3)),
    path("M0 760Q800 700 1600 760", { stroke: darker(colours.soft, 0.1), width: 6, opacity: 0.4 }),
    ...repeat(3, (index) => rider(360 + index * 420 + choice.between(-40, 40), 846 - (index % 2) * 20, 1.15)),
    grass(choice, colours.leaf, 0, 1600, 904, 40),
  ]);
}
