/** Makes the components of drawn icons. */
import type { ReactNode, SVGProps } from "react";
import { useConfigText } from "../ConfigI18nProvider";

export type KitIconProps = SVGProps<SVGSVGElement>;

interface Drawing extends KitIconProps {
  /** Default width and height. */
  size: [width: number, height: number];
  /** Width and height of the coordinates. Default: as the size. */
  box?: [width: number, height: number];
  /** English text that tells what the icon shows. */
  description?: string;
}

export function createIcon({ size, box = size, description, children, ...look }: Drawing) {
  return function KitIcon({ children: part = children, ...props }: KitIconProps): ReactNode {
    const text = useConfigText();
    return (
      <svg
        width={size[0]}
        height={size[1]}
        viewBox={`0 0 ${box.join(" ")}`}
        aria-hidden={description ? undefined : true}
        {...look}
        {...props}
      >
        {description && <desc>{text(description)}</desc>}
        {part}
      </svg>
    );
  };
}

export const roundLines = { strokeLinecap: "round", strokeLinejoin: "round" } as const;

/** Lines on a field of 24 by 24. */
export const createLineIcon = (path: string, look?: Partial<Drawing>) =>
  createIcon({
    size: [16, 16],
    box: [24, 24],
    fill: "none",
    stroke: "currentColor",
    strokeWidth: 2,
    ...roundLines,
    children: <path className="accent-stroke" d={path} />,
    ...look,
  });
