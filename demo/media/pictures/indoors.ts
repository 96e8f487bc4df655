/** Scenes under a roof: homes that Zavik furnishes, and the stores and offices where it works. */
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
import { cardboardBox, person } from "../drawing/figures";
import {
  type Scenery,
  chair,
  curtains,
  floorLamp,
  lettering,
  pendant,
  pictureFrame,
  room,
  rug,
  shelfBoard,
  smallThing,
  sofa,
  table,
  windowView,
} from "../drawing/furniture";
import { pottedPlant } from "../drawing/plants";

/**
 * Composes indoor scenes, each from a Scenery that supplies the colours, the gradients and the
 * random choices, and returns each as a single shape. Coordinates assume a space 1600 wide and 900
 * high, with y growing downwards. The order inside a group is the painting order, from the wall at
 * the back to the people and things in front, so moving an entry changes what hides what. Choices
 * are drawn while the entries are evaluated from top to bottom, so adding, removing or moving a
 * call can also change later picks. Optional pieces leave false in the list when chance decides
 * against them.
 */
export function livingRoom(art: Scenery): Shape {
  const { choice, colours } = art;
  // One draw decides the whole layout. If it is true, the window stands at x 190, the sofa at 960,
  // the plant at 590 and the lamp at 1370; otherwise they stand at 1070, 640, 1010 and 260. The
  // four pairs belong together: changing one number can put the lamp or the plant in front of the
  // window or the sofa.
  const left = choice.chance(0.5);
  const windowX = left ? 190 : 1070;
  const sofaX = left ? 960 : 640;
  // Pictures, rug, coffee table and cat are placed relative to sofaX and move with the sofa. The
  // table and the things on it are drawn around 0,0 in a group of their own and shifted together,
  // so their distances stay the same in both layouts.
  return group([
    room(art),
    windowView(art, windowX, 150, 330, 370),
    curtains(art, windowX, 118, 330, 560),
    pictureFrame(art, sofaX - 190, 190, 150, 190),
    pictureFrame(art, sofaX - 10, 150, 200, 140),
    pictureFrame(art, sofaX - 10, 316, 116, 110),
    rug(art, sofaX - 20, 828, 860),
    sofa(art, sofaX, 776, 560),
    floorLamp(art, left ? 1370 : 260, 760),
    pottedPlant(choice, colours, {
      x: left ? 590 : 1010,
      y: 772,
      scale: 1.5,
      kind: choice.pick(["monstera", "tree", "snake"]),
    }),
    group(
      [
        table(art, 0, 0, 300, 92),
        group([smallThing(art)], { transform: at(-60, -110) }),
        pottedPlant(choice, colours, { x: 60, y: -108, scale: 0.6, kind: "flowers" }),
      ],
      {
        transform: at(sofaX - 60, 862),
      },
    ),
    choice.chance(0.5) && cat(sofaX + 300, 856, colours.ink),
  ]);
}

/**
 * Drawn around the point between its paws, with the body rising from y 0 to the ear tips at -128,
 * so the caller passes the spot on the floor. Both ears are closed triangles in one path, mirrored
 * around x 0. As a constant it is set only once the module has loaded, which is early enough
 * because livingRoom reads it when called.
 */
const cat = (x: number, y: number, colour: string): Shape =>
  group(
    [
      path("M-34 0C-44 -50 -16 -76 4 -78C30 -76 40 -40 34 0Z", colour),
      circle(0, -92, 24, colour),
      path("M-21 -102L-18 -128L-3 -114ZM21 -102L18 -128L3 -114Z", colour),
      path("M32 -6C64 -6 70 -44 56 -56", { stroke: colour, width: 12 }),
    ],
    { transform: at(x, y) },
  );

export function kitchen(art: Scenery): Shape {
  const { choice, colours, fade } = art;
  const { light, main, warm, wood, metal, wall } = colours;
  // Picked once, outside the cupboard helper, so that the whole row shares one front colour. A
  // pick inside the helper could give each cupboard a different one.
  const front = choice.pick([main, warm, mix(main, light, 0.75), colours.accent]);
  const tile = lighter(wall, 0.35);
  // Draws one unit from y 600 to 800, with x as its left edge. With drawers there are three
  // handles, at y 620, 682 and 744, and two dividing lines, at 666 and 732; the lines start at
  // index 1 because nothing lies above the first drawer. Without drawers only the top handle
  // remains. The handle is 60 wide and centred: for x 306 and width 240 it starts at 306 + 120 -
  // 30 = 396.
  const cupboard = (x: number, width: number, drawers = false) =>
    group([
      rect(x, 600, width, 200, { fill: fade([lighter(front, 0.06), darker(front, 0.08)]), radius: 4 }),
      ...(drawers ? [0, 1, 2] : [0]).map((index) =>
        rect(x + width / 2 - 30, 620 + index * 62, 60, 8, { fill: lighter(wood, 0.3), radius: 4 }),
      ),
      ...(drawers ? [1, 2] : []).map((index) =>
        line(
          [
            [x + 4, 600 + index * 66],
            [x + width - 4, 600 + index * 66],
          ],
          darker(front, 0.25),
          3,
          0.5,
        ),
      ),
    ]);
  // Odd tile rows shift left by 40, half a step. A tile is darker when index * 7 + row * 3 divides
  // by 5: index 0 in row 0, index 1 in row 1, index 2 in row 2, then every fifth one along, which
  // gives slanting lines without a random draw. The tiles end at y 568, just above the worktop.
  // The units leave gaps of 6: 60 to 300, 306 to 546, the oven from 552 to 812 and so on, so a new
  // width means moving its neighbours. The worktop follows the units to cover their upper edge,
  // and the cook comes after both.
  return group([
    room(art, 800),
    ...repeat(4, (row) =>
      group(
        repeat(20, (index) =>
          rect(10 + index * 80 - (row % 2) * 40, 404 + row * 42, 76, 38, {
            fill: (index * 7 + row * 3) % 5 ? tile : darker(tile, 0.05),
            radius: 3,
          }),
        ),
      ),
    ),
    windowView(art, 620, 130, 320, 230, false),
    shelfBoard(
      art,
      110,
      300,
      420,
      repeat(5, () => smallThing(art)),
    ),
    shelfBoard(art, 110, 180, 420, [
      pottedPlant(choice, colours, { x: 0, y: 0, scale: 0.5, kind: "herbs" }),
      smallThing(art),
      smallThing(art),
      smallThing(art),
    ]),
    shelfBoard(art, 1040, 300, 440, [
      smallThing(art),
      smallThing(art),
      pottedPlant(choice, colours, { x: 0, y: 0, scale: 0.55, kind: "fern" }),
      smallThing(art),
    ]),
    rect(60, 790, 1480, 16, { fill: "#14282b", opacity: 0.25 }),
    cupboard(60, 240),
    cupboard(306, 240, true),
    rect(552, 600, 260, 200, { fill: darker(metal, 0.25), radius: 4 }),
    rect(576, 660, 212, 110, { fill: "#26393a", radius: 8 }),
    ellipse(682, 730, 84, 26, { fill: "#f2a24e", opacity: 0.55 }),
    rect(576, 640, 212, 8, { fill: lighter(metal, 0.4), radius: 4 }),
    cupboard(818, 240),
    cupboard(1064, 240, true),
    cupboard(1310, 230),
    rect(44, 572, 1512, 32, { fill: lighter(wood, 0.2), radius: 6 }),
    rect(44, 594, 1512, 10, { fill: darker(wood, 0.1), opacity: 0.5 }),
    path("M900 572L900 500Q900 470 930 470Q956 470 956 496", { stroke: lighter(metal, 0.2), width: 11 }),
    group(
      [
        rect(-52, -54, 104, 54, { fill: warm, radius: 10 }),
        rect(-58, -62, 116, 12, { fill: darker(warm, 0.12), radius: 6 }),
        circle(0, -68, 8, colours.ink),
      ],
      { transform: at(690, 572) },
    ),
    path("M664 492q-14 -18 0 -36q14 -18 0 -36M700 488q-14 -18 0 -36q14 -18 0 -34", {
      stroke: "#ffffff",
      width: 6,
      opacity: 0.35,
    }),
    rect(170, 548, 190, 24, { fill: wood, radius: 8 }),
    ...[0, 1, 2, 3].map((index) =>
      circle(
        214 + index * 34,
        536,
        18,
        [colours.leafWarm, warm, colours.accent, colours.leaf][index] ?? warm,
      ),
    ),
    pottedPlant(choice, colours, { x: 1420, y: 574, scale: 0.9, kind: "herbs" }),
    person(choice, {
      x: choice.pick([480, 1180]),
      y: 866,
      scale: 1.28,
      pose: "carry",
      apron: choice.chance(0.4),
      holding:
        rect(-46, -34, 92, 44, { fill: colours.accent, radius: 12 }) +
        rect(-54, -40, 108, 10, { fill: darker(colours.accent, 0.15), radius: 5 }),
    }),
    pendant(art, 360, 120, 46, colours.accent),
    pendant(art, 1260, 120, 46, colours.accent),
  ]);
}

export function lampDepartment(art: Scenery): Shape {
  const { choice, colours } = art;
  // The base tone for the wall and the floor; both gradients are mixed from it, so this one line
  // sets how dark the hall is.
  const dark = mix(colours.main, "#14282b", 0.4);
  const shades = [colours.accent, colours.warm, colours.soft, colours.light, colours.leafWarm];
  // A shallow copy with another lamps value, handed only to the hanging and standing lamps. The
  // scenery itself keeps its own value for the other pieces, while both share the same choice
  // object and thus the same run of random picks.
  const shining = { ...art, colours: { ...colours, lamps: 0.45 } };
  // Splits the width into equal slots and hangs one lamp near the middle of each, at most 24 to
  // either side. With 9 lamps a slot is about 178 wide, so the first hangs around x 89 and the
  // last around 1511. Low and high bound the vertical value given to pendant, and size varies from
  // 0.85 to 1.2 times the given one.
  const hang = (count: number, low: number, high: number, size: number) =>
    repeat(count, (index) =>
      pendant(
        shining,
        (1600 / count) * (index + 0.5) + choice.between(-24, 24),
        choice.between(low, high),
        size * choice.between(0.85, 1.2),
        choice.pick(shades),
      ),
    );
  // Depth comes from two rows: thirteen small lamps at opacity 0.6 first, then nine larger ones
  // that hang lower and cover them. The small ones sit in a group of their own so that the opacity
  // applies to them alone. The light pools must follow the floor, which would otherwise hide them.
  // The sofa gets a copy of the colours in which warm replaces main.
  return group([
    rect(0, 0, 1600, 900, art.fade([darker(dark, 0.3), dark, mix(dark, colours.warm, 0.3)])),
    group(hang(13, 70, 190, 34), { opacity: 0.6 }),
    ...hang(9, 170, 400, 62),
    rect(0, 740, 1600, 160, art.fade([mix(dark, colours.wood, 0.55), mix(dark, colours.wood, 0.25)])),
    ...repeat(3, (index) => ellipse(240 + index * 560, 830, 330, 46, art.glow("#ffdf9e", 0.3))),
    floorLamp(shining, 130, 790),
    floorLamp(shining, 1490, 796),
    sofa({ ...art, colours: { ...colours, main: colours.warm } }, 1140, 800, 440),
    person(choice, { x: 470, y: 850, scale: 1.22, pose: "reach", apron: true }),
    person(choice, { x: 690, y: 856, scale: 1.22, pose: "hip", flip: true }),
  ]);
}

export function storeAisle(art: Scenery): Shape {
  const { choice, colours } = art;
  const { wood, light } = colours;
  // A back panel from y 190 to 750 with four shelves in front of it. The helper sits inside the
  // scene because it needs its art and choices, and each call fills the shelves anew, so the racks
  // differ.
  const rack = (x: number, width: number) =>
    group([
      rect(x, 190, width, 560, { fill: darker(colours.wall, 0.08), radius: 6 }),
      ...[0, 1, 2, 3].map((row) => {
        // The upper edge of the shelf board, on which the goods stand: 310, 446, 582 and 718. The
        // last board ends at 732, still within the panel.
        const y = 310 + row * 136;
        // One place per full 92 units of width: 4 for a rack of 420, 5 for one of 480. The places
        // are then spread over the width less 40, so the steps become 95 and 88. In the rack at x
        // 70 the goods stand at 120, 215, 310 and 405.
        const count = Math.floor(width / 92);
        // The plant is drawn at 0,0 because smallThing takes no position; the group around them
        // moves either one to its place. The board and its label come after the goods and
        // therefore cover their lower edge.
        return group([
          ...repeat(count, (index) =>
            group(
              [
                choice.chance(0.3)
                  ? pottedPlant(choice, colours, { x: 0, y: 0, scale: 0.5 })
                  : smallThing(art),
              ],
              { transform: at(x + 50 + index * ((width - 40) / count), y) },
            ),
          ),
          rect(x - 6, y, width + 12, 14, { fill: wood, radius: 4 }),
          rect(x + 20, y + 14, 54, 22, { fill: lighter(light, 0.4), radius: 3 }),
        ]);
      }),
    ]);
  // The sign band from y 40 to 116 stays clear of the racks, which begin at 190. The two people
  // get separate ranges, 470 to 560 and 820 to 920, so their positions cannot coincide. The plant
  // follows the trolley in one group, so it is painted over the wires and moves along with them.
  return group([
    room(art, 740),
    rack(70, 420),
    rack(560, 420),
    rack(1050, 480),
    rect(0, 40, 1600, 76, colours.main),
    lettering(640, 56, 44, light),
    ...[180, 420, 1140, 1400].map((x) => pendant(art, x, 170, 34, colours.ink)),
    person(choice, {
      x: choice.between(470, 560),
      y: 850,
      scale: 1.2,
      pose: choice.pick(["point", "reach"]),
      apron: true,
    }),
    person(choice, {
      x: choice.between(820, 920),
      y: 856,
      scale: 1.2,
      pose: choice.pick(["stand", "hip"]),
      flip: true,
    }),
    group([trolley(colours.metal, colours), pottedPlant(choice, colours, { x: 0, y: -86, scale: 0.8 })], {
      transform: at(1140, 866),
    }),
  ]);
}

/**
 * Drawn around the floor point between the wheels, which reach down to about y 0. The basket spans
 * -150 to -60, and the handle rises to the right as far as 118,-186. The caller puts its load at y
 * -86, so a change to the basket's height has to be matched there.
 */
const trolley = (metal: string, { ink }: Scenery["colours"]): Shape =>
  group([
    path("M-90 -150L-70 -60L70 -60L92 -180L118 -186", { stroke: metal, width: 8 }),
    path("M-84 -120L84 -120M-78 -90L78 -90", { stroke: metal, width: 4 }),
    line(
      [
        [-62, -60],
        [-56, -20],
      ],
      metal,
      7,
    ),
    line(
      [
        [62, -60],
        [56, -20],
      ],
      metal,
      7,
    ),
    circle(-56, -10, 11, ink),
    circle(56, -10, 11, ink),
  ]);

export function checkout(art: Scenery): Shape {
  const { choice, colours } = art;
  const { main, light, wood, ink, metal, accent } = colours;
  // The order builds the depth: the cashier comes before the counter, whose front from y 540 to
  // 820 hides the legs, and the customer comes last and stands before it. The counter top is 24
  // wider than the front on either side and covers its upper edge. Till and plant stand at y 522,
  // close to the top's upper edge at 520, and would have to move with it.
  return group([
    room(art, 720),
    shelfBoard(
      art,
      90,
      300,
      420,
      repeat(5, () => smallThing(art)),
    ),
    shelfBoard(
      art,
      90,
      450,
      420,
      repeat(5, () => smallThing(art)),
    ),
    rect(640, 120, 400, 130, { fill: main, radius: 16 }),
    lettering(706, 158, 54, light),
    windowView(art, 1180, 150, 300, 320),
    person(choice, { x: 800, y: 790, scale: 1.3, pose: "type", apron: true }),
    pottedPlant(choice, colours, { x: 140, y: 800, scale: 1.5, kind: "tree" }),
    rect(470, 540, 760, 280, { fill: art.fade([lighter(wood, 0.1), darker(wood, 0.1)]), radius: 12 }),
    ...repeat(9, (index) =>
      line(
        [
          [540 + index * 78, 580],
          [540 + index * 78, 810],
        ],
        darker(wood, 0.2),
        4,
        0.35,
      ),
    ),
    rect(446, 520, 808, 34, { fill: lighter(light, 0.2), radius: 10 }),
    group(
      [
        rect(-64, -96, 128, 84, { fill: ink, radius: 10 }),
        rect(-54, -86, 108, 62, { fill: lighter(accent, 0.5), radius: 4 }),
        rect(-12, -14, 24, 14, metal),
      ],
      { transform: at(960, 522) },
    ),
    pottedPlant(choice, colours, {
      x: 580,
      y: 522,
      scale: 0.85,
      kind: choice.pick(["tulips", "flowers", "lavender"]),
    }),
    person(choice, {
      x: 1150,
      y: 866,
      scale: 1.36,
      pose: "carry",
      flip: true,
      holding: pottedPlant(choice, colours, { x: 0, y: 22, scale: 0.62 }),
    }),
  ]);
}

export function office(art: Scenery): Shape {
  const { choice, colours } = art;
  const { light, accent, warm, leaf, ink } = colours;
  // Drawn before the room, so these five picks come ahead of those for the furniture. Moving the
  // line into the group below would change the order in which choices are used, and with it the
  // scene.
  const heights = repeat(5, () => choice.between(40, 130));
  // The bars stand on a common base at y 360, so the top is 360 minus the height: 100 gives 260,
  // and the tallest, 130, gives 230, still on the screen, which starts at 126. Their colours
  // repeat after three, so the fourth bar is leaf again. The people come before the table, which
  // is painted over them, and the laptop, papers and plant come after it so that they lie on top.
  return group([
    room(art, 700),
    windowView(art, 100, 130, 360, 330),
    rect(560, 110, 520, 310, { fill: ink, radius: 14 }),
    rect(576, 126, 488, 278, { fill: lighter(light, 0.3), radius: 6 }),
    ...heights.map((height, index) =>
      rect(620 + index * 56, 360 - height, 36, height, {
        fill: [leaf, accent, warm][index % 3] ?? leaf,
        radius: 6,
      }),
    ),
    path("M930 330A56 56 0 1 1 1000 240L970 276Z", warm),
    path("M1010 250A56 56 0 0 1 940 342L972 284Z", accent),
    pottedPlant(choice, colours, { x: 1450, y: 770, scale: 1.7, kind: "monstera" }),
    pendant(art, 620, 90, 30),
    person(choice, { x: 420, y: 800, scale: 1.24, pose: "sit", half: true }),
    person(choice, { x: 640, y: 796, scale: 1.24, pose: choice.pick(["type", "sit"]), half: true }),
    person(choice, { x: 950, y: 796, scale: 1.24, pose: "sit", half: true, flip: true }),
    person(choice, { x: 1290, y: 836, scale: 1.3, pose: "point", flip: true }),
    table(art, 720, 880, 940, 260),
    group([rect(-70, -84, 140, 84, { fill: colours.metal, radius: 8 }), circle(0, -42, 9, light)], {
      transform: at(640, 604),
    }),
    group([smallThing(art)], { transform: at(860, 604) }),
    rect(930, 592, 120, 10, { fill: light, radius: 2, transform: "rotate(-4 990 596)" }),
    pottedPlant(choice, colours, { x: 480, y: 606, scale: 0.5, kind: "herbs" }),
  ]);
}

export function warehouse(art: Scenery): Shape {
  const { choice, colours } = art;
  const { metal, accent, warm, light } = colours;
  // Fills four shelves with boxes of random width. The two posts come after the shelves and cover
  // the ends of the beams, which stick out by 8 on either side.
  const rack = (x: number, width: number) =>
    group([
      ...[0, 1, 2, 3].map((row) => {
        // The upper edge of each beam: 250, 402, 554 and 706.
        const y = 250 + row * 152;
        // Runs from left to right as the left edge of the next box, counted from the rack's own x.
        // The loop stops once it reaches width - 80, which is 480 for a rack of 560. Each turn
        // adds between 66 and 136, so a shelf takes four to eight turns.
        let offset = 12;
        const boxes: Shape[] = [];
        while (offset < width - 80) {
          const size = choice.between(62, 118);
          // About one box in ten is left out. The offset still grows by its size below, so a gap
          // as wide as the box remains instead of the next one closing up. The shift by half the
          // size puts the box's middle there: size 100 at offset 12 in the rack at x 80 lands at
          // 142.
          if (choice.chance(0.9))
            boxes.push(group([cardboardBox(size)], { transform: at(x + offset + size / 2, y - size * 0.1) }));
          offset += size + choice.between(4, 18);
        }
        // The beam follows its boxes and so covers their lower edges where they overlap.
        return group([...boxes, rect(x - 8, y, width + 16, 16, { fill: warm, radius: 2 })]);
      }),
      rect(x - 14, 90, 18, 680, { fill: darker(metal, 0.35), radius: 3 }),
      rect(x + width - 4, 90, 18, 680, { fill: darker(metal, 0.35), radius: 3 }),
    ]);
  // The lane between the racks runs from x 640 to 980, and its marked lines spread from 690 and
  // 920 at the back to 500 and 1110 in front. The lamps get a copy of choice whose whole() answers
  // 0, so whatever pendant decides with it comes out the same for all three; the copy leaves the
  // real choice untouched for the figures after them. The forklift and the people come last, in
  // front of the racks.
  return group([
    rect(0, 0, 1600, 760, art.fade([mix(colours.wall, metal, 0.35), lighter(colours.wall, 0.1)])),
    ...repeat(5, (index) =>
      line(
        [
          [index * 400 - 100, 0],
          [index * 400 + 60, 90],
        ],
        darker(metal, 0.2),
        10,
        0.3,
      ),
    ),
    rect(0, 84, 1600, 10, { fill: darker(metal, 0.2), opacity: 0.4 }),
    rect(0, 740, 1600, 160, art.fade([darker(colours.floor, 0.16), mix(colours.floor, metal, 0.4)])),
    path("M700 740L910 740L1090 900L520 900Z", { fill: light, opacity: 0.16 }),
    line(
      [
        [690, 740],
        [500, 900],
      ],
      accent,
      12,
    ),
    line(
      [
        [920, 740],
        [1110, 900],
      ],
      accent,
      12,
    ),
    rack(80, 560),
    rack(980, 560),
    ...[320, 800, 1270].map((x) =>
      pendant({ ...art, choice: { ...choice, whole: () => 0 } }, x, 150, 44, darker(metal, 0.4)),
    ),
    forklift(art, choice.between(700, 780), 840),
    person(choice, {
      x: choice.between(360, 470),
      y: 866,
      scale: 1.16,
      pose: "carry",
      vest: true,
      helmet: choice.chance(0.5),
      holding: cardboardBox(86),
    }),
    person(choice, {
      x: choice.between(1180, 1300),
      y: 862,
      scale: 1.16,
      pose: "point",
      flip: true,
      vest: true,
      helmet: true,
    }),
  ]);
}

function forklift({ choice, colours }: Scenery, x: number, y: number): Shape {
  const { accent, ink, metal } = colours;
  // The origin lies on the floor under the truck, and the load points to the right. The driver
  // comes before the bodywork and the cab frame, so both are painted over the figure. The forks
  // begin at x 114, exactly where the mast of 100 plus 14 ends; pallet and boxes are placed by
  // hand above them and must move along if the forks do.
  return group(
    [
      ellipse(10, 2, 190, 12, { fill: "#14282b", opacity: 0.18 }),
      person(choice, { x: -16, y: 62, scale: 0.86, pose: "type", half: true, vest: true, helmet: true }),
      path("M-110 -30L-110 -130Q-110 -150 -90 -150L-46 -150L-40 -104L70 -104L84 -30Z", accent),
      path("M-110 -80L84 -62L84 -30L-110 -30Z", { fill: darker(accent, 0.25), opacity: 0.5 }),
      path("M-96 -150L-80 -340L66 -340L80 -104", { stroke: ink, width: 11 }),
      rect(-100, -350, 186, 14, { fill: ink, radius: 6 }),
      rect(100, -330, 14, 320, ink),
      rect(114, -24, 120, 11, { fill: darker(metal, 0.3), radius: 3 }),
      rect(118, -38, 116, 14, "#a8743f"),
      group([cardboardBox(98)], { transform: at(174, -48) }),
      group([cardboardBox(70)], { transform: at(170, -118) }),
      circle(-64, -22, 32, ink),
      circle(-64, -22, 13, metal),
      circle(58, -24, 28, ink),
      circle(58, -24, 11, metal),
    ],
    { transform: at(x, y) },
  );
}

export function workshop(art: Scenery): Shape {
  const { choice, colours } = art;
  const { wood, warm, accent, metal, ink, main } = colours;
  const board = mix(main, colours.wall, 0.35);
  // A function, not a value, so that each handle gets a colour of its own. Both calls run while
  // the list of tools is built, before the room uses any choice.
  const handle = () => choice.pick([warm, accent, ink, main]);
  // Each tool is drawn around its own 0,0 and hangs down from there to about y 116, so that any of
  // them fits any place on the board. Where a tool has several parts they are joined into one
  // string, since the list must hold exactly one entry per tool.
  const tools: Shape[] = [
    line(
      [
        [0, 0],
        [0, 110],
      ],
      wood,
      14,
    ) + path("M-40 -22L28 -22Q44 -20 44 -2L44 6L-40 6Z", darker(metal, 0.25)),
    line(
      [
        [0, 0],
        [0, 62],
      ],
      metal,
      9,
    ) +
      line(
        [
          [0, 70],
          [0, 118],
        ],
        handle(),
        22,
      ),
    path("M-20 -8A26 26 0 1 0 20 -8L12 14L-12 14Z", metal) +
      line(
        [
          [0, 14],
          [0, 116],
        ],
        metal,
        18,
      ),
    path("M-14 0L14 0L46 110L-2 110Z", lighter(metal, 0.3)) +
      rect(-24, -44, 56, 48, { fill: handle(), radius: 12 }),
    path("M-6 40Q-30 0 -10 -20M6 40Q30 0 10 -20", { stroke: metal, width: 11 }) +
      line(
        [
          [-4, 40],
          [-22, 116],
        ],
        warm,
        15,
      ) +
      line(
        [
          [4, 40],
          [22, 116],
        ],
        warm,
        15,
      ),
    circle(0, 30, 46, accent) + circle(0, 30, 30, lighter(accent, 0.4)) + rect(38, 20, 36, 10, metal),
    rect(-12, -20, 24, 138, { fill: accent, radius: 4 }) + circle(0, 50, 9, lighter(colours.leafWarm, 0.5)),
  ];
  // The holes form a grid of 7 by 26, from x 270 to 1320 and y 118 to 442, inside the board. The
  // seven tools hang 156 apart, from 330 to 1266; an eighth would land at 1422, beyond the board's
  // edge at 1360. The people come before the bench and are covered by it from y 590 down. The
  // second one appears only if chance allows, and only then is an x drawn, so this decision can
  // also shift the picks that follow.
  return group([
    room(art, 760),
    rect(240, 90, 1120, 380, { fill: board, radius: 14 }),
    ...repeat(7, (row) =>
      group(
        repeat(26, (index) =>
          circle(270 + index * 42, 118 + row * 54, 3.4, { fill: darker(board, 0.35), opacity: 0.6 }),
        ),
      ),
    ),
    ...choice
      .some(tools, 7)
      .map((tool, index) =>
        group([circle(0, -52, 5, colours.light), tool], { transform: at(330 + index * 156, 226, 1.25) }),
      ),
    pendant(art, 520, 130, 52, warm),
    pendant(art, 1080, 130, 52, warm),
    person(choice, {
      x: choice.between(560, 720),
      y: 830,
      scale: 1.3,
      pose: "type",
      apron: choice.chance(0.6),
    }),
    choice.chance(0.6) &&
      person(choice, { x: choice.between(960, 1060), y: 830, scale: 1.3, pose: "hip", flip: true }),
    rect(190, 590, 1220, 42, { fill: lighter(wood, 0.14), radius: 8 }),
    rect(190, 622, 1220, 12, { fill: darker(wood, 0.2), opacity: 0.5 }),
    rect(230, 632, 60, 210, darker(wood, 0.14)),
    rect(1310, 632, 60, 210, darker(wood, 0.2)),
    rect(340, 690, 920, 24, darker(wood, 0.2)),
    group(
      [
        rect(-90, -64, 180, 64, { fill: warm, radius: 8 }),
        rect(-90, -40, 180, 8, darker(warm, 0.2)),
        path("M-34 -64L-34 -84L34 -84L34 -64", { stroke: ink, width: 9 }),
      ],
      { transform: at(360, 590) },
    ),
    group([table(art, 0, 0, 130, 60), chair(art, 0, -62)], { transform: at(900, 588, 0.6) }),
    pottedPlant(choice, colours, { x: 1280, y: 592, scale: 0.7, kind: "cactus" }),
    group(
      repeat(3, (index) =>
        rect(460 + index * 24, 660, 200, 28, {
          fill: index % 2 ? wood : lighter(wood, 0.25),
          radius: 3,
        }),
      ),
    ),
  ]);
}

export function paintShop(art: Scenery): Shape {
  const { choice, colours } = art;
  const { wall, warm, accent, light, metal, leaf, soft, main, wood } = colours;
  // The colour being applied: the painted wall, the loose strokes at its edge and the roller all
  // use it, so it is picked once. The tins are chosen separately and need not include it.
  const fresh = choice.pick([leaf, warm, accent, soft, "#7aa3b8", "#c98aa5"]);
  const tins = choice.some([warm, accent, leaf, soft, main, metal, "#c97fa0"], 6);
  // The room gets a paler wall through a copy of its colours, and the fresh paint then covers the
  // left part up to a wavy edge around x 980. The strokes start near that edge and end between
  // 1060 and 1130. The ladder's rungs shorten as its rails draw together, from -68 to 70 at the
  // bottom to -24 to 30 at the top. The sample cards all turn around their lower middle in steps
  // of 18 degrees, from -54 to 54, so the fourth stands upright.
  return group([
    room({ ...art, colours: { ...colours, wall: mix(wall, light, 0.5) } }, 730),
    path(
      `M0 0L980 0C1010 60 950 120 990 190C1020 260 940 330 985 400C1010 480 950 560 1000 714L0 714Z`,
      art.fade([lighter(fresh, 0.12), fresh]),
    ),
    ...repeat(5, (index) =>
      line(
        [
          [980 + choice.between(-20, 30), 60 + index * 130],
          [1060 + choice.between(0, 70), 60 + index * 130],
        ],
        fresh,
        34,
        0.9,
      ),
    ),
    windowView(art, 1230, 150, 240, 320),
    group(
      [
        line(
          [
            [-80, 0],
            [-22, -430],
          ],
          wood,
          15,
        ),
        line(
          [
            [90, 0],
            [26, -430],
          ],
          darker(wood, 0.2),
          15,
        ),
        ...repeat(5, (index) =>
          line(
            [
              [-68 + index * 11, -80 - index * 80],
              [70 - index * 10, -80 - index * 80],
            ],
            lighter(wood, 0.2),
            13,
          ),
        ),
        rect(-46, -444, 92, 20, { fill: warm, radius: 6 }),
      ],
      { transform: at(380, 836) },
    ),
    person(choice, { x: 840, y: 850, scale: 1.34, pose: "reach" }),
    group(
      [
        rect(-44, -30, 88, 44, { fill: lighter(fresh, 0.2), radius: 16 }),
        path("M44 -8L62 -8L62 30L0 30L0 66", { stroke: metal, width: 8 }),
      ],
      { transform: at(992, 270) },
    ),
    ...tins.map((colour, index) => {
      // Indexes 0 to 2 form the front row at x 1090, 1214 and 1338. Later ones start again from
      // the left but shifted by 60, about half a step, so index 3 lands at 1150 and index 4 at
      // 1274, each above the gap between two tins.
      const x = 1090 + (index % 3) * 124 + (index > 2 ? 60 : 0);
      // The upper row stands 92 higher, slightly more than the 88 of a tin's body. It comes later
      // in the list, so its tins are painted over the lids and handles below.
      const y = index > 2 ? 770 : 862;
      if (index === 5) return "";
      return group(
        [
          ellipse(0, 0, 52, 9, { fill: "#14282b", opacity: 0.16 }),
          rect(-50, -88, 100, 88, { fill: lighter(metal, 0.35), radius: 6 }),
          rect(-50, -62, 100, 42, colour),
          ellipse(0, -88, 50, 12, colour),
          path("M-44 -84Q0 -140 44 -84", { stroke: darker(metal, 0.1), width: 4 }),
        ],
        { transform: at(x, y) },
      );
    }),
    group(
      repeat(7, (index) =>
        rect(-18, -150, 36, 150, {
          fill:
            [warm, lighter(warm, 0.3), accent, lighter(accent, 0.4), leaf, lighter(leaf, 0.4), soft][index] ??
            soft,
          radius: 5,
          transform: `rotate(${-54 + index * 18})`,
        }),
      ),
      { transform: at(180, 850) },
    ),
  ]);
}

export function desk(art: Scenery): Shape {
  const { choice, colours } = art;
  const { light, ink, metal, leaf, accent, warm } = colours;
  // The desk top covers everything from y 640 down, including the room's floor, so whatever stands
  // on it must come later. On the screen, the first text bar is dark like a heading and the fourth
  // is shorter, 140 instead of 250. The books are stacked from the bottom up: each lies 30 higher,
  // starts 8 further right and is 14 narrower, so the widths are 190, 176 and 162.
  return group([
    room(art, 640),
    windowView(art, 970, 90, 420, 340, false),
    pictureFrame(art, 300, 130, 160, 200),
    pictureFrame(art, 490, 170, 130, 130),
    rect(0, 640, 1600, 260, art.fade([lighter(colours.wood, 0.22), colours.wood])),
    rect(0, 640, 1600, 10, { fill: lighter(colours.wood, 0.5), opacity: 0.6 }),
    floorLamp(art, 190, 720),
    ellipse(800, 806, 420, 26, { fill: "#14282b", opacity: 0.16 }),
    rect(500, 330, 600, 390, { fill: ink, radius: 22 }),
    rect(522, 352, 556, 340, { fill: art.fade([lighter(light, 0.4), light]), radius: 8 }),
    rect(550, 380, 220, 150, { fill: leaf, radius: 10 }),
    circle(700, 420, 20, accent),
    path("M550 530L620 450L680 510L720 470L770 530Z", lighter(leaf, 0.3)),
    ...[0, 1, 2, 3].map((index) =>
      rect(796, 388 + index * 36, index === 3 ? 140 : 250, 16, {
        fill: index ? mix(metal, light, 0.6) : ink,
        radius: 8,
      }),
    ),
    ...[0, 1, 2].map((index) =>
      rect(550 + index * 172, 556, 156, 104, {
        fill: [warm, accent, metal][index] ?? warm,
        opacity: 0.85,
        radius: 10,
      }),
    ),
    path("M430 720L1170 720L1220 790Q1220 808 1200 808L400 808Q380 808 380 790Z", lighter(metal, 0.3)),
    rect(700, 730, 200, 14, { fill: metal, radius: 6 }),
    group([smallThing(art)], { transform: at(1330, 790, 1.5) }),
    pottedPlant(choice, colours, {
      x: 1470,
      y: 800,
      scale: 1.3,
      kind: choice.pick(["fern", "snake", "cactus"]),
    }),
    ...repeat(3, (index) =>
      rect(150 + index * 8, 800 - index * 30, 190 - index * 14, 28, {
        fill: [warm, light, colours.main][index] ?? warm,
        radius: 5,
      }),
    ),
  ]);
}

export function party(art: Scenery): Shape {
  const { choice, colours } = art;
  const { warm, accent, leaf, soft, light, main } = colours;
  const bright = [warm, accent, leaf, soft, light];
  // Hangs a string with 19 flags between x -20 and 1620. The curve's control point lies at twice
  // the sag because a quadratic curve passes its middle at half that depth.
  const bunting = (y: number, sag: number) =>
    group([
      path(`M-20 ${y}Q800 ${y + sag * 2} 1620 ${y}`, { stroke: darker(main, 0.2), width: 4 }),
      ...repeat(19, (index) => {
        const x = 20 + index * 87;
        // The same parabola as the string, worked out for one x: no drop at the ends, 820 from the
        // middle, and the full sag at 800. With y 70 and sag 70 the flag at 20 hangs at about 77,
        // while one at 800 would hang at 140. If the string's ends or its control point change,
        // the 800 and 820 here must follow, or the flags come off the string.
        const drop = y + sag * (1 - ((x - 800) / 820) ** 2);
        return path(
          `M${x - 28} ${drop}L${x + 28} ${drop}L${x} ${drop + 58}Z`,
          bright[index % bright.length] ?? warm,
        );
      }),
    ]);
  // The origin is the middle of the balloon, not the end of its string, so x and y say where the
  // round part floats. The string comes first and its upper end stays behind the knot.
  const balloon = (x: number, y: number, colour: string) =>
    group(
      [
        path(`M0 60Q-14 130 6 190`, { stroke: light, width: 3, opacity: 0.7 }),
        ellipse(0, 0, 46, 58, colour),
        path("M-8 64L8 64L0 54Z", darker(colour, 0.1)),
        ellipse(-16, -20, 9, 16, { fill: "#ffffff", opacity: 0.4, transform: "rotate(20 -16 -20)" }),
      ],
      { transform: at(x, y) },
    );
  // Four balloons float on the left, from x 90 to 312, and three on the right, from 1294 to 1462,
  // which leaves the middle free. The guests stand 188 apart with a shift of up to 16, every
  // second one 26 lower, and the table follows them so that it stands in front. The confetti comes
  // last, over everything. It turns around 800,400 and not around each piece, so the angle also
  // moves it: a piece at 800,0 turned by 90 degrees ends up at 1200,400.
  return group([
    room(art, 740),
    ellipse(800, 420, 760, 420, art.glow(colours.sun, 0.5)),
    bunting(70, 70),
    ...repeat(7, (index) =>
      balloon(
        index < 4 ? 90 + index * 74 : 1210 + (index - 3) * 84,
        choice.between(250, 430),
        choice.pick(bright),
      ),
    ),
    ...repeat(6, (index) =>
      person(choice, {
        x: 330 + index * 188 + choice.between(-16, 16),
        y: 800 + (index % 2) * 26,
        scale: 1.16,
        pose: choice.pick(["cheer", "wave", "hip", "cheer"]),
        apron: choice.chance(0.5),
        flip: choice.chance(0.5),
      }),
    ),
    table(art, 800, 900, 420, 120),
    group(
      [
        rect(-110, -60, 220, 60, { fill: soft, radius: 10 }),
        rect(-80, -112, 160, 56, { fill: light, radius: 10 }),
        path("M-110 -46Q-90 -20 -70 -46T-30 -46T10 -46T50 -46T110 -46", { stroke: light, width: 10 }),
        ...[-40, 0, 40].map(
          (x) =>
            line(
              [
                [x, -112],
                [x, -146],
              ],
              accent,
              8,
            ) + ellipse(x, -158, 6, 10, "#ffcf5c"),
        ),
      ],
      { transform: at(800, 764) },
    ),
    ...repeat(60, () =>
      rect(choice.between(0, 1600), choice.between(0, 700), 12, 7, {
        fill: choice.pick(bright),
        opacity: 0.9,
        transform: `rotate(${choice.whole(0, 90)} 800 400)`,
      }),
    ),
  ]);
}

export function teamPhoto(art: Scenery): Shape {
  const { choice, colours } = art;
  const backdrop = choice.pick([colours.main, colours.warm, colours.accent, colours.leaf]);
  // Spreads the people evenly with both ends occupied, so the step is the distance divided by
  // count - 1: six from 340 to 1260 stand 184 apart. Count must be at least 2, since 1 would
  // divide by zero and give x as NaN. Small random changes to place and size follow on top.
  const row = (count: number, y: number, scale: number, from: number, to: number) =>
    repeat(count, (index) =>
      person(choice, {
        x: from + ((to - from) / (count - 1)) * index + choice.between(-10, 10),
        y,
        scale: scale * choice.between(0.95, 1.05),
        pose: choice.pick(["stand", "hip", "stand", "wave", "carry"]),
        apron: choice.chance(0.5),
        flip: choice.chance(0.5),
      }),
    );
  // The smaller back row comes first and the front row covers it. Five people from 420 to 1180
  // stand 190 apart, which puts them close to the gaps of the six behind: 610 lies between 524 and
  // 708, and 800 between 708 and 892. Changing the count or the ends of one row can line the
  // figures up and hide those at the back.
  return group([
    rect(0, 0, 1600, 900, art.fade([lighter(backdrop, 0.3), backdrop])),
    circle(800, 520, 470, { fill: lighter(backdrop, 0.4), opacity: 0.5 }),
    path("M0 770Q800 700 1600 770L1600 900L0 900Z", darker(backdrop, 0.18)),
    pottedPlant(choice, colours, { x: 120, y: 820, scale: 1.9, kind: "monstera" }),
    pottedPlant(choice, colours, { x: 1480, y: 820, scale: 1.9, kind: "tree" }),
    ...row(6, 780, 1.1, 340, 1260),
    ...row(5, 850, 1.2, 420, 1180),
  ]);
}
