/** What editors have chosen for a widget: its card, and the devices on which it is not shown. */
import type { ReactNode } from "react";
import { type KitIconProps, createIcon, createLineIcon } from "./createIcon";

const Card = createIcon({ description: "Card", size: [26, 23], box: [30, 40], fill: "none", stroke: "#fff" });
/** A solid line while the widget stands on a card, else a dashed one. */
export function CardIcon({ on, ...props }: KitIconProps & { on?: boolean }): ReactNode {
  return (
    <Card {...props}>
      <rect
        x="2"
        y="2"
        width="26"
        height="36"
        rx="5"
        strokeWidth="3"
        strokeDasharray={on ? undefined : "3 3"}
      />
    </Card>
  );
}

/** Struck out: the other kind of device. */
export const DesktopOnlyIcon = createLineIcon("M7 8v13h10v-3M9 3h8v8M3 3l18 18");
export const MobileOnlyIcon = createLineIcon("M3 6v10h10M9 5h12v11h-1M8 20h8M12 16v4M3 3l18 18");
