import { useEffect } from "react";
import { type MeasurementContext, PerformanceTracker } from "../../../core/reporting/PerformanceTracker";

/** Measures each rendering of the component until it is on screen; none that shows something still to come. */
export function useRenderTracking(name: string, isComplete = true, context?: MeasurementContext): void {
  const key = PerformanceTracker.start(name);
  useEffect(() => {
    if (isComplete) PerformanceTracker.finishPaint(key, context);
  });
}
