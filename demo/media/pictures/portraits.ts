/** Portraits of colleagues, drawn from a name: face, hair, clothes and background are chosen by it. */
import {
  type Art,
  type Shape,
  at,
  circle,
  createArt,
  darker,
  ellipse,
  group,
  lighter,
  line,
  mix,
  path,
  rect,
} from "../drawing/drawing";
import { pictureFrame, shelfBoard, smallThing } from "../drawing/furniture";
import { dayMoods } from "../drawing/palettes";
import { pottedPlant } from "../drawing/plants";
import { type SeededChoice, seededChoice } from "../seededChoice";

/**
 * backdrop() has its own 800 by 800 written out, so changing this number alone does not resize the
 * drawing.
 */
export const portraitSize = 800;

const backgrounds = ["#f3c99b", "#a9cdb8", "#f0b7a0", "#bcd3dc", "#e9d8a6", "#d9c2d6", "#9fc4c4", "#f5dcc0"];
/**
 * Ordered from light to dark, and the order counts: face() treats index 5 and 6 as dark, and
 * drawBust() picks by index. A tone inserted in front would shift everybody behind it.
 */
const skins = ["#f7d3b8", "#f2c4a2", "#efbd98", "#e2a67d", "#c98a5e", "#a66a43", "#7d4c30"];
const hairs = ["#2b211e", "#4a2f22", "#6f4427", "#94602f", "#c08a45", "#b4532f", "#1f2430"];
const greys = ["#a9a6a0", "#cfcac2", "#8d8a86"];
const clothes = [
  "#1b5e4b",
  "#d4694a",
  "#2f4a6b",
  "#e8ab48",
  "#f4efe4",
  "#7c3f58",
  "#37474a",
  "#6f9a8d",
  "#b9c9d9",
];

interface Look {
  skin: string;
  hair: string;
  grey: boolean;
}

/** Skin in the shade turns warmer, not greyer. */
const shaded = (skin: string, share = 0.3): string => mix(skin, "#a04e2c", share);

/**
 * A style gives up to two layers because later shapes cover earlier ones: drawBust() paints
 * `behind` before the neck and face, and `front` after the face and beard. `look` is passed for
 * styles that need the skin colour, such as buzz and bald.
 */
type Hairstyle = (hair: string, look: Look) => { behind?: Shape; front: Shape };

const strand = (hair: string) => lighter(hair, 0.14);

/** The skull cap of hair that most styles share, with its parting at the left. */
const cap =
  "M276 352C254 232 318 158 404 158C494 158 548 236 524 352C520 318 508 292 490 268C440 280 370 272 322 244C300 276 284 312 276 352Z";

/**
 * The keys are the names that hairByAge lists, and drawBust() looks them up without a check, so
 * rename them in both places. `scarf` is in no age list; drawBust() asks for it directly.
 */
const womensHair: Record<string, Hairstyle> = {
  long: (hair) => ({
    behind: path(
      "M262 330C250 190 330 140 402 140C480 140 552 196 540 330C540 440 566 560 572 640C500 690 300 690 228 640C236 560 262 440 262 330Z",
      hair,
    ),
    front:
      path(
        "M270 400C244 240 300 150 404 150C506 150 556 244 530 400C526 330 500 280 448 226C420 270 340 300 300 306C284 330 276 360 270 400Z",
        hair,
      ) +
      line(
        [
          [330, 196],
          [372, 176],
          [420, 174],
        ],
        strand(hair),
        7,
        0.6,
      ),
  }),
  bob: (hair) => ({
    behind: path(
      "M250 350C240 200 320 140 404 140C490 140 562 204 550 350C556 420 556 470 540 506C500 530 300 530 260 506C244 470 246 420 250 350Z",
      hair,
    ),
    front:
      path(
        "M262 420C238 250 300 150 404 150C508 150 562 250 538 420C530 360 520 320 500 292C430 300 350 290 312 262C290 300 274 350 262 420Z",
        hair,
      ) +
      line(
        [
          [340, 190],
          [400, 172],
          [456, 184],
        ],
        strand(hair),
        7,
        0.6,
      ),
  }),
  // The dark circle reaches 14 units further right than the light one (462 against 448) but only 2
  // further left, which leaves a shaded rim. The knot ends at y 186, below the top of the cap at
  // 158, so the cap covers its base.
  bun: (hair) => ({
    behind: circle(404, 128, 58, darker(hair, 0.12)) + circle(398, 122, 50, hair),
    front:
      path(cap, hair) +
      line(
        [
          [334, 206],
          [390, 182],
          [450, 192],
        ],
        strand(hair),
        7,
        0.6,
      ),
  }),
  ponytail: (hair) => ({
    behind: path(
      "M480 190C600 170 640 300 604 420C594 470 560 500 548 486C572 400 540 300 480 270Z",
      darker(hair, 0.08),
    ),
    front:
      path(cap, hair) +
      line(
        [
          [330, 212],
          [392, 180],
          [462, 196],
        ],
        strand(hair),
        7,
        0.6,
      ),
  }),
  waves: (hair) => ({
    behind: path(
      "M262 330C236 180 330 134 404 136C490 136 570 190 544 330C580 372 556 424 580 462C604 520 560 580 520 572C470 596 330 596 284 572C240 582 196 520 222 462C246 424 222 372 262 330Z",
      hair,
    ),
    front:
      path(
        "M268 390C240 260 290 152 404 152C516 152 562 258 532 390C538 330 500 300 470 236C450 286 372 316 318 290C288 306 284 350 268 390Z",
        hair,
      ) +
      line(
        [
          [318, 214],
          [350, 184],
          [404, 174],
        ],
        strand(hair),
        7,
        0.6,
      ),
  }),
  // Each triple is x, y and radius. The formula squeezes the heights towards y 400, which stays
  // put: 250 becomes 265 and 140 becomes 166. The defaults of 0 only satisfy the type checker,
  // since the triples are complete.
  curls: (hair) => ({
    behind: group(
      [
        [262, 250, 74],
        [300, 180, 78],
        [376, 140, 82],
        [456, 148, 80],
        [520, 200, 76],
        [546, 280, 70],
        [248, 330, 66],
        [552, 360, 60],
        [252, 408, 54],
        [548, 430, 48],
      ].map(([x = 0, y = 0, r = 0]) => circle(x, y * 0.9 + 40, r * 0.92, hair)),
    ),
    front: group(
      [
        [318, 226, 44],
        [368, 204, 46],
        [424, 200, 46],
        [476, 222, 42],
        [292, 268, 30],
        [508, 266, 30],
      ].map(([x = 0, y = 0, r = 0], index) => circle(x, y, r, index % 2 ? lighter(hair, 0.05) : hair)),
    ),
  }),
  pixie: (hair) => ({
    front:
      path(
        "M272 372C244 230 300 146 412 150C510 152 560 250 528 372C524 340 516 316 500 300C470 250 430 240 404 244C360 300 310 300 296 300C284 320 276 344 272 372Z",
        hair,
      ) +
      line(
        [
          [344, 194],
          [410, 176],
          [470, 204],
        ],
        strand(hair),
        7,
        0.6,
      ),
  }),
  // Each step goes 44 down, 4 outwards and 2 narrower, so the fifth pair sits at x 246 and 554, y
  // 616. The ellipses are 60 high, so neighbours overlap by 16 and no gap opens between the links.
  braids: (hair) => ({
    behind: group(
      [0, 1, 2, 3, 4].flatMap((index) => [
        ellipse(262 - index * 4, 440 + index * 44, 32 - index * 2, 30, index % 2 ? hair : darker(hair, 0.1)),
        ellipse(538 + index * 4, 440 + index * 44, 32 - index * 2, 30, index % 2 ? hair : darker(hair, 0.1)),
      ]),
    ),
    front:
      path(
        "M262 420C240 240 310 152 402 152C496 152 560 240 538 420C530 340 490 270 402 216C312 270 272 340 262 420Z",
        hair,
      ) +
      line(
        [
          [402, 156],
          [402, 214],
        ],
        darker(hair, 0.25),
        4,
        0.6,
      ),
  }),
  // Takes no hair colour, since no hair shows. The front has a second outline inside it, and
  // `holes` leaves that area open. The cloth is painted after the face, so without the opening it
  // would hide the face.
  scarf: () => {
    const cloth = "#e0a24a";
    return {
      behind: path(
        "M256 360C238 190 320 140 402 140C484 140 566 190 548 360C552 470 590 560 590 640C500 690 304 690 214 640C214 560 252 470 256 360Z",
        darker(cloth, 0.12),
      ),
      front:
        path(
          "M258 372C240 216 312 146 402 146C492 146 564 216 546 372C544 470 520 560 470 622C430 640 374 640 334 622C284 560 260 470 258 372ZM292 344C290 430 336 506 402 506C468 506 514 430 512 344C510 272 466 222 402 222C338 222 294 272 292 344Z",
          { fill: cloth, holes: true },
        ) +
        line(
          [
            [290, 480],
            [340, 560],
            [440, 606],
          ],
          darker(cloth, 0.18),
          7,
          0.5,
        ),
    };
  },
};

const mensHair: Record<string, Hairstyle> = {
  parted: (hair) => ({
    front:
      path(
        "M274 344C250 232 310 154 408 152C506 152 552 234 526 344C522 312 512 288 496 272C440 276 372 262 330 232C310 262 284 300 274 344Z",
        hair,
      ) +
      line(
        [
          [352, 192],
          [414, 174],
          [474, 194],
        ],
        strand(hair),
        7,
        0.6,
      ),
  }),
  short: (hair) => ({
    front: path(
      "M276 328C262 232 320 172 402 172C486 172 540 232 524 328C518 296 506 270 488 252C436 238 366 238 314 252C296 270 282 296 276 328Z",
      hair,
    ),
  }),
  quiff: (hair) => ({
    front:
      path(
        "M278 330C258 250 290 190 330 176C350 130 460 116 512 168C548 208 540 280 524 330C518 300 510 280 494 262C430 250 372 262 318 250C298 274 284 300 278 330Z",
        hair,
      ) +
      line(
        [
          [356, 180],
          [420, 150],
          [484, 170],
        ],
        strand(hair),
        8,
        0.6,
      ),
  }),
  curly: (hair) => ({
    front: group(
      [
        [296, 262, 38],
        [318, 212, 44],
        [364, 182, 46],
        [418, 174, 46],
        [468, 190, 44],
        [506, 230, 42],
        [516, 280, 30],
        [288, 300, 24],
        [344, 226, 36],
        [400, 222, 38],
        [456, 230, 36],
      ].map(([x = 0, y = 0, r = 0], index) => circle(x, y, r, index % 3 === 1 ? lighter(hair, 0.06) : hair)),
    ),
  }),
  buzz: (hair, { skin }) => ({
    front: path(
      "M280 316C272 232 326 184 402 184C478 184 530 232 520 316C510 272 480 246 402 244C322 246 292 272 280 316Z",
      mix(hair, skin, 0.25),
    ),
  }),
  bald: (hair, { skin }) => ({
    front:
      path("M276 372C262 330 268 296 288 276C292 306 290 340 288 372Z", hair) +
      path("M528 372C540 330 534 296 514 276C510 306 512 340 514 372Z", hair) +
      ellipse(370, 232, 44, 18, {
        fill: lighter(skin, 0.45),
        opacity: 0.5,
        transform: "rotate(-16 370 232)",
      }),
  }),
  tied: (hair) => ({
    behind: circle(420, 138, 36, darker(hair, 0.1)),
    front:
      path(
        "M278 330C260 226 320 164 402 164C486 164 542 226 524 330C512 276 476 236 402 232C328 236 290 276 278 330Z",
        hair,
      ) +
      line(
        [
          [352, 206],
          [404, 190],
          [456, 206],
        ],
        strand(hair),
        6,
        0.5,
      ),
  }),
  shaggy: (hair) => ({
    behind: path(
      "M260 340C244 200 320 146 402 146C488 146 560 200 544 340C552 400 548 440 530 470C470 480 334 480 274 470C256 440 250 400 260 340Z",
      darker(hair, 0.1),
    ),
    front:
      path(
        "M266 390C236 240 304 148 406 150C510 150 562 246 534 390C528 350 518 320 498 300C480 276 470 268 462 252C430 290 372 290 352 262C340 296 310 300 300 306C284 330 274 356 266 390Z",
        hair,
      ) +
      line(
        [
          [340, 190],
          [404, 172],
          [466, 190],
        ],
        strand(hair),
        7,
        0.6,
      ),
  }),
};

/**
 * Keyed by the first two characters of a look. The names must exist in womensHair for "f" and in
 * mensHair for "m". Changing a list can give people of that age another hairstyle, because the
 * seeded choice picks from it.
 */
const hairByAge: Record<string, string[]> = {
  f1: ["long", "bob", "bun", "ponytail", "waves", "curls", "braids", "pixie"],
  f2: ["long", "bob", "bun", "waves", "curls", "pixie", "ponytail"],
  f3: ["bob", "pixie", "curls", "bun", "waves"],
  m1: ["parted", "quiff", "curly", "tied", "shaggy", "short"],
  m2: ["parted", "short", "buzz", "curly", "quiff", "bald"],
  m3: ["parted", "short", "bald", "buzz"],
};

/**
 * Paints from back to front, with the ears first so that the head covers their inner edges. It
 * draws from the same seeded choice as drawBust(), so a draw added here can also change whether
 * glasses and earrings follow.
 */
function face({ skin, hair, grey }: Look, choice: SeededChoice): Shape {
  const dark = skins.indexOf(skin) > 4;
  const lips = dark ? "#d08573" : "#a2463d";
  const shade = dark ? darker(skin, 0.45) : shaded(skin, 0.5);
  const ink = "#2a2320";
  const brow = grey ? mix(hair, "#6b6560", 0.5) : darker(hair, 0.2);
  const wide = choice.between(-4, 6);
  // Both eyes move by the same amount in opposite directions and stay centred on x 402: `wide` 6
  // gives 348 and 456, -4 gives 358 and 446. The brows start from these values too, but each draws
  // its own height, so the two may differ slightly.
  const eyes = [354 - wide, 450 + wide];
  const smile = choice.pick(["closed", "open", "soft"]);
  return group([
    ellipse(272, 366, 20, 32, shaded(skin, 0.12)),
    ellipse(530, 366, 20, 32, shaded(skin, 0.12)),
    path(
      "M282 330C282 240 332 196 401 196C470 196 520 240 520 330C520 372 512 404 494 434C470 476 440 502 401 502C362 502 332 476 308 434C290 404 282 372 282 330Z",
      skin,
    ),
    ellipse(330, 416, 30, 19, { fill: "#e5705a", opacity: 0.2 }),
    ellipse(472, 416, 30, 19, { fill: "#e5705a", opacity: 0.2 }),
    ...eyes.flatMap((x) => [
      dark && ellipse(x, 358, 17, 14.5, "#f8efe4"),
      ellipse(x, 358, 10.5, 13.5, ink),
      circle(x + 3.5, 353, 3.6, "#ffffff"),
    ]),
    path(`M${eyes[0]! - 26} 324q26 -${choice.whole(12, 20)} 50 -3`, { stroke: brow, width: 8 }),
    path(`M${eyes[1]! - 24} 321q26 -${choice.whole(12, 20)} 50 3`, { stroke: brow, width: 8 }),
    path("M403 362C398 384 390 396 394 403C398 408 406 408 411 405", {
      stroke: shade,
      width: 6,
      opacity: 0.75,
    }),
    smile === "open" &&
      path("M360 432Q401 444 443 432Q436 474 401 475Q367 474 360 432Z", "#8c3b36") +
        path("M366 435Q401 446 437 435Q436 448 432 451Q401 458 371 451Q367 446 366 435Z", "#fffaf2"),
    smile === "closed" && path("M358 434Q401 474 445 434", { stroke: lips, width: 7 }),
    smile === "soft" && path("M368 440Q402 462 437 437", { stroke: lips, width: 7 }),
  ]);
}

/**
 * Painted over the finished face, so the two larger kinds need an opening for the mouth, which
 * `holes` cuts along the inner outline. Any other kind gives the moustache, which ends above the
 * mouth and needs none.
 */
function beard(kind: string, hair: string): Shape {
  if (kind === "full") {
    return path(
      "M284 372C286 420 296 470 330 506C360 536 442 536 472 506C506 470 516 420 518 372C506 398 496 414 470 414C440 400 364 400 332 414C306 414 296 398 284 372ZM362 434Q401 424 441 434Q436 472 401 472Q368 472 362 434Z",
      { fill: hair, holes: true },
    );
  }
  if (kind === "short") {
    return path(
      "M286 384C290 430 304 466 334 492C364 514 438 514 468 492C498 466 512 430 516 384C504 420 480 424 462 420C430 408 372 408 340 420C322 424 298 420 286 384ZM360 436Q401 426 443 436Q438 474 401 474Q366 474 360 436Z",
      {
        fill: hair,
        opacity: 0.5,
        holes: true,
      },
    );
  }
  return path(
    "M352 428C366 408 392 412 401 418C410 412 438 408 450 428C434 430 418 430 401 426C386 430 368 430 352 428Z",
    hair,
  );
}

function glasses(choice: SeededChoice): Shape {
  const frame = choice.pick(["#2a2f33", "#7b4a2d", "#b3543d", "#1b5e4b"]);
  const lens = { stroke: frame, width: 7, fill: "#ffffff" };
  // `fill: "none"` replaces the white from `lens`; filled lenses would cover the eyes, because the
  // glasses are painted after the face.
  const shapes = choice.chance(0.5)
    ? [circle(351, 360, 39, { ...lens, fill: "none" }), circle(453, 360, 39, { ...lens, fill: "none" })]
    : [
        rect(309, 328, 80, 62, { ...lens, fill: "none", radius: 20 }),
        rect(414, 328, 80, 62, { ...lens, fill: "none", radius: 20 }),
      ];
  // Bridge and arms serve both shapes, so a new shape needs the same edges: the round lenses end
  // at 390 and begin again at 414, the square ones at 389 and 414.
  return group([
    ...shapes,
    path("M390 354Q402 346 414 354", { stroke: frame, width: 7 }),
    line(
      [
        [311, 350],
        [278, 344],
      ],
      frame,
      6,
    ),
    line(
      [
        [493, 350],
        [524, 344],
      ],
      frame,
      6,
    ),
  ]);
}

type Garment = (colour: string) => Shape;

/**
 * Runs down to y 860 so that its lower edge stays out of sight: moved up by 46 and scaled in
 * drawBust(), it lands at 814 * 1.27 - 76, about 958, in a portrait 800 high.
 */
const torso =
  "M110 860L110 800C112 690 176 634 322 590C350 640 452 640 480 590C626 634 690 690 692 800L692 860Z";

const garments: Record<string, Garment> = {
  shirt: (colour) =>
    path(torso, colour) +
    path(
      "M322 588L300 612L356 690L402 640L448 690L504 612L480 588C452 640 350 640 322 588Z",
      lighter(colour, 0.25),
    ) +
    line(
      [
        [402, 650],
        [402, 850],
      ],
      darker(colour, 0.2),
      5,
      0.6,
    ) +
    circle(402, 712, 6, darker(colour, 0.25)) +
    circle(402, 768, 6, darker(colour, 0.25)),
  jumper: (colour) =>
    path(torso, colour) +
    path("M314 590C340 656 462 656 488 590", { stroke: darker(colour, 0.16), width: 20 }) +
    path("M206 800C204 760 206 730 214 700M598 800C600 760 598 730 590 700", {
      stroke: darker(colour, 0.2),
      width: 6,
      opacity: 0.6,
    }),
  rollneck: (colour) =>
    path(torso, colour) +
    path("M330 560C350 584 452 584 472 560L482 612C450 650 352 650 320 612Z", lighter(colour, 0.1)) +
    path("M322 606C352 644 450 644 480 606", { stroke: darker(colour, 0.2), width: 5, opacity: 0.6 }),
  blazer: (colour) =>
    path(torso, colour) +
    path("M322 590C350 640 452 640 480 590L402 860Z", "#f7f2e8") +
    path(
      "M322 590L262 636L300 690L276 706L402 860L330 622ZM480 590L540 636L502 690L526 706L402 860L472 622Z",
      darker(colour, 0.16),
    ),
  apron: (colour) =>
    path(torso, colour) +
    path("M322 590C350 640 452 640 480 590", { stroke: darker(colour, 0.14), width: 12 }) +
    path("M284 860L300 690C330 716 472 716 502 690L518 860Z", "#1b5e4b") +
    path("M300 692L316 594M502 692L486 594", { stroke: "#1b5e4b", width: 18 }),
  // The hood is painted before the torso, which covers its lower part, so it seems to lie behind
  // the shoulders.
  hoodie: (colour) =>
    path("M262 640C270 560 330 540 402 560C474 540 534 560 540 640Z", darker(colour, 0.2)) +
    path(torso, colour) +
    path(
      "M322 590C350 650 452 650 480 590C500 600 520 606 530 616C500 690 304 690 272 616C290 604 304 598 322 590Z",
      darker(colour, 0.1),
    ) +
    line(
      [
        [368, 668],
        [364, 740],
      ],
      "#f6efe2",
      7,
    ) +
    line(
      [
        [436, 668],
        [440, 740],
      ],
      "#f6efe2",
      7,
    ),
};

/**
 * The gradient made by fade() is kept in `art`, so the caller must also output art.definitions().
 * The palette can be null because the one colour needed is passed in.
 */
function backdrop(art: Art<null>, colour: string): Shape {
  const { choice, fade } = art;
  const base = rect(0, 0, 800, 800, fade([lighter(colour, 0.28), colour]));
  const shape = choice.whole(0, 3);
  const soft = lighter(colour, 0.45);
  if (shape === 0) return base + circle(400, 420, 330, { fill: soft, opacity: 0.55 });
  if (shape === 1)
    return (
      base +
      path("M0 560C180 460 280 620 460 520C620 430 700 500 800 440L800 800L0 800Z", {
        fill: soft,
        opacity: 0.5,
      })
    );
  // An arch: the radius of 310 is half the width of 620, so the top is a full semicircle. The
  // shape runs on to y 990, so its rounded lower end falls outside the frame of 800.
  if (shape === 2) return base + rect(90, 90, 620, 900, { fill: soft, opacity: 0.5, radius: 310 });
  return (
    base +
    circle(150, 190, 210, { fill: soft, opacity: 0.45 }) +
    circle(690, 560, 170, { fill: soft, opacity: 0.35 })
  );
}

/**
 * `look` begins with "f" or "m" and the age from 1 to 3, then "s" for somebody who works in a store, and ends with
 * the name: "f2s-sabine-gruber".
 */
function drawBust(look: string) {
  // The whole look is the seed, so one look gives the same person in a portrait and in a meeting.
  // The draws below run in a fixed order; adding, removing or moving one can change whatever is
  // drawn after it, for everybody.
  const choice = seededChoice(look);
  const woman = look.startsWith("f");
  const old = look[1] === "3";
  // Fixed indexes into `skins`, found by the text after the first hyphen, so age and store letter
  // play no part. Other names give undefined and are left to chance.
  const origin = {
    "nguyen-thi-lan": 1,
    "linh-tran": 1,
    "amina-yusuf": 6,
    "samuel-okafor": 6,
    "yusuf-demir": 3,
    "rosa-lakatos": 4,
  }[look.slice(look.indexOf("-") + 1)];
  // With `??` an index of 0 in the table would count too, which `||` would drop. Without an entry,
  // about four in five people draw from the lighter range.
  const tone = origin ?? (choice.chance(0.8) ? choice.whole(0, 2) : choice.whole(2, 4));
  const skin = skins[tone] ?? "#f2c4a2";
  const darkHair = origin !== undefined;
  // Age goes first: at age 3 the hair is grey whatever the skin. Next, a fixed entry or a tone
  // above 2 leaves just the two darkest shades; the others can get any colour in `hairs`.
  const hair = old
    ? choice.pick(greys)
    : darkHair || tone > 2
      ? choice.pick(["#2b211e", "#1f2430"])
      : choice.pick(hairs);
  const features: Look = { skin, hair, grey: old };
  // Matches anywhere in the look. It puts the scarf in place of a hairstyle and rules out
  // earrings. The scarf exists in womensHair alone, so such a look has to begin with "f".
  const covered = look.includes("amina");
  const styles = woman ? womensHair : mensHair;
  const names = covered ? ["scarf"] : (hairByAge[look.slice(0, 2)] ?? ["short"]);
  const style = styles[choice.pick(names)]!(hair, features);
  const background = choice.pick(backgrounds);
  const colour = choice.pick(clothes.filter((candidate) => candidate !== background));
  // The third character decides: "f2s-" has "s" there and keeps the apron in the list, "f2-" has
  // the hyphen and loses it.
  const garment =
    garments[choice.pick(Object.keys(garments).filter((name) => name !== "apron" || look[2] === "s"))]!;
  // "short" is listed twice to give it double weight. For women `&&` stops before anything is
  // drawn from `choice`.
  const bearded =
    !woman && choice.chance(0.5) ? choice.pick(["full", "short", "short", "moustache"]) : undefined;
  // The order is the depth: the collar hides the lower end of the neck, and the front hair lies
  // over the beard but under the glasses. face(), the glasses and the earrings also use `choice`
  // in this order, so moving one can change the others. False or undefined entries are things this
  // person does not have.
  const bust = [
    style.behind,
    path("M346 440L346 592C346 640 456 640 456 592L456 440Z", shaded(skin, 0.14)),
    path("M346 470C370 520 432 520 456 470L456 526C430 552 372 552 346 526Z", {
      fill: shaded(skin, 0.6),
      opacity: 0.45,
    }),
    group([garment(colour)], { transform: at(0, -46) }),
    face(features, choice),
    bearded && beard(bearded, mix(hair, skin, 0.08)),
    style.front,
    choice.chance(old ? 0.55 : 0.26) && glasses(choice),
    woman &&
      !covered &&
      choice.chance(0.4) &&
      circle(270, 408, 8, "#e8ab48") + circle(532, 408, 8, "#e8ab48"),
  ];
  // Centres the head in a frame of 800: the middle of the face at x 402 lands at 402 * 1.27 - 110,
  // about 400.5. The background is returned apart because each caller paints its own.
  return { background, bust: group(bust, { transform: at(-110, -76, 1.27) }) };
}

export function drawPortrait(look: string): Shape {
  const { background, bust } = drawBust(look);
  // A seed of its own keeps the backdrop independent of the bust, so a new draw in one leaves the
  // other as it was.
  const art = createArt(seededChoice(`backdrop ${look}`), null);
  // Has to run before art.definitions(), which can list just the gradients asked for by then.
  const behind = backdrop(art, background);
  return art.definitions() + behind + bust;
}

/** The same person on a wide picture, for an interview: beside them the things that they like to be seen with. */
export function drawMeeting(look: string): Shape {
  const { background, bust } = drawBust(look);
  const choice = seededChoice(`meeting ${look}`);
  const colours = { ...choice.pick(dayMoods), wall: background, soft: lighter(background, 0.4) };
  const art = createArt(choice, colours);
  // The shelves fill x 90 to 510 or 1090 to 1510, and the tests on `side` below send the frame and
  // the large plant to the other half. The middle stays free for the person.
  const side = choice.pick([90, 1090]);
  // The bust comes last and so stands in front. Scaled by 1.05 and moved by 380, its middle goes
  // from about 400.5 to about 800.5 of 1600.
  const shapes = [
    rect(0, 0, 1600, 900, art.fade([lighter(background, 0.3), background])),
    circle(800, 520, 430, { fill: lighter(background, 0.5), opacity: 0.5 }),
    ...[300, 530].map((y) =>
      shelfBoard(art, side, y, 420, [
        smallThing(art),
        pottedPlant(choice, colours, { x: 0, y: 0, scale: 0.85 }),
        smallThing(art),
      ]),
    ),
    pictureFrame(art, side < 800 ? 1190 : 200, 150, 220, 270),
    pottedPlant(choice, colours, {
      x: side < 800 ? 1390 : 200,
      y: 880,
      scale: 2.1,
      kind: choice.pick(["monstera", "tree", "olive", "snake"]),
    }),
    group([bust], { transform: at(380, 62, 1.05) }),
  ];
  return art.definitions() + shapes.join("");
}
