/** Works out which part of a drawing an address asks for, and in which size: drawings have no pixels to lose. */

export interface Size {
  width: number;
  height: number;
}

export interface View extends Size {
  x: number;
  y: number;
}

export interface Cut {
  /** The part of the drawing to show. */
  view: View;
  size: Size;
  /** A larger frame, filled with a blurred copy of the picture. */
  frame?: Size;
}

const largest = 4096;

/** Segments such as "c_fill,w_300,h_200" apply one after the other. */
export function planCut(segments: string[], drawing: Size): Cut {
  let cut: Cut = { view: { x: 0, y: 0, ...drawing }, size: drawing };
  for (const segment of segments) cut = apply(cut, readSegment(segment));
  const shrink = Math.min(1, largest / Math.max(cut.size.width, cut.size.height));
  return { ...cut, size: scaled(cut.size, shrink) };
}

export type Parameters = Partial<Record<"c" | "w" | "h" | "x" | "y" | "b", string>>;

export function readSegment(segment: string): Parameters {
  return Object.fromEntries(
    segment.split(",").map((part) => [part.slice(0, part.indexOf("_")), part.slice(part.indexOf("_") + 1)]),
  );
}

function scaled({ width, height }: Size, factor: number): Size {
  return { width: Math.max(1, Math.round(width * factor)), height: Math.max(1, Math.round(height * factor)) };
}

function apply(cut: Cut, { c: mode, w, h, x, y }: Parameters): Cut {
  const { view, size } = cut;
  const [width, height] = [Number(w) || undefined, Number(h) || undefined];
  if (!width && !height) return cut;
  const fit = Math.min((width ?? Infinity) / size.width, (height ?? Infinity) / size.height);

  if (mode === "crop") {
    const part = {
      width: Math.min(width ?? size.width, size.width),
      height: Math.min(height ?? size.height, size.height),
    };
    const left =
      x === undefined ? (size.width - part.width) / 2 : Math.min(Number(x), size.width - part.width);
    const top =
      y === undefined ? (size.height - part.height) / 2 : Math.min(Number(y), size.height - part.height);
    return { view: partOf(view, size, { x: left, y: top, ...part }), size: part };
  }
  if (mode === "fill" || mode === "thumb") {
    const target = { width: width ?? size.width * fit, height: height ?? size.height * fit };
    const cover = Math.max(target.width / size.width, target.height / size.height);
    const part = { width: target.width / cover, height: target.height / cover };
    const middle = { x: (size.width - part.width) / 2, y: (size.height - part.height) / 2, ...part };
    return { view: partOf(view, size, middle), size: scaled(target, 1) };
  }
  if (mode === "blurpad") {
    return {
      view,
      size: scaled(size, fit),
      frame: { width: width ?? size.width, height: height ?? size.height },
    };
  }
  const factor = mode === "limit" ? Math.min(1, fit) : fit;
  return { view, size: scaled(size, factor), ...(cut.frame && { frame: scaled(cut.frame, factor) }) };
}

/** A part given in pixels of the current picture, as a part of the drawing. */
function partOf(view: View, size: Size, part: View): View {
  const [across, down] = [view.width / size.width, view.height / size.height];
  return {
    x: view.x + part.x * across,
    y: view.y + part.y * down,
    width: part.width * across,
    height: part.height * down,
  };
}
