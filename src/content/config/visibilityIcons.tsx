/** Pictures of what editors have chosen for a widget: its card, and the devices on which it is not shown. */
import type { ReactNode, SVGProps } from "react";

const frame = {
  viewBox: "0 0 20 20",
  width: 20,
  height: 20,
  fill: "none",
  stroke: "currentcolor",
  strokeWidth: 1.5,
  "aria-hidden": true,
} satisfies SVGProps<SVGSVGElement>;

export function CardIcon({ isOnCard }: { isOnCard: boolean }): ReactNode {
  return (
    <svg {...frame}>
      <rect x="3" y="4" width="14" height="12" rx="1" strokeDasharray={isOnCard ? undefined : "3 3"} />
    </svg>
  );
}

export interface HiddenOnDeviceIconProps extends SVGProps<SVGSVGElement> {
  device: "desktop" | "mobile";
}

export function HiddenOnDeviceIcon({ device, ...rest }: HiddenOnDeviceIconProps): ReactNode {
  return (
    <svg {...frame} {...rest}>
      <path d={device === "mobile" ? "M6 2.5h8v15H6zM9 15h2" : "M2.5 4h15v9.5h-15zM7 17h6M10 13.5V17"} />
      <path d="m3 3 14 14" />
    </svg>
  );
}
