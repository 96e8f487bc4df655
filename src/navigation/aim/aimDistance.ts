/** Whether a pointer on the move heads for an element beside it. */

/** A place in the document, as pointer events tell it. */
export type PagePosition = Pick<MouseEvent, "pageX" | "pageY">;

export interface PageArea {
  left: number;
  right: number;
  top: number;
  bottom: number;
}

interface Point {
  x: number;
  y: number;
}

/** The element's area in the document. */
export function areaOf(element: Element): PageArea {
  const { left, right, top, bottom } = element.getBoundingClientRect();
  return {
    left: left + window.scrollX,
    right: right + window.scrollX,
    top: top + window.scrollY,
    bottom: bottom + window.scrollY,
  };
}

/**
 * How far the pointer is from the near side of the area, at least 1, while it moves towards that side; otherwise
 * false. A pointer that rests goes on aiming, but does not begin to.
 */
export function aimDistance(
  current: PagePosition,
  previous: PagePosition | undefined,
  area: PageArea,
  isAiming: boolean,
): number | false {
  if (!previous) return false;
  const isResting = current.pageX === previous.pageX && current.pageY === previous.pageY;
  if (isResting && !isAiming) return false;
  const { left, right, top, bottom } = area;
  if (left < previous.pageX && previous.pageX < right) return false;
  const nearSide = previous.pageX <= left ? left : right;
  const way: Point[] = [
    { x: previous.pageX, y: previous.pageY },
    { x: nearSide, y: top },
    { x: nearSide, y: bottom },
  ];
  const point = { x: current.pageX, y: current.pageY };
  if (!isInside(point, way)) return false;
  return Math.max(1, Math.round(Math.hypot(point.x - nearSide, point.y - (top + bottom) / 2)));
}

/** Inside is where a ray to the right crosses the outline an odd number of times. */
function isInside({ x, y }: Point, outline: Point[]): boolean {
  const crossed = outline.filter((end, index) => {
    const start = outline.at(index - 1) ?? end;
    return start.y > y !== end.y > y && x < ((end.x - start.x) * (y - start.y)) / (end.y - start.y) + start.x;
  });
  return crossed.length % 2 === 1;
}
