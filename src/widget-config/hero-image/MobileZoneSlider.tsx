/** Marks the part of a picture that stays in view on narrow screens. */
import { type CSSProperties, type KeyboardEvent, type PointerEvent, type ReactNode, useState } from "react";
import { useConfigField } from "../../ui-kit/form-kit/useConfigField";
import "./mobile-zone.css";

/**
 * `name` is the path of a form field that holds a number, so the slider works only inside the
 * form.
 */
export interface MobileZoneSliderProps {
  name: string;
  label: string;
  imageUrl: string;
  /** The colour that lies over the picture. */
  overlay?: CSSProperties;
  /** Stands above the picture. */
  children?: ReactNode;
}

/**
 * Percent for each key press. Other keys have no entry and are left alone.
 */
const steps: Record<string, number> = { ArrowLeft: -1, ArrowDown: -1, ArrowRight: 1, ArrowUp: 1 };

/**
 * The position lives in the form alone; its own state only notes whether a pointer is sliding.
 */
export function MobileZoneSlider(props: MobileZoneSliderProps): ReactNode {
  const { name, label, imageUrl, overlay, children } = props;
  const { value, setValue } = useConfigField<number>(name);
  const [isSliding, setSliding] = useState(false);
  // The middle, until the form has a value. `??` lets 0 stand, which is the left edge.
  const position = value ?? 50;
  // A pointer may leave the picture while it slides: 120 becomes 100, and -5 becomes 0.
  const moveTo = (next: number) => setValue(Math.min(100, Math.max(0, next)));

  // With `left` 100 and `width` 400, a pointer at 300 gives 50. `currentTarget` is the whole
  // slider, even when the pointer is over the handle. Fractions are kept in the form and rounded
  // only for `aria-valuenow`.
  const followPointer = ({ clientX, currentTarget }: PointerEvent) => {
    const { left, width } = currentTarget.getBoundingClientRect();
    moveTo(((clientX - left) / width) * 100);
  };
  // Keys without a step return before `preventDefault`, so Tab still leaves the slider. The arrows
  // would otherwise scroll the page.
  const moveByKey = (event: KeyboardEvent) => {
    const step = steps[event.key];
    if (!step) return;
    event.preventDefault();
    moveTo(position + step);
  };
  return (
    <div className="mobile-zone">
      <div
        role="slider"
        tabIndex={0}
        aria-label={label}
        aria-valuemin={0}
        aria-valuemax={100}
        aria-valuenow={Math.round(position)}
        className="mobile-zone-slider"
        data-sliding={isSliding || undefined}
        onKeyDown={moveByKey}
        onPointerDown={(event) => {
          // With the capture, moves outside the slider still arrive here. Its loss ends the
          // sliding, whether the pointer is released or cancelled.
          event.currentTarget.setPointerCapture(event.pointerId);
          setSliding(true);
          // A press moves the zone at once, without any drag.
          followPointer(event);
        }}
        onPointerMove={(event) => isSliding && followPointer(event)}
        onLostPointerCapture={() => setSliding(false)}
      >
        <img src={imageUrl} alt="" draggable={false} />
        <span className="color" style={overlay} />
        <span className="shade" style={{ "--zone": `${position}%` } as object} />
        <span className="handle" style={{ left: `${position}%` }}>
          <span aria-hidden>‹ ›</span>
        </span>
      </div>
      {children}
    </div>
  );
}
