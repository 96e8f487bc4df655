/** People at work, seen whole: limbs are thick strokes between joints, so that a pose is a few points. */
import { type Shape, at, circle, darker, ellipse, group, lighter, line, mix, path, rect } from "./drawing";
import type { SeededChoice } from "../seededChoice";

/**
 * Measured from the point between the feet, with y growing downwards, so a hand at -186 is 186
 * above the floor.
 */
type Point = [number, number];
type Pose = "stand" | "wave" | "carry" | "point" | "hip" | "reach" | "sit" | "type" | "cheer" | "walk";

/** Elbow and hand of both arms, from the feet in the middle; a person is 430 high. */
const arms: Record<Pose, { left: [Point, Point]; right: [Point, Point] }> = {
  stand: {
    left: [
      [-66, -254],
      [-60, -186],
    ],
    right: [
      [66, -254],
      [60, -186],
    ],
  },
  wave: {
    left: [
      [-66, -254],
      [-60, -186],
    ],
    right: [
      [98, -318],
      [104, -396],
    ],
  },
  carry: {
    left: [
      [-64, -248],
      [-24, -232],
    ],
    right: [
      [64, -248],
      [24, -232],
    ],
  },
  point: {
    left: [
      [-66, -254],
      [-60, -186],
    ],
    right: [
      [94, -280],
      [146, -312],
    ],
  },
  hip: {
    left: [
      [-92, -250],
      [-42, -206],
    ],
    right: [
      [66, -254],
      [60, -186],
    ],
  },
  reach: {
    left: [
      [-66, -254],
      [-60, -186],
    ],
    right: [
      [88, -346],
      [112, -414],
    ],
  },
  sit: {
    left: [
      [-60, -244],
      [-6, -214],
    ],
    right: [
      [60, -244],
      [14, -210],
    ],
  },
  type: {
    left: [
      [-64, -246],
      [-10, -222],
    ],
    right: [
      [64, -246],
      [30, -222],
    ],
  },
  cheer: {
    left: [
      [-96, -330],
      [-104, -406],
    ],
    right: [
      [96, -330],
      [104, -406],
    ],
  },
  walk: {
    left: [
      [-78, -262],
      [-92, -200],
    ],
    right: [
      [70, -256],
      [96, -206],
    ],
  },
};

/**
 * What the caller fixes about a figure; skin, hair, clothes colours and sleeve length are not here
 * because `person` takes them from `choice`.
 */
export interface Person {
  /**
   * Where the feet stand in the scene, not the top left corner. With `half` the point stays the
   * same, so the waist ends up roughly 170 units times `scale` above it.
   */
  x: number;
  y: number;
  scale?: number;
  pose?: Pose;
  /**
   * Handed to `at` for the whole figure. The single-armed gestures in `arms` use the right arm, so
   * this is the way to turn a wave or a pointing hand to the other side.
   */
  flip?: boolean;
  /** In the green apron of the stores. */
  apron?: boolean;
  helmet?: boolean;
  vest?: boolean;
  /** Held in front of the body, around the point 0, -232. */
  holding?: Shape;
  /** Only from the waist up: behind a counter or a table. */
  half?: boolean;
}

/**
 * These lists do not come from the scene's `Colours`, so people keep the same range of tones by
 * day and in the evening.
 */
const skins = ["#f5cfb2", "#f0c19c", "#dc9f74", "#b57a50", "#86553a"];
const hairs = ["#2b211e", "#4a2f22", "#7a4a2b", "#a96d37", "#b4532f", "#8f8b86"];
const tops = ["#d4694a", "#2f4a6b", "#e8ab48", "#f4efe4", "#7c3f58", "#6f9a8d", "#b9c9d9", "#c98a76"];
const trousers = ["#2d3f4a", "#3b4a3f", "#5b4638", "#46506b", "#26393a"];

/**
 * Builds the figure around 0, 0 and moves it to its place at the very end, so the numbers inside
 * stay valid for any position or scale.
 */
export function person(
  choice: SeededChoice,
  { x, y, scale = 1, pose = "stand", flip, apron, helmet, vest, holding, half }: Person,
): Shape {
  // Six calls to `choice` in a fixed order, made whatever the pose or clothing. Options such as
  // `apron` or `half` therefore do not change how many calls a person uses; a call inside a
  // condition would.
  const skin = choice.pick(skins);
  const hair = choice.pick(hairs);
  const top = choice.pick(tops);
  const legs = choice.pick(trousers);
  const longHair = choice.chance(0.5);
  const longSleeves = choice.chance(0.6);
  const { left, right } = arms[pose];
  // Paints hand, lower arm and upper arm in that order, so the sleeve lies over the wrist and the
  // upper arm over the elbow. The lower arm stops 12 percent short of the hand: for the right arm
  // of `stand`, elbow 66, -254 and hand 60, -186 give an end at 60.72, -194.16.
  const arm = (side: -1 | 1, [elbow, hand]: [Point, Point]) => {
    const shoulder: Point = [side * 44, -314];
    // With short sleeves the lower arm is bare skin; with long ones it is the top's colour,
    // slightly darkened to set it off from the upper arm.
    const lower = longSleeves ? mix(top, "#14282b", 0.06) : skin;
    return group([
      circle(hand[0], hand[1], 13, skin),
      line(
        [elbow, [hand[0] + (elbow[0] - hand[0]) * 0.12, hand[1] + (elbow[1] - hand[1]) * 0.12]],
        lower,
        22,
      ),
      line([shoulder, elbow], side < 0 ? darker(top, 0.06) : top, 27),
    ]);
  };
  // Spreads knees and feet for walking and is 0 otherwise. The feet then go from -24 and 24 to -58
  // and 58, and the shoes move by the same 34, so both must use this value.
  const stride = pose === "walk" ? 34 : 0;
  // The order is the depth, back to front: left arm, long hair, torso, neck, apron or vest, head,
  // held thing, right arm. For `carry` and `type` the left arm is painted a second time at the
  // end, since otherwise the body and the held thing would cover its hand. A held shape is moved
  // to 0, -232, which is midway between the hands of `carry` at -24 and 24.
  return group(
    [
      !half && ellipse(0, 0, 74, 9, { fill: "#14282b", opacity: 0.13 }),
      !half &&
        group([
          line(
            [
              [-19, -190],
              [-22 - stride * 0.4, -100],
              [-24 - stride, -14],
            ],
            darker(legs, 0.12),
            36,
          ),
          line(
            [
              [19, -190],
              [22 + stride * 0.6, -100],
              [24 + stride, -14],
            ],
            legs,
            36,
          ),
          path(`M${-46 - stride} 0q-2 -22 20 -22l16 0l2 22Z`, "#f4efe4"),
          path(`M${6 + stride} 0l2 -22l18 0q22 0 24 22Z`, "#f4efe4"),
        ]),
      arm(-1, left),
      longHair &&
        path(
          "M-34 -392C-40 -452 40 -452 36 -392C40 -352 44 -330 34 -318L-32 -318C-42 -330 -38 -352 -34 -392Z",
          darker(hair, 0.1),
        ),
      path(
        "M-26 -336C-50 -332 -58 -322 -58 -300L-46 -176Q0 -160 46 -176L58 -300C58 -322 50 -332 26 -336Q0 -326 -26 -336Z",
        top,
      ),
      line(
        [
          [0, -346],
          [0, -334],
        ],
        mix(skin, "#a04e2c", 0.2),
        24,
      ),
      apron &&
        path("M-30 -300Q0 -288 30 -300L40 -150Q0 -138 -40 -150Z", "#1b5e4b") +
          line(
            [
              [-28, -300],
              [-20, -334],
            ],
            "#1b5e4b",
            7,
          ) +
          line(
            [
              [28, -300],
              [20, -334],
            ],
            "#1b5e4b",
            7,
          ) +
          path("M0 -244L0 -262M0 -258Q-16 -258 -15 -274Q-1 -274 0 -258Q1 -274 15 -274Q16 -258 0 -258Z", {
            stroke: "#f6efe2",
            fill: "#f6efe2",
            width: 4,
          }),
      vest &&
        path("M-54 -318L-20 -336L-10 -176L-46 -174ZM54 -318L20 -336L10 -176L46 -174Z", "#f2a53c") +
          rect(-50, -244, 40, 10, "#fdf6ea") +
          rect(10, -244, 40, 10, "#fdf6ea"),
      head({ skin, hair, helmet: helmet ?? false, short: !longHair }),
      holding && group([holding], { transform: at(0, -232) }),
      arm(1, right),
      (pose === "carry" || pose === "type") && arm(-1, left),
    ],
    { transform: at(x, y, scale, flip) },
  );
}

/**
 * Uses the same coordinates as `person`, with the chin at -346, so it needs no transform of its
 * own. For long hair it paints the part around the face; the part behind the neck has to come from
 * `person`, before the torso.
 */
function head({
  skin,
  hair,
  helmet,
  short,
}: {
  skin: string;
  hair: string;
  helmet: boolean;
  short: boolean;
}): Shape {
  // The ears come before the face, which hides their inner halves: they reach from 27 to 39 while
  // the face ends at 32. The helmet comes last so that it covers the hair.
  return group([
    circle(-33, -384, 6, mix(skin, "#a04e2c", 0.12)),
    circle(33, -384, 6, mix(skin, "#a04e2c", 0.12)),
    path(
      "M-32 -392C-32 -418 -18 -428 0 -428C18 -428 32 -418 32 -392C32 -364 18 -346 0 -346C-18 -346 -32 -364 -32 -392Z",
      skin,
    ),
    ellipse(-18, -372, 7, 4.5, { fill: "#e5705a", opacity: 0.25 }),
    ellipse(18, -372, 7, 4.5, { fill: "#e5705a", opacity: 0.25 }),
    circle(-11, -386, 3.2, "#2a2320"),
    circle(13, -386, 3.2, "#2a2320"),
    path("M-8 -368Q2 -358 12 -369", { stroke: "#9b4238", width: 3.4 }),
    short
      ? path(
          "M-35 -388C-44 -430 -14 -442 6 -440C34 -438 42 -414 34 -388C32 -400 28 -406 22 -412C4 -406 -16 -408 -24 -414C-30 -408 -34 -400 -35 -388Z",
          hair,
        )
      : path(
          "M-36 -378C-46 -428 -18 -444 2 -444C26 -444 46 -426 36 -378C34 -396 30 -406 18 -416C2 -404 -18 -402 -28 -402C-32 -396 -35 -388 -36 -378Z",
          hair,
        ),
    helmet &&
      path("M-40 -404C-38 -446 38 -446 40 -404L48 -402L48 -396L-44 -396L-44 -402Z", "#f2b13c") +
        path("M-6 -440L-6 -404M8 -440L8 -404", { stroke: lighter("#f2b13c", 0.4), width: 4 }),
  ]);
}

/** Something to carry. */
export const cardboardBox = (size = 70): Shape =>
  rect(-size / 2, -size * 0.62, size, size * 0.72, { fill: "#cf9a64", radius: 3 }) +
  rect(-size * 0.08, -size * 0.62, size * 0.16, size * 0.72, "#e3b988") +
  line(
    [
      [size * 0.2, -size * 0.06],
      [size * 0.36, -size * 0.06],
    ],
    "#a87443",
    4,
  );
