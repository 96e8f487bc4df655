/** The few strokes that every picture is made of: shapes as SVG text, colours that mix, and shared gradients. */
import type { SeededChoice } from "../seededChoice";

/** A finished piece of a picture, as SVG. */
export type Shape = string;

/**
 * How a shape is painted. A bare colour string may stand for a style with nothing but a fill.
 */
export interface Style {
  fill?: string;
  stroke?: string;
  width?: number;
  opacity?: number;
  transform?: string;
  radius?: number;
  /**
   * A reference such as "url(#d1)", as clipTo returns it.
   */
  clip?: string;
  /** Where the outline crosses itself, the background shows. */
  holes?: boolean;
}

/**
 * One decimal is enough for coordinates and keeps the SVG short: 12.345 becomes 12.3.
 */
const round = (value: number) => Math.round(value * 10) / 10;

/**
 * Leaves out only undefined; a 0 is written, so an opacity of 0 takes effect.
 */
const attribute = (name: string, value: string | number | undefined): string =>
  value === undefined ? "" : ` ${name}="${value}"`;

function write(tag: string, geometry: string, style: Style): Shape {
  const { stroke, opacity, transform, clip, holes } = style;
  // SVG fills shapes with black by default. A shape with only a stroke therefore gets an explicit
  // "none", or an open line would be filled.
  const fill = style.fill ?? (stroke ? "none" : "#000");
  // Opacity of the paint is much faster to draw than that of the finished shape.
  const filling = attribute("fill", fill) + (fill === "none" ? "" : attribute("fill-opacity", opacity));
  const stroking = stroke
    ? ` stroke="${stroke}" stroke-width="${round(style.width ?? 2)}" stroke-linecap="round" stroke-linejoin="round"${attribute("stroke-opacity", opacity)}`
    : "";
  const rest =
    attribute("transform", transform) + attribute("clip-path", clip) + (holes ? ' fill-rule="evenodd"' : "");
  return `<${tag}${geometry}${filling}${stroking}${rest}/>`;
}

const asStyle = (style: string | Style): Style => (typeof style === "string" ? { fill: style } : style);

export function rect(x: number, y: number, width: number, height: number, style: string | Style): Shape {
  const { radius } = asStyle(style);
  const corners = radius ? ` rx="${radius}"` : "";
  // A negative size is an error in SVG, so a computed width of -3 becomes 0 and nothing is drawn.
  const size = ` width="${round(Math.max(0, width))}" height="${round(Math.max(0, height))}"`;
  return write("rect", ` x="${round(x)}" y="${round(y)}"${size}${corners}`, asStyle(style));
}

export const circle = (x: number, y: number, radius: number, style: string | Style): Shape =>
  write("circle", ` cx="${round(x)}" cy="${round(y)}" r="${round(radius)}"`, asStyle(style));

export const ellipse = (x: number, y: number, rx: number, ry: number, style: string | Style): Shape =>
  write("ellipse", ` cx="${round(x)}" cy="${round(y)}" rx="${round(rx)}" ry="${round(ry)}"`, asStyle(style));

/**
 * The path data is written as given; rounding is left to the caller.
 */
export const path = (d: string, style: string | Style): Shape => write("path", ` d="${d}"`, asStyle(style));

export const line = (points: [number, number][], stroke: string, width: number, opacity?: number): Shape =>
  path(`M${points.map(([x, y]) => `${round(x)} ${round(y)}`).join("L")}`, {
    stroke,
    width,
    ...(opacity !== undefined && { opacity }),
  });

/**
 * Entries may be false or undefined, so callers can write a condition in the list. Opacity here
 * applies to the group as a whole, unlike that of single shapes: overlapping parts do not show
 * through each other.
 */
export const group = (
  shapes: (Shape | false | undefined)[],
  { transform, opacity, clip }: Pick<Style, "transform" | "opacity" | "clip"> = {},
): Shape => {
  const attributes = [
    transform && ` transform="${transform}"`,
    opacity !== undefined && ` opacity="${opacity}"`,
    clip && ` clip-path="${clip}"`,
  ];
  return `<g${attributes.filter(Boolean).join("")}>${shapes.filter(Boolean).join("")}</g>`;
};

/**
 * Scales around the shape's own origin and then moves it. Flipping mirrors left and right only:
 * at(100, 50, 2, true) gives "translate(100 50) scale(-2 2)".
 */
export const at = (x: number, y: number, scale = 1, flip = false): string =>
  `translate(${round(x)} ${round(y)}) scale(${flip ? -scale : scale} ${scale})`;

export const repeat = <T>(count: number, make: (index: number) => T): T[] =>
  Array.from({ length: Math.max(0, count) }, (_, index) => make(index));

/**
 * Expects "#" and six hex digits. The short form does not work: "#fff" would be read as 0, 15,
 * 255.
 */
function channels(colour: string): [number, number, number] {
  const value = Number.parseInt(colour.slice(1), 16);
  return [(value >> 16) & 255, (value >> 8) & 255, value & 255];
}

/** `share` of the second colour in the first. */
export function mix(first: string, second: string, share: number): string {
  const [a, b] = [channels(first), channels(second)];
  // Works channel by channel: black with a 0.2 share of white gives 51 in each, which is
  // "#333333". The share should lie between 0 and 1, as nothing limits the result.
  const mixed = a.map((value, index) => Math.round(value + ((b[index] ?? 0) - value) * share));
  return `#${mixed.map((value) => value.toString(16).padStart(2, "0")).join("")}`;
}

export const lighter = (colour: string, share = 0.2): string => mix(colour, "#fff8ea", share);
export const darker = (colour: string, share = 0.2): string => mix(colour, "#14282b", share);

/** One picture in the making: its choices, its colours, and the gradients and clips that its shapes refer to. */
export interface Art<Colours> {
  choice: SeededChoice;
  colours: Colours;
  /** From the first colour to the last, downwards unless told otherwise. */
  fade: (stops: string[], direction?: "down" | "right" | "diagonal") => string;
  /** Light that falls off from a point; the stops are [colour, opacity]. */
  glow: (colour: string, strength?: number) => string;
  clipTo: (shape: Shape) => string;
  definitions: () => string;
}

/**
 * The returned functions share one map of definitions, which fills up while shapes are being made.
 * Ids start at d1 for each art, so they are unique only within one picture.
 */
export function createArt<Colours>(choice: SeededChoice, colours: Colours): Art<Colours> {
  const definitions = new Map<string, string>();
  const define = (content: (id: string) => string): string => {
    // Written with an empty id, equal gradients give equal keys and share one definition.
    const key = content("");
    // For a known key indexOf plus 1 gives its old number; for a new one it gives 0, and the next
    // free number is used. This relies on the map keeping its order and never losing entries.
    const id = `d${[...definitions.keys()].indexOf(key) + 1 || definitions.size + 1}`;
    definitions.set(key, content(id));
    return `url(#${id})`;
  };
  const directions = {
    down: 'x1="0" y1="0" x2="0" y2="1"',
    right: 'x1="0" y1="0" x2="1" y2="0"',
    diagonal: 'x1="0" y1="0" x2="1" y2="1"',
  };
  return {
    choice,
    colours,
    fade: (stops, direction = "down") =>
      define((id) => {
        // Spreads the colours evenly: three stand at 0%, 50% and 100%. At least two are needed,
        // since the division is by their number less one.
        const written = stops.map(
          (colour, index) =>
            `<stop offset="${round((index / (stops.length - 1)) * 100)}%" stop-color="${colour}"/>`,
        );
        return `<linearGradient id="${id}" ${directions[direction]}>${written.join("")}</linearGradient>`;
      }),
    glow: (colour, strength = 0.8) =>
      define(
        (id) =>
          `<radialGradient id="${id}"><stop offset="0" stop-color="${colour}" stop-opacity="${strength}"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></radialGradient>`,
      ),
    // Only the outline of the shape counts, not its colour. A clipPath does not accept a "g"
    // element, so pass single shapes rather than a group.
    clipTo: (shape) => define((id) => `<clipPath id="${id}">${shape}</clipPath>`),
    // Call this after the last shape is made, because it lists only what has been defined so far.
    definitions: () => `<defs>${[...definitions.values()].join("")}</defs>`,
  };
}
