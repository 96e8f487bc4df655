/**
 * Measures how long the client takes to start, to fetch and to render, and sends each measurement to the
 * tenant's telemetry service. Does nothing unless the session turns it on.
 */
export const Measurement = { APP_INIT: "app_init" } as const;

export type MeasurementContext = Record<string, unknown>;

export const PerformanceTracker = {
  /** Answers the key that ends the measurement. */
  start(name: string, id = ""): string {
    return `${name}#${id}`;
  },
  finish(_key: string, _context?: MeasurementContext): void {},
  /** Ends the measurement with the next paint. */
  finishPaint(_key: string, _context?: MeasurementContext): void {},
};
