/** A part of a whole, as a ring. */
import type { ReactNode } from "react";

interface DonutChartProps {
  value: number;
  total: number;
  /** Accessible name. */
  label: string;
  /** In px. */
  size?: number;
  isFailed?: boolean;
}

export function DonutChart({ value, total, label, size = 16, isFailed }: DonutChartProps): ReactNode {
  // In percent, as pathLength makes the ring 100 long: 3 of 12 gives a dash of 25, and 15 of 12 is
  // capped at 100. A total of 0 gives 0 instead of a division by zero.
  const share = total > 0 ? Math.min(1, value / total) * 100 : 0;
  return (
    <svg className="donut-chart" width={size} height={size} viewBox="0 0 16 16" role="img" aria-label={label}>
      <circle cx="8" cy="8" r="6" pathLength="100" />
      {share > 0 && (
        <circle
          className={isFailed ? "donut-value failed" : "donut-value"}
          cx="8"
          cy="8"
          r="6"
          pathLength="100"
          strokeDasharray={`${share} 100`}
        />
      )}
    </svg>
  );
}
