/** A picture under a fixed frame. It is moved and zoomed until the frame shows the wanted part. */
import { useTranslate } from "../../../core/adapters/i18n";
import {
  type KeyboardEvent,
  type PointerEvent,
  type ReactNode,
  useEffect,
  useEffectEvent,
  useRef,
  useState,
} from "react";
import { defaultOnError } from "../../errors/defaultOnError";
import type { Size } from "../../images/ImageUtil";
import { type CropArea, type CropMove, largestArea, maxZoom, moveArea } from "./cropArea";
import "./crop.css";

/**
 * Areas count in pixels of the picture that `src` loads, so a caller who shows a smaller version
 * has to scale `initialArea` and what `onChange` reports.
 */
export interface PictureCropperProps {
  src: string;
  /** Size of the frame on the screen. */
  frame: Size;
  shape?: "square" | "circle";
  /** Largest size of the area around the frame. */
  boundary?: Partial<Size>;
  /** The area that the frame shows first. Default: as much as possible. */
  initialArea?: CropArea;
  onLoad?: () => unknown;
  /** How much closer one gets than the whole picture. */
  zoomLimit?: number;
  /** Of the slider. With a step of its own the zoom has buttons, too. */
  zoomStep?: number;
  /** Called first when the picture has loaded. */
  onChange: (area: CropArea) => void;
}

/**
 * Both are set together when the picture loads; until then there is no area to move.
 */
interface Loaded {
  picture: Size;
  area: CropArea;
}

/**
 * The state holds only the chosen area in picture pixels; the picture's place on the screen and
 * the zoom are worked out from it at each render. Dragging, wheel, keys and slider all end in
 * `move`, where `moveArea` keeps the limits.
 */
export function PictureCropper(props: PictureCropperProps): ReactNode {
  const t = useTranslate();
  const { src, frame, shape = "square", boundary, initialArea, onLoad, onChange } = props;
  const { zoomLimit = maxZoom, zoomStep } = props;
  const [loaded, setLoaded] = useState<Loaded>();
  const stage = useRef<HTMLDivElement>(null);
  const ratio = frame.width / frame.height;
  // Screen pixels for one pixel of the picture: a frame 240 wide over an area 2000 wide gives
  // 0.12.
  const scale = loaded ? frame.width / loaded.area.width : 1;

  const change = (next: Loaded) => {
    setLoaded(next);
    onChange(next.area);
  };
  const move = (by: CropMove) => {
    if (loaded) change({ ...loaded, area: moveArea(loaded.area, loaded.picture, by, zoomLimit) });
  };
  const start = ({ naturalWidth: width, naturalHeight: height }: HTMLImageElement) => {
    const picture = { width, height };
    // Only the width of a given area counts. Its height follows the frame, because `moveArea`
    // keeps whatever shape it is handed: 300 by 200 becomes 300 by 300 in a square frame.
    const area = initialArea
      ? { ...initialArea, height: initialArea.width / ratio }
      : largestArea(picture, ratio);
    // The empty move pulls a given area inside the picture and the zoom limit. `onChange` runs
    // before `onLoad`, so the area is known by then.
    change({ picture, area: moveArea(area, picture, {}, zoomLimit) });
    onLoad?.();
  };
  // The picture follows the finger, so the area goes the other way: 12 pixels to the right at
  // scale 0.12 move it 100 to the left. Fingers that spread by 1.25 narrow a width of 2000 to
  // 1600.
  const handlers = usePointers((x, y, growth) =>
    move({ x: -x / scale, y: -y / scale, width: loaded && loaded.area.width / growth }),
  );
  useWheel(stage, (growth) => move({ width: loaded && loaded.area.width / growth }));

  // Zoom 1 is the largest area that fits; with a widest area of 3000, zoom 2 shows a width of
  // 1500.
  const widest = loaded ? largestArea(loaded.picture, ratio).width : 1;
  const zoom = loaded ? widest / loaded.area.width : 1;
  const zoomTo = (next: number) => move({ width: widest / next });
  // The lower bound matters for large steps: from zoom 1, two steps of 1 back would give -1, a
  // negative width that `moveArea` would turn into the closest zoom. The upper end is left to
  // `moveArea`.
  const zoomButton = (name: "in" | "out", sign: string, steps: number) =>
    zoomStep && (
      <button
        type="button"
        className="picture-cropper-button"
        aria-label={t(`CropView.zoom-${name}`)}
        onClick={() => zoomTo(Math.max(1, zoom + steps * zoomStep))}
      >
        {sign}
      </button>
    );
  // The picture is drawn at its scaled width and shifted until the area's corner meets the
  // frame's: at scale 0.12, an x of 1000 shifts it by -120 pixels.
  return (
    <div className="picture-cropper">
      <div
        ref={stage}
        className="picture-cropper-stage"
        role="group"
        aria-label={t("CropView.picture")}
        tabIndex={0}
        style={{ maxWidth: boundary?.width, maxHeight: boundary?.height }}
        onKeyDown={(event) => moveByKey(event, (x, y) => move({ x: x / scale, y: y / scale }))}
        {...handlers}
      >
        <div className={`picture-cropper-frame ${shape}`} style={frame}>
          <img
            src={src}
            alt=""
            draggable={false}
            onLoad={({ currentTarget }) => start(currentTarget)}
            onError={() => defaultOnError({ type: "unknown-error" })}
            style={
              loaded && {
                width: loaded.picture.width * scale,
                transform: `translate(${-loaded.area.x * scale}px, ${-loaded.area.y * scale}px)`,
              }
            }
          />
        </div>
      </div>
      <div className="picture-cropper-zoom">
        {zoomButton("out", "−", -2)}
        <input
          type="range"
          min={1}
          max={zoomLimit}
          step={zoomStep ?? 0.05}
          value={zoom}
          aria-label={t("CropView.zoom")}
          onChange={({ target }) => zoomTo(target.valueAsNumber)}
        />
        {zoomButton("in", "+", 2)}
      </div>
    </div>
  );
}

type Point = { x: number; y: number };

/** One finger moves, two move and zoom. */
function usePointers(onMove: (x: number, y: number, growth: number) => void) {
  // Kept in a ref, since fingers must be remembered between renders but need not cause one.
  const pointers = useRef(new Map<number, Point>());
  const release = ({ pointerId }: PointerEvent) => void pointers.current.delete(pointerId);
  return {
    onPointerDown: ({ pointerId, clientX: x, clientY: y, currentTarget }: PointerEvent) => {
      // Moves keep arriving when the finger leaves the stage.
      currentTarget.setPointerCapture(pointerId);
      pointers.current.set(pointerId, { x, y });
    },
    onPointerMove: ({ pointerId, clientX: x, clientY: y }: PointerEvent) => {
      // A mouse that passes over without a pressed button is not in the map.
      if (!pointers.current.has(pointerId)) return;
      // Measuring both before and after within one event means that a finger joining or leaving
      // causes no jump.
      const before = measure(pointers.current);
      pointers.current.set(pointerId, { x, y });
      const after = measure(pointers.current);
      onMove(after.x - before.x, after.y - before.y, after.spread / before.spread);
    },
    onPointerUp: release,
    onPointerCancel: release,
  };
}

/** The middle of the fingers, and how far they are apart. */
function measure(pointers: Map<number, Point>): Point & { spread: number } {
  // The two fingers that came first count; further ones are ignored.
  const [first = { x: 0, y: 0 }, second] = [...pointers.values()];
  // A constant spread makes the growth 1, so one finger never zooms.
  if (!second) return { ...first, spread: 1 };
  return {
    x: (first.x + second.x) / 2,
    y: (first.y + second.y) / 2,
    spread: Math.max(1, Math.hypot(first.x - second.x, first.y - second.y)),
  };
}

/** React's own wheel listeners cannot keep the page from scrolling. */
function useWheel(element: { current: HTMLElement | null }, onZoom: (growth: number) => void): void {
  // Calls the handler of the latest render, so the listener need not be attached again whenever
  // the area changes.
  const zoomBy = useEffectEvent(onZoom);
  useEffect(() => {
    const stage = element.current;
    const zoom = (event: WheelEvent) => {
      event.preventDefault();
      // The exponential keeps the growth above 0 and lets opposite turns cancel out: a delta of
      // -100 gives about 1.22, one of 100 about 0.82.
      zoomBy(Math.exp(-event.deltaY / 500));
    };
    stage?.addEventListener("wheel", zoom, { passive: false });
    return () => stage?.removeEventListener("wheel", zoom);
  }, [element]);
}

/**
 * In screen pixels. Arrow keys move the area itself, so their signs are not reversed as in
 * dragging.
 */
const step = 10;
const directions: Record<string, [x: number, y: number]> = {
  ArrowLeft: [-step, 0],
  ArrowRight: [step, 0],
  ArrowUp: [0, -step],
  ArrowDown: [0, step],
};

/**
 * Other keys keep their usual effect; arrows no longer scroll the page.
 */
function moveByKey(event: KeyboardEvent, onMove: (x: number, y: number) => void): void {
  const direction = directions[event.key];
  if (!direction) return;
  event.preventDefault();
  onMove(...direction);
}
