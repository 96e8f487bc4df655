/*
 * Draws a bar filled to value / max, capped at full and empty without a positive max.
 */
import type { ReactNode } from "react";

export function AchievementsProgressBar({ max, value }: { max: number; value: number }): ReactNode {
  const share = max > 0 ? Math.min(1, value / max) : 0;
  return (
    <div className="achievements-progress" aria-hidden>
      <div style={{ width: `${share * 100}%` }} />
    </div>
  );
}
