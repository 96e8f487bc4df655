/** Pictures without a place: things seen close up or from above, signs of a subject, and patterns. */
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
import { cardboardBox } from "../drawing/figures";
import { type Scenery, lettering, shelfBoard, smallThing } from "../drawing/furniture";
import { growthNames, leaf, pottedPlant } from "../drawing/plants";

/**
 * A shadow, moved 14 right and 18 down from its object; with no `ry` it is round. Call it just
 * before the object, with the same centre, so that the object covers most of it. Under the plate
 * in lunch() it reaches x 1090 where the plate ends at 1072, which leaves a rim of 18.
 */
const lay = (x: number, y: number, rx: number, ry = rx): Shape =>
  ellipse(x + 14, y + 18, rx, ry, { fill: "#14282b", opacity: 0.14 });

/**
 * The default colour is worked out just when the caller passes none, and only then does this
 * function draw from `choice`. Passing a colour to a call that had none can therefore change what
 * is drawn after it in the same picture.
 */
function backdrop(
  { colours, choice, fade }: Scenery,
  colour = choice.pick([
    colours.wall,
    colours.soft,
    mix(colours.leafWarm, colours.light, 0.6),
    mix(colours.accent, colours.light, 0.5),
  ]),
): Shape {
  return group([
    rect(0, 0, 1600, 900, fade([lighter(colour, 0.25), colour], "diagonal")),
    path("M0 0L620 0L180 900L0 900Z", { fill: "#ffffff", opacity: 0.1 }),
    path("M800 0L1000 0L560 900L360 900Z", { fill: "#ffffff", opacity: 0.08 }),
  ]);
}

export function plantShelf(art: Scenery): Shape {
  const { choice, colours } = art;
  // The items are drawn at 0, 0 and handed to shelfBoard() to be placed along the board. About
  // seven in ten are plants; the rest are small things, enlarged by another 1.5 to hold their own
  // beside them.
  const row = (y: number, count: number, scale: number) =>
    shelfBoard(
      art,
      120,
      y,
      1360,
      repeat(count, () =>
        choice.chance(0.72)
          ? pottedPlant(choice, colours, { x: 0, y: 0, scale, kind: choice.pick(growthNames) })
          : group([smallThing(art)], { transform: at(0, 0, scale * 1.5) }),
      ),
    );
  // The middle board has six items at the largest scale, the others seven at a smaller one: 1360
  // units leave about 227 for each of six and 194 for each of seven.
  return group([backdrop(art, colours.wall), row(330, 7, 1.15), row(620, 6, 1.3), row(880, 7, 1.1)]);
}

/**
 * Each dish is drawn around 0, 0 on a base with a radius of 170 to 176. lunch() enlarges it by
 * 1.12, which makes at most about 197 and stays within the ring of 214 on the plate. Keep a new
 * dish to that size.
 */
const dishes: ((art: Scenery) => Shape)[] = [
  ({ choice, colours: { leafWarm, warm, accent, leaf: green } }) =>
    circle(0, 0, 170, "#efe3c8") +
    repeat(30, () =>
      leaf(
        choice.between(-130, 130),
        choice.between(-120, 130),
        60,
        20,
        choice.between(0, 360),
        choice.pick([leafWarm, green, lighter(leafWarm, 0.2)]),
      ),
    ).join("") +
    repeat(8, () => {
      // Drawn once and used for all three circles, so that they stay together; separate draws
      // would scatter them.
      const [x, y] = [choice.between(-100, 100), choice.between(-100, 100)];
      return circle(x, y, 24, warm) + circle(x, y, 16, lighter(warm, 0.25)) + circle(x - 5, y - 4, 3, accent);
    }).join(""),
  ({ choice, colours: { warm, accent, leafWarm } }) =>
    circle(0, 0, 176, warm) +
    ellipse(-30, -30, 110, 70, { fill: lighter(warm, 0.25), opacity: 0.7 }) +
    path("M-80 10C-40 -40 0 60 44 0S110 30 120 -10", { stroke: "#fdf6ea", width: 18 }) +
    repeat(11, () =>
      leaf(choice.between(-90, 90), choice.between(-90, 90), 30, 10, choice.between(0, 360), leafWarm),
    ).join("") +
    repeat(16, () => circle(choice.between(-110, 110), choice.between(-110, 110), 7, accent)).join(""),
  ({ choice, colours: { warm, accent, leafWarm } }) =>
    circle(0, 0, 170, "#f6e6bf") +
    repeat(26, (index) =>
      path(
        `M${choice.between(-120, -40)} ${choice.between(-110, 110)}C${choice.between(-60, 0)} ${choice.between(-150, 150)} ${choice.between(0, 60)} ${choice.between(-150, 150)} ${choice.between(40, 120)} ${choice.between(-110, 110)}`,
        { stroke: index % 2 ? "#edc36b" : "#f4d78e", width: 11 },
      ),
    ).join("") +
    ellipse(0, 0, 80, 64, warm) +
    repeat(6, () =>
      leaf(choice.between(-40, 40), choice.between(-30, 40), 44, 17, choice.between(0, 360), leafWarm),
    ).join("") +
    repeat(12, () =>
      rect(choice.between(-60, 50), choice.between(-50, 40), 12, 5, {
        fill: lighter(accent, 0.6),
        radius: 2,
      }),
    ).join(""),
  ({ choice, colours: { accent, leaf: green, leafWarm } }) =>
    circle(0, 0, 170, "#f7efe0") +
    path("M-120 -40C-80 -130 60 -130 100 -60C140 20 40 60 -20 50C-90 50 -140 10 -120 -40Z", "#d99a4e") +
    repeat(16, () =>
      circle(choice.between(-90, 80), choice.between(-90, 20), choice.between(4, 9), {
        fill: "#b87430",
        opacity: 0.5,
      }),
    ).join("") +
    repeat(9, (index) =>
      ellipse(-100 + index * 25, 92 + (index % 2) * 18, 22, 16, index % 2 ? "#f2d27c" : "#ecc25e"),
    ).join("") +
    path("M60 -120A46 46 0 0 1 138 -74Z", accent) +
    repeat(8, () =>
      leaf(
        choice.between(-60, 100),
        choice.between(60, 120),
        26,
        8,
        choice.between(0, 360),
        choice.pick([green, leafWarm]),
      ),
    ).join(""),
];

/**
 * These kinds get the smaller scale in plantPortrait(), 2.7 instead of 3.2. The names must be
 * spelled like the detail in the picture's name.
 */
const tallPlants = ["citrus", "tree", "olive", "fiddle", "orchid", "tomato"];

/** One plant alone, as large as life. */
export function plantPortrait(art: Scenery, kind: string): Shape {
  const { choice, colours, fade } = art;
  const ground = choice.pick([
    colours.wall,
    colours.soft,
    mix(colours.accent, colours.light, 0.5),
    mix(colours.leafWarm, colours.light, 0.65),
    mix(colours.metal, colours.light, 0.55),
  ]);
  // Painted from back to front: wall, light, table top from y 730, shadow, then the plant with its
  // foot at 820. The shadow is centred at x 850, not 800, so it falls to the right. One small
  // thing is there in each picture, a second in about six of ten; the second stands 20 higher and
  // is smaller, so it looks further away.
  return group([
    rect(0, 0, 1600, 900, fade([lighter(ground, 0.3), ground])),
    circle(800, 430, 350, { fill: lighter(ground, 0.5), opacity: 0.65 }),
    path("M0 0L460 0L900 730L330 730Z", { fill: "#ffffff", opacity: 0.13 }),
    rect(0, 730, 1600, 170, fade([lighter(colours.wood, 0.3), colours.wood])),
    rect(0, 730, 1600, 8, { fill: lighter(colours.wood, 0.6), opacity: 0.7 }),
    ellipse(850, 822, 270, 24, { fill: "#14282b", opacity: 0.14 }),
    pottedPlant(choice, colours, { x: 800, y: 820, scale: tallPlants.includes(kind) ? 2.7 : 3.2, kind }),
    group([smallThing(art)], { transform: at(choice.pick([360, 1220]), 800, 1.9) }),
    choice.chance(0.6) && group([smallThing(art)], { transform: at(choice.pick([230, 1370]), 780, 1.6) }),
  ]);
}

/** A table laid for lunch, seen from above. */
export function lunch(art: Scenery): Shape {
  const { choice, colours } = art;
  const { warm, accent, light, wood, metal, leafWarm, main } = colours;
  const cloth = choice.pick([
    mix(wood, light, 0.35),
    mix(main, light, 0.25),
    mix(accent, light, 0.45),
    mix(warm, light, 0.5),
  ]);
  // Painted from the cloth upwards. The stripes are translucent, so they look brighter where two
  // cross, as in woven cloth. Fork and knife are drawn around 0, 0 and moved to x 450 and 1150,
  // each 350 from the middle of the plate at 800. The three ovals on the board turn about its
  // centre, 250 200, by 0, 24 and 48 degrees, and nine leaves at steps of 40 degrees close a full
  // circle.
  return group([
    rect(0, 0, 1600, 900, art.fade([lighter(cloth, 0.15), cloth], "diagonal")),
    ...repeat(10, (index) =>
      line(
        [
          [index * 180 - 20, 0],
          [index * 180 - 20, 900],
        ],
        lighter(cloth, 0.3),
        26,
        0.22,
      ),
    ),
    ...repeat(6, (index) =>
      line(
        [
          [0, index * 180 + 20],
          [1600, index * 180 + 20],
        ],
        lighter(cloth, 0.3),
        26,
        0.22,
      ),
    ),
    lay(800, 450, 276),
    circle(800, 450, 272, light),
    circle(800, 450, 214, { stroke: darker(light, 0.07), width: 6 }),
    group([choice.pick(dishes)(art)], { transform: at(800, 450, 1.12) }),
    group(
      [
        lay(0, 0, 8, 150),
        line(
          [
            [0, 20],
            [0, 190],
          ],
          lighter(metal, 0.35),
          18,
        ),
        path(
          "M-26 -170L-26 -60Q-26 10 0 20Q26 10 26 -60L26 -170L14 -170L14 -70L7 -70L7 -170L-7 -170L-7 -70L-14 -70L-14 -170Z",
          lighter(metal, 0.35),
        ),
      ],
      { transform: at(450, 450) },
    ),
    group(
      [
        lay(0, 0, 8, 150),
        line(
          [
            [0, 20],
            [0, 190],
          ],
          lighter(metal, 0.35),
          18,
        ),
        path("M-12 30L-12 -170Q30 -110 16 30Z", lighter(metal, 0.35)),
      ],
      { transform: at(1150, 450) },
    ),
    lay(1330, 210, 88),
    circle(1330, 210, 86, lighter(colours.sky[0], 0.5)),
    circle(1330, 210, 70, choice.pick([accent, warm, leafWarm])),
    circle(1300, 190, 17, { fill: "#ffffff", opacity: 0.45 }),
    lay(250, 200, 120),
    circle(250, 200, 118, lighter(wood, 0.35)),
    ...repeat(3, (index) =>
      ellipse(205 + index * 44, 186 + (index % 2) * 34, 46, 32, {
        fill: ["#c98a48", "#d99d58", "#bf7c3c"][index] ?? "#c98a48",
        transform: `rotate(${index * 24} 250 200)`,
      }),
    ),
    group(
      repeat(9, (index) => leaf(0, 0, 84, 20, index * 40, index % 2 ? leafWarm : colours.leaf)),
      { transform: at(1410, 730) },
    ),
    group(
      [
        rect(-90, -120, 180, 240, { fill: choice.pick([warm, main]), radius: 6, transform: "rotate(12)" }),
        line(
          [
            [-50, -70],
            [66, -46],
          ],
          light,
          6,
          0.6,
        ),
      ],
      { transform: at(220, 700) },
    ),
  ]);
}

/** Figures as a row of plants, each as high as its share. */
export function growingFigures(art: Scenery): Shape {
  const { choice, colours } = art;
  const { main, light, warm, accent, leaf: green, leafWarm, soft } = colours;
  // Drawn once and shared by the bars, the line and the dots, so that they agree. The base rises
  // by 52 a step, from 130 to 390, but chance moves each value by -60 to 70. The trend goes up,
  // while a single bar may be lower than the one before: 200 can be followed by 122.
  const heights = repeat(6, (index) => 130 + index * 52 + choice.between(-60, 70));
  const fills = [green, accent, leafWarm, warm, main, accent];
  // The line floats 70 above the first bar and 80 above the others, and the dots repeat the same
  // 700 and 690 to sit on its corners. After slice(1) the index starts at 0 again, which is why
  // the line continues from 494, the middle of the second bar.
  return group([
    backdrop(art),
    ...repeat(4, (index) =>
      line(
        [
          [180, 250 + index * 130],
          [1420, 250 + index * 130],
        ],
        "#ffffff",
        4,
        0.5,
      ),
    ),
    ...heights.map((height, index) => {
      // The bars are 140 wide and 204 apart, which leaves gaps of 64. Their middles lie at x + 70,
      // so at 290, 494 and so on; the line and dots have these numbers written out and must change
      // along with this one.
      const x = 220 + index * 204;
      // Each bar grows up from y 770, so its top is at 770 - height. The plain strip of 20 at the
      // foot squares off the lower corners that the radius of 18 rounds. A bar of 70 would leave
      // nothing for the highlight, so Math.max() keeps that at least 20 long.
      return group([
        ellipse(x + 70, 772, 90, 10, { fill: "#14282b", opacity: 0.14 }),
        rect(x, 770 - height, 140, height, {
          fill: art.fade([lighter(fills[index] ?? green, 0.16), fills[index] ?? green]),
          radius: 18,
        }),
        rect(x, 750, 140, 20, fills[index] ?? green),
        rect(x + 18, 790 - height, 14, Math.max(20, height - 70), {
          fill: "#ffffff",
          opacity: 0.22,
          radius: 7,
        }),
        leaf(x + 70, 772 - height, 76, 30, -42, leafWarm),
        leaf(x + 70, 772 - height, 84, 32, 36, green),
      ]);
    }),
    path(
      `M290 ${700 - (heights[0] ?? 0)}${heights
        .slice(1)
        .map((height, index) => `L${494 + index * 204} ${690 - height}`)
        .join("")}`,
      { stroke: main, width: 10, opacity: 0.85 },
    ),
    ...heights.map(
      (height, index) =>
        circle(290 + index * 204, (index ? 690 : 700) - height, 17, light) +
        circle(290 + index * 204, (index ? 690 : 700) - height, 10, main),
    ),
    rect(150, 770, 1300, 16, { fill: soft, radius: 8 }),
    rect(150, 770, 1300, 6, { fill: darker(soft, 0.2), radius: 3 }),
  ]);
}

export function safetyGear(art: Scenery): Shape {
  const { choice, colours } = art;
  const { accent, warm, light, metal, ink, main, leafWarm } = colours;
  // One outline serves for both hands; `flip` turns it round for the other one. The two calls
  // place them 330 to either side of the helmet.
  const glove = (x: number, flip: boolean) =>
    group(
      [
        path(
          "M-44 120L-50 10Q-52 -6 -40 -6L-38 -84Q-36 -98 -26 -96L-20 -30L-14 -112Q-10 -124 0 -120L2 -34L10 -110Q16 -120 24 -112L22 -28L32 -84Q40 -92 46 -82L42 20Q70 -10 78 10Q70 60 42 80L40 120Z",
          leafWarm,
        ),
        rect(-50, 112, 96, 44, { fill: accent, radius: 8 }),
      ],
      { transform: at(x, 660, 1.3, flip) },
    );
  // Drawn with its foot near y 0, so cones of different scale stand on the same ground at 830. The
  // pale bands follow the sloping sides: 64 below the tip, the half-width has grown from 16 by 64
  // * 50 / 228 to 30, where the upper band begins. Change the slope and the bands must follow.
  const cone = (x: number, scale: number) =>
    group(
      [
        ellipse(0, 4, 100, 14, { fill: "#14282b", opacity: 0.14 }),
        rect(-92, -22, 184, 26, { fill: darker(warm, 0.1), radius: 8 }),
        path("M-16 -250L16 -250L66 -22L-66 -22Z", warm),
        path("M-30 -186L30 -186L42 -134L-42 -134Z", light),
        path("M-48 -104L48 -104L58 -58L-58 -58Z", light),
      ],
      { transform: at(x, 830, scale) },
    );
  // The boot is drawn from x -210 to 44, not around 0. Placing it at 880 puts its middle at about
  // 797, over the shadow centred on 800.
  return group([
    backdrop(art, choice.pick([mix(accent, light, 0.4), colours.wall, mix(main, light, 0.6)])),
    circle(800, 430, 330, { fill: "#ffffff", opacity: 0.28 }),
    rect(0, 820, 1600, 80, { fill: "#14282b", opacity: 0.06 }),
    group(
      [
        path(
          "M-230 60C-236 -170 -120 -250 0 -250C120 -250 236 -170 230 60Z",
          art.fade([lighter(accent, 0.25), accent]),
        ),
        path("M-44 -246C-56 -120 -56 -40 -50 60L50 60C56 -40 56 -120 44 -246Q0 -254 -44 -246Z", {
          fill: lighter(accent, 0.4),
          opacity: 0.7,
        }),
        path("M-150 50C-160 -90 -110 -180 -80 -210M150 50C160 -90 110 -180 80 -210", {
          stroke: darker(accent, 0.16),
          width: 9,
          opacity: 0.6,
        }),
        path("M-270 62Q-280 40 -244 38L244 38Q280 40 270 62Q140 100 0 98T-270 62Z", darker(accent, 0.08)),
        rect(-34, -70, 68, 68, { fill: main, radius: 12 }),
        path("M-14 -54L14 -54L-14 -18L14 -18", { stroke: light, width: 8 }),
      ],
      { transform: at(800, 420) },
    ),
    glove(470, true),
    glove(1130, false),
    cone(220, 1.25),
    cone(1390, 1.1),
    ellipse(800, 800, 330, 18, { fill: "#14282b", opacity: 0.12 }),
    group(
      [
        path("M-200 0L-200 -130Q-200 -150 -180 -150L-110 -150L-90 -90Q20 -80 40 -20L40 0Z", ink),
        path("M-210 -4L44 -4L44 18L-210 18Z", metal),
        ...[0, 1, 2].map((index) =>
          line(
            [
              [-96 + index * 26, -104 + index * 16],
              [-66 + index * 26, -120 + index * 18],
            ],
            light,
            7,
          ),
        ),
      ],
      { transform: at(880, 790) },
    ),
  ]);
}

export function phoneInHand(art: Scenery): Shape {
  const { choice, colours } = art;
  const { main, warm, accent, light, ink, leaf: green, soft, metal } = colours;
  const skin = choice.pick(["#f2c4a2", "#dc9f74", "#a66a43"]);
  // `flip` mirrors just the outline, which moves the tail from the lower left to the lower right;
  // the sign is a separate group and stays readable. It is lifted by 32 because the body of the
  // bubble, without its tail, runs from -84 to 20. Spreading `false` adds no property, so an
  // unflipped bubble has no transform.
  const bubble = (x: number, y: number, colour: string, sign: Shape, flip = false) =>
    group(
      [
        path(
          "M-70 -56Q-70 -84 -42 -84L42 -84Q70 -84 70 -56L70 -8Q70 20 42 20L-10 20L-44 52L-40 20Q-70 18 -70 -8Z",
          { fill: colour, ...(flip && { transform: "scale(-1 1)" }) },
        ),
        group([sign], { transform: at(0, -32) }),
      ],
      { transform: at(x, y) },
    );
  const heart = path("M0 26C-44 -4 -30 -34 -12 -30Q-2 -28 0 -16Q2 -28 12 -30C30 -34 44 -4 0 26Z", light);
  // The palm is painted before the phone and the fingers after it, so that the hand seems to close
  // around it. The plain strip from y 150 to 190 squares off the lower corners of the rounded
  // header. The two cards start at 208 and 478 and are 250 high, so the second ends at 728, inside
  // the screen that ends at 754.
  return group([
    backdrop(art, choice.pick([main, mix(green, light, 0.35), mix(warm, light, 0.35)])),
    circle(800, 480, 380, { fill: "#ffffff", opacity: 0.15 }),
    path("M620 900C600 760 590 660 640 600L980 560C1040 640 1030 780 1010 900Z", skin),
    rect(640, 90, 330, 680, { fill: ink, radius: 46 }),
    rect(656, 106, 298, 648, { fill: light, radius: 32 }),
    rect(656, 106, 298, 84, { fill: main, radius: 30 }),
    rect(656, 150, 298, 40, main),
    lettering(756, 134, 28, light),
    ...[0, 1].map((index) =>
      group(
        [
          rect(0, 0, 262, 250, { fill: "#ffffff", radius: 14 }),
          rect(0, 0, 262, 130, { fill: index ? soft : mix(green, light, 0.4), radius: 14 }),
          circle(200, 40, 18, accent),
          path("M0 130L70 60L130 106L176 70L262 130Z", index ? warm : green),
          rect(18, 150, 200, 14, { fill: ink, radius: 7 }),
          rect(18, 176, 226, 10, { fill: mix(metal, light, 0.4), radius: 5 }),
          rect(18, 196, 160, 10, { fill: mix(metal, light, 0.4), radius: 5 }),
          circle(30, 226, 9, warm),
        ],
        { transform: at(674, 208 + index * 270) },
      ),
    ),
    path(
      "M654 470Q590 440 596 520Q600 580 650 600ZM650 610Q584 590 596 660Q604 710 652 720Z",
      lighter(skin, 0.08),
    ),
    path(
      "M960 620C900 560 880 640 900 700C930 800 1000 840 1010 900L1060 900C1070 780 1040 680 960 620Z",
      lighter(skin, 0.1),
    ),
    bubble(430, 320, warm, heart),
    bubble(
      1180,
      260,
      accent,
      circle(-28, 0, 9, light) + circle(0, 0, 9, light) + circle(28, 0, 9, light),
      true,
    ),
    bubble(1230, 560, green, path("M-26 -2L-6 18L28 -20", { stroke: light, width: 13 }), true),
    bubble(380, 610, metal, path("M-24 4L-4 -22L10 -4L24 -26", { stroke: light, width: 12 })),
    ...repeat(9, () =>
      circle(choice.between(120, 1500), choice.between(80, 820), choice.between(5, 13), {
        fill: "#ffffff",
        opacity: 0.4,
      }),
    ),
  ]);
}

export function parcels(art: Scenery): Shape {
  const { choice, colours } = art;
  // Builds from the floor up, so list the sizes from the bottom box to the top one. `y` is the
  // level on which the next box stands: for 280, 220 and 150 it is 800, then 598.4, then 440. Each
  // box is pushed up to 14 to either side, and later boxes are painted over those beneath.
  const stack = (x: number, sizes: number[]) => {
    let y = 800;
    return group(
      sizes.map((size) => {
        const box = group([cardboardBox(size)], {
          transform: at(x + choice.between(-14, 14), y - size * 0.1),
        });
        // Must come after the box is placed; moved up first, the lowest box would float above the
        // floor.
        y -= size * 0.72;
        return box;
      }),
    );
  };
  // The plant has fixed coordinates and does not follow the boxes. It stands on the second stack,
  // whose top is at 800 - (340 + 240) * 0.72, about 382, so new sizes there need a new y for the
  // plant. The arrow likewise floats above the last stack, whose top is at about 490.
  return group([
    backdrop(art),
    rect(0, 790, 1600, 110, { fill: "#14282b", opacity: 0.08 }),
    ellipse(800, 800, 700, 24, { fill: "#14282b", opacity: 0.13 }),
    stack(330, [280, 220, 150]),
    stack(660, [340, 240]),
    stack(1010, [300, 250, 170]),
    stack(1310, [240, 190]),
    pottedPlant(choice, colours, {
      x: 664,
      y: 392,
      scale: 1.25,
      kind: choice.pick(["monstera", "tulips", "fern"]),
    }),
    group(
      [
        path("M0 -60A60 60 0 1 1 -52 -30", { stroke: colours.main, width: 17 }),
        path("M-78 -44L-52 -4L-26 -44Z", colours.main),
      ],
      { transform: at(1310, 380) },
    ),
  ]);
}

/** A padlock, a key and a bait: passwords, letters that lie, locked screens. */
export function locked(art: Scenery): Shape {
  const { choice, colours } = art;
  const { main, accent, light, metal, ink, warm } = colours;
  // Drawn once because it decides two things: bait or padlock, and whether the row of dots
  // appears.
  const bait = choice.chance(0.5);
  // The hook's line begins at 540 - 560, above the upper edge, so it seems to come from outside
  // the picture. With the padlock, six dots run from x 640 to 960, centred on 800, five in the
  // main colour and the last in metal. With the bait the same six entries are empty strings. The
  // pale streaks come last and may lie over the laptop too.
  return group([
    backdrop(art, choice.pick([mix(main, "#14282b", 0.2), mix(colours.metal, light, 0.3), colours.wall])),
    circle(800, 450, 350, { fill: "#ffffff", opacity: 0.13 }),
    circle(800, 450, 260, { fill: "#ffffff", opacity: 0.13 }),
    rect(430, 220, 740, 450, { fill: ink, radius: 26 }),
    rect(454, 244, 692, 402, { fill: light, radius: 10 }),
    path("M350 670L1250 670L1300 740Q1300 760 1280 760L320 760Q300 760 300 740Z", lighter(metal, 0.25)),
    bait
      ? group(
          [
            path("M0 -560L0 -80A70 70 0 1 0 140 -80L140 -130", { stroke: metal, width: 15 }),
            path("M124 -118L140 -160L156 -118Z", metal),
            rect(-130, -150, 260, 170, { fill: mix(accent, light, 0.35), radius: 10 }),
            path("M-130 -146L0 -50L130 -146", { stroke: warm, width: 13 }),
            circle(112, -142, 30, warm),
            path("M112 -158L112 -140M112 -128L112 -127", { stroke: light, width: 8 }),
          ],
          { transform: at(800, 540) },
        )
      : group(
          [
            path("M-80 -30L-80 -100A80 80 0 0 1 80 -100L80 -30", { stroke: metal, width: 32 }),
            rect(-130, -50, 260, 210, { fill: art.fade([lighter(accent, 0.2), accent]), radius: 30 }),
            circle(0, 36, 27, ink),
            path("M-12 44L12 44L20 104L-20 104Z", ink),
          ],
          { transform: at(800, 430) },
        ),
    ...repeat(6, (index) => (bait ? "" : circle(640 + index * 64, 616, 11, index < 5 ? main : metal))),
    ...repeat(14, () =>
      rect(choice.between(40, 1560), choice.between(40, 860), choice.between(20, 90), 8, {
        fill: "#ffffff",
        opacity: 0.2,
        radius: 4,
      }),
    ),
  ]);
}

/** Leaves and circles in squares, as on the company's wrapping paper. */
export function pattern(art: Scenery): Shape {
  const { choice, colours } = art;
  const { main, warm, accent, soft, light, leaf: green, leafWarm } = colours;
  const tones = [main, warm, accent, soft, light, green, leafWarm];
  const tile = 200;
  return group(
    repeat(40, (index) => {
      // Eight tiles to a row: index 11 lands at x 600, y 200. Forty tiles make five rows and reach
      // y 1000, so the lowest row is cut in half by the picture's edge at 900.
      const [x, y] = [(index % 8) * tile, Math.floor(index / 8) * tile];
      const [ground, first, second] = choice.some(tones, 3) as [string, string, string];
      // All six motifs are built for each tile though one is used. That costs no draws, since none
      // of them asks `choice`, so their order in the list is what a seed depends on. The petals
      // are turned about 0, 0 first and then moved to 100 100; with the two transforms swapped
      // they would swing around the tile's corner.
      const motifs = [
        path(`M0 0A${tile} ${tile} 0 0 1 ${tile} ${tile}L0 ${tile}Z`, first) + circle(50, 150, 26, second),
        path(`M0 ${tile}A${tile} ${tile} 0 0 1 ${tile} 0A${tile} ${tile} 0 0 1 0 ${tile}Z`, first) +
          line(
            [
              [20, 180],
              [150, 50],
            ],
            second,
            7,
          ),
        circle(100, 100, 76, first) + circle(100, 100, 38, second),
        path("M0 0L200 0L100 100ZM0 200L200 200L100 100Z", first),
        repeat(4, (petal) =>
          ellipse(0, -46, 24, 46, {
            fill: petal % 2 ? first : second,
            transform: `translate(100 100) rotate(${petal * 90 + 45})`,
          }),
        ).join(""),
        path(`M0 100A100 100 0 0 1 200 100Z`, first) + path(`M0 200A100 100 0 0 1 200 200Z`, second),
      ];
      // The ground is one unit larger than the tile, so neighbours overlap and no hairline shows
      // between them. The quarter turn is about the tile's centre, 100 100, and so keeps a motif
      // in its square; a change of `tile` would need new numbers there and in most motifs.
      return group(
        [
          rect(0, 0, tile + 1, tile + 1, ground),
          group([choice.pick(motifs)], choice.chance(0.5) ? { transform: "rotate(90 100 100)" } : {}),
        ],
        { transform: at(x, y) },
      );
    }),
  );
}
