/** Each number with its name, and a bar that compares it with the largest one. */
import type { ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { formatNumber } from "../../core/i18n/numbers";
import { Icon } from "../../ui-kit/icons/Icon";
import type { PostNumber } from "./collectNumbers";

export function BarChart({ numbers }: { numbers: PostNumber[] }): ReactNode {
  const t = useTranslate();
  // The largest number fills its track and the others are measured against it: 20, 9 and 4 give
  // 100%, 45% and 20%. The 1 keeps the division valid when all numbers are 0, and when the list is
  // empty, where `Math.max` alone would give -Infinity.
  const scale = Math.max(1, ...numbers.map(({ total }) => total));
  return (
    <ul className={`chart chart-bar bars-${numbers.length}`}>
      {numbers.map(({ key, icon, total }) => (
        <li key={key} className={`bar key-${key}`}>
          <Icon name={icon} className="caption" />
          <p className="label">
            <span className="descr">{t(`statistics.${key}`)}</span> <strong>{formatNumber(total)}</strong>
          </p>
          <span className="track">
            <span className="fill" style={{ width: `${(total / scale) * 100}%` }} />
          </span>
        </li>
      ))}
    </ul>
  );
}
