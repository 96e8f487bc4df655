/** The celebrations. Chance makes each of them a little different every time. */
import type { AnimationType } from "../animationTypes";
import {
  type Key,
  type Layer,
  STAGE,
  animation,
  ellipse,
  fill,
  group,
  line,
  moving,
  rectangle,
  ring,
  stroke,
} from "./shapes";

const between = (low: number, high: number) => low + Math.random() * (high - low);

const colors = ["#f4511e", "#fdc02f", "#2e9e6b", "#2f7fd6", "#d6418f", "#7b57c9"] as const;

/**
 * Starts over after the last colour: index 7 gets colors[1].
 */
const colorOf = (index: number) => colors[index % colors.length] ?? colors[0];

const many = (count: number, create: (index: number) => Layer) =>
  animation(Array.from({ length: count }, (_, index) => create(index)));

/** From one side to the other and back, as often as there is time for. */
function swaying(from: number, until: number, middle: number, width: number) {
  // The pace and the first side are drawn by lot for each call, so that pieces do not sway in
  // step.
  const pause = between(50, 80);
  const side = Math.random() < 0.5 ? -1 : 1;
  // Rounded up, so the last key lies at or after the end and the swaying does not stop early. From
  // 0 until 170 with a pause of 60, count is 3 and the keys are at 0, 60, 120 and 180.
  const count = Math.ceil((until - from) / pause);
  const keys = Array.from({ length: count + 1 }, (_, index): Key => {
    return [from + index * pause, middle + (index % 2 ? -side : side) * width];
  });
  return moving(keys, "swinging");
}

function confetti(): object {
  return many(90, (index) => {
    const from = between(0, 100);
    const until = from + between(130, 210);
    const turns = between(-3, 3);
    // One piece in three is round, the others are strips.
    const shape = index % 3 ? rectangle(16, 9, 1) : ellipse(11, 11);
    // Eight keys, from 0 to 196 after the start, switch the height between 100 and 15 percent
    // while the width stays, which looks like tumbling.
    const flips = Array.from({ length: 8 }, (_, flip): Key => [from + flip * 28, [100, flip % 2 ? 15 : 100]]);
    return {
      from,
      until,
      x: swaying(from, until, between(0, STAGE), between(10, 40)),
      y: moving([
        [from, -20],
        [until, STAGE + 20],
      ]),
      rotation: moving([
        [from, between(0, 360)],
        [until, turns * 360],
      ]),
      scale: moving(flips, "swinging"),
      shapes: [shape, fill(colorOf(index))],
    };
  });
}

function snow(): object {
  return many(80, (index) => {
    const from = between(0, 160);
    const until = from + between(260, 420);
    const size = between(4, 9);
    // A single arm, pointing up from the centre, with a V across it. At size 6 it ends at -9, and
    // the V runs from -7.8 down to -4.8 and up again. The flake is this arm combined with ring(6).
    const arm = [
      [0, 0],
      [0, -size * 1.5],
    ];
    const branches = [
      [-size / 2, -size * 1.3],
      [0, -size * 0.8],
      [size / 2, -size * 1.3],
    ];
    const flake = [group([line(arm), line(branches), stroke("#8db9dd", 1.5)]), ring(6)];
    return {
      from,
      until,
      x: swaying(from, until, between(0, STAGE), between(8, 30)),
      y: moving([
        [from, -20],
        [until, STAGE + 20],
      ]),
      rotation: moving([
        [from, 0],
        [until, between(-180, 180)],
      ]),
      // White would not be seen on a white page.
      shapes: index % 2 ? flake : [ellipse(size, size), fill("#c3dcf0")],
    };
  });
}

function balloons(): object {
  return many(18, (index) => {
    const from = between(0, 110);
    const until = from + between(200, 300);
    const size = between(70, 110);
    const color = colorOf(index);
    // Five knots that zigzag by 3 to either side. At size 100 they hang at 58, 85, 112, 139 and
    // 166 below the centre, beginning where the small triangle under the balloon ends.
    const string = [0, 1, 2, 3, 4].map((knot) => [knot % 2 ? 3 : -3, size * (0.58 + knot * 0.27)]);
    // The string reaches 1.66 sizes below the centre, so the balloon has to rise to -2 sizes
    // before all of it is out of view. The shine is listed before the body because earlier shapes
    // lie on top in Lottie.
    return {
      from,
      until,
      x: swaying(from, until, between(40, STAGE - 40), between(8, 25)),
      y: moving([
        [from, STAGE + size],
        [until, -2 * size],
      ]),
      rotation: swaying(from, until, 0, 5),
      shapes: [
        group([ellipse(size * 0.16, size * 0.3, -size * 0.2, -size * 0.18), fill("#ffffff", 45)]),
        group([ellipse(size * 0.84, size), fill(color, 92)]),
        group([
          line(
            [
              [0, size * 0.46],
              [size * 0.08, size * 0.58],
              [-size * 0.08, size * 0.58],
            ],
            true,
          ),
          fill(color),
        ]),
        group([line(string), stroke("#8a929c", 1.5)]),
      ],
    };
  });
}

function fireworks(): object {
  const sparks = 18;
  // Seven rockets with three rings each.
  return many(21, (index) => {
    // Indexes 0 to 2 give rocket 0, 3 to 5 rocket 1. Multiplied by 3, modulo 7, the rockets take
    // the columns 0, 3, 6, 2, 5, 1, 4, so no two share one and neighbours in time are apart.
    const rocket = Math.floor(index / 3);
    // A burst lasts 85 and the next starts after 30, so up to three are seen at once.
    const from = rocket * 30;
    const until = from + 85;
    // The rings of a rocket reach 130, 90 and 50.
    const reach = 130 - (index % 3) * 40;
    // In the middle, where every screen shows it.
    const [x, y] = [310 + ((rocket * 3) % 7) * 63, 270 + ((rocket * 2) % 5) * 70];
    // A ring grows for its whole life, but stays fully opaque for the first 35 and then fades out
    // by 85.
    return {
      from,
      until,
      x,
      y,
      rotation: (index % 3) * 10,
      scale: moving(
        [
          [from, [0, 0]],
          [until, [100, 100]],
        ],
        "slower",
      ),
      opacity: moving([
        [from + 35, 100],
        [until, 0],
      ]),
      shapes: [group([ellipse(5, 16, 0, -reach), fill(colorOf(rocket + (index % 3)))]), ring(sparks)],
    };
  });
}

/**
 * Functions rather than finished data, so each call draws new random values.
 */
export const animations: Record<AnimationType, () => object> = { balloons, confetti, fireworks, snow };
