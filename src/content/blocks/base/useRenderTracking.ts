import { useEffect } from "react";
import { PerformanceTracker } from "../../../core/reporting/PerformanceTracker";

/** Measures each rendering of the component until it is on screen. */
export function useRenderTracking(name: string): void {
  const key = PerformanceTracker.start(name);
  useEffect(() => PerformanceTracker.finishPaint(key));
}
