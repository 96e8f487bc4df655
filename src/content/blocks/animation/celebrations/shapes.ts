/** Builds animations in the player's format: moving shapes on a square stage. */

export const STAGE = 1000;
const FRAMES_PER_SECOND = 60;

type Value = number | number[];

/** A value at a frame. */
export type Key = [frame: number, value: Value];

export type Curve = "steady" | "slower" | "swinging";

/** How far the change has come after parts of the time between two keys. */
const curves: Record<Curve, object> = {
  steady: { o: { x: [0], y: [0] }, i: { x: [1], y: [1] } },
  slower: { o: { x: [0.1], y: [0.7] }, i: { x: [0.6], y: [1] } },
  swinging: { o: { x: [0.4], y: [0] }, i: { x: [0.6], y: [1] } },
};

const still = (value: Value) => ({ a: 0, k: value });

export const moving = (keys: Key[], curve: Curve = "steady") => ({
  a: 1,
  k: keys.map(([t, value]) => ({ t, s: [value].flat(), ...curves[curve] })),
});

type Animated = ReturnType<typeof still> | ReturnType<typeof moving>;

const property = (value: Value | Animated): Animated =>
  typeof value === "object" && "k" in value ? value : still(value);

export interface Transform {
  x?: number | Animated;
  y?: number | Animated;
  /** In degrees. */
  rotation?: number | Animated;
  /** In per cent. */
  scale?: number[] | Animated;
  opacity?: number | Animated;
}

const transform = ({ x = 0, y = 0, rotation = 0, scale = [100, 100], opacity = 100 }: Transform) => ({
  p: { s: true, x: property(x), y: property(y) },
  a: still([0, 0]),
  s: property(scale),
  r: property(rotation),
  o: property(opacity),
});

/** Red, green and blue from 0 to 1. */
const channels = (color: string) =>
  [1, 3, 5].map((start) => Number.parseInt(color.slice(start, start + 2), 16) / 255);

export const fill = (color: string, opacity = 100) => ({
  ty: "fl",
  c: still([...channels(color), 1]),
  o: still(opacity),
});

export const stroke = (color: string, width: number) => ({
  ty: "st",
  c: still([...channels(color), 1]),
  o: still(100),
  w: still(width),
  lc: 2,
  lj: 2,
});

export const ellipse = (width: number, height: number, x = 0, y = 0) => ({
  ty: "el",
  s: still([width, height]),
  p: still([x, y]),
});

export const rectangle = (width: number, height: number, radius = 0) => ({
  ty: "rc",
  s: still([width, height]),
  p: still([0, 0]),
  r: still(radius),
});

/** Straight lines from point to point. */
export const line = (points: number[][], isClosed = false) => {
  // The player writes into these lists.
  const straight = () => points.map(() => [0, 0]);
  return { ty: "sh", ks: { a: 0, k: { i: straight(), o: straight(), v: points, c: isClosed } } };
};

/** Copies of what stands before it in the group, each turned further. */
export const ring = (copies: number) => ({
  ty: "rp",
  c: still(copies),
  o: still(0),
  m: 1,
  tr: { ...groupTransform({ rotation: 360 / copies }), so: still(100), eo: still(100) },
});

function groupTransform(values: Transform) {
  const { p, ...rest } = transform(values);
  // Groups know their place only as a whole.
  return { ty: "tr", ...rest, p: still([p.x.k, p.y.k] as number[]) };
}

export const group = (shapes: object[], values: Transform = {}) => ({
  ty: "gr",
  it: [...shapes, groupTransform(values)],
});

export interface Layer extends Transform {
  shapes: object[];
  /** Frames. */
  from?: number;
  until: number;
}

/** Layers stand before those that follow. */
export function animation(layers: Layer[]): object {
  const end = Math.max(...layers.map(({ until }) => until));
  return {
    v: "5.7.0",
    fr: FRAMES_PER_SECOND,
    ip: 0,
    op: end,
    w: STAGE,
    h: STAGE,
    layers: layers.map(({ shapes, from = 0, until, ...values }, index) => ({
      ty: 4,
      ind: index + 1,
      ip: from,
      op: until,
      st: 0,
      ks: transform(values),
      shapes: [group(shapes)],
    })),
  };
}
