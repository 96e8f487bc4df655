/** A part of a whole as a ring, with what it says in words below. */
import type { ReactNode } from "react";
import { Icon } from "../../ui-kit/icons/Icon";
import type { IconName } from "../../ui-kit/icons/IconName";

export interface DonutProps {
  value: number;
  total: number;
  /** Stands in the middle: a text, or an icon. */
  label?: string;
  icon?: IconName;
  caption: string;
}

const size = 80;
const width = 12;
const radius = (size - width) / 2;
const around = 2 * Math.PI * radius;

export function Donut({ value, total, label, icon, caption }: DonutProps): ReactNode {
  const share = total > 0 ? Math.min(1, value / total) : 0;
  const ring = { cx: size / 2, cy: size / 2, r: radius, fill: "none", strokeWidth: width };
  return (
    <figure className="donut">
      <div className="donut-ring">
        <svg viewBox={`0 0 ${size} ${size}`} width={size} height={size} aria-hidden>
          <circle {...ring} className="donut-rest" />
          {share > 0 && (
            <circle {...ring} className="donut-share" strokeDasharray={`${share * around} ${around}`} />
          )}
        </svg>
        <span className="donut-label">{label ?? <Icon name={icon} />}</span>
      </div>
      <figcaption>{caption}</figcaption>
    </figure>
  );
}
