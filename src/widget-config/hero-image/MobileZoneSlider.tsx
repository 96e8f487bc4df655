/** Marks the part of a picture that stays in view on narrow screens. */
import { css, type Theme } from "@emotion/react";
import { type KeyboardEvent, type PointerEvent, type ReactNode, useState } from "react";
import { themeBgColorDarkened2 } from "../../ui-kit/form-kit/KitStyles";
import { useConfigField } from "../../ui-kit/form-kit/useConfigField";

export interface MobileZoneSliderProps {
  name: string;
  label: string;
  imageUrl: string;
  overlayColor?: string;
  /** Stands above the picture. */
  children?: ReactNode;
}

const steps: Record<string, number> = { ArrowLeft: -1, ArrowDown: -1, ArrowRight: 1, ArrowUp: 1 };

export function MobileZoneSlider(props: MobileZoneSliderProps): ReactNode {
  const { name, label, imageUrl, overlayColor, children } = props;
  const { value, setValue } = useConfigField<number>(name);
  const [isSliding, setSliding] = useState(false);
  const position = value ?? 50;
  const moveTo = (next: number) => setValue(Math.min(100, Math.max(0, next)));

  const followPointer = ({ clientX, currentTarget }: PointerEvent) => {
    const { left, width } = currentTarget.getBoundingClientRect();
    moveTo(((clientX - left) / width) * 100);
  };
  const moveByKey = (event: KeyboardEvent) => {
    const step = steps[event.key];
    if (!step) return;
    event.preventDefault();
    moveTo(position + step);
  };
  return (
    <div css={{ position: "relative", width: 450, maxWidth: "100%" }}>
      <div
        role="slider"
        tabIndex={0}
        aria-label={label}
        aria-valuemin={0}
        aria-valuemax={100}
        aria-valuenow={Math.round(position)}
        css={look}
        data-sliding={isSliding || undefined}
        onKeyDown={moveByKey}
        onPointerDown={(event) => {
          event.currentTarget.setPointerCapture(event.pointerId);
          setSliding(true);
          followPointer(event);
        }}
        onPointerMove={(event) => isSliding && followPointer(event)}
        onLostPointerCapture={() => setSliding(false)}
      >
        <img src={imageUrl} alt="" draggable={false} />
        <span className="overlay" style={{ background: overlayColor }} />
        <span className="shade" style={{ "--zone": `${position}%` } as object} />
        <span className="handle" style={{ left: `${position}%` }}>
          <span aria-hidden>‹ ›</span>
        </span>
      </div>
      {children}
    </div>
  );
}

const look = (theme: Theme) => css`
  position: relative;
  overflow: hidden;
  cursor: ew-resize;
  touch-action: none;
  user-select: none;

  img {
    display: block;
    width: 100%;
    min-height: 80px;
  }

  .overlay,
  .shade {
    position: absolute;
    inset: 0;
  }

  .shade {
    background: linear-gradient(to right, rgb(0 0 0 / 60%), transparent var(--zone), rgb(0 0 0 / 60%));
    opacity: 0;
    transition: opacity var(--motion-fast);
  }

  &:hover .shade,
  &[data-sliding] .shade {
    opacity: 1;
  }

  .handle {
    position: absolute;
    top: 0;
    bottom: 0;
    display: grid;
    place-items: center;
    width: 40px;
    margin-left: -20px;
    color: ${themeBgColorDarkened2({ theme })};
    background: linear-gradient(currentcolor, currentcolor) center / 2px no-repeat;
  }

  .handle > span {
    display: grid;
    place-items: center;
    width: 40px;
    height: 40px;
    border: 2px solid;
    border-radius: 50%;
    font-size: 24px;
    line-height: 1;
    background: #fff;
  }
`;
