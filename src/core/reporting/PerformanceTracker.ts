/**
 * Measures how long the client takes to start, to fetch and to render, and sends each measurement to the
 * telemetry service. Only sessions with the telemetry flag measure and send.
 */
import { nanoid } from "nanoid";
import { App } from "../config/App";
import { FeatureFlag, FlagMgr } from "../config/FlagMgr";
import { PrefixedStorage } from "../storage/PrefixedStorage";

/** Measured before a session can tell whether telemetry is on. */
export const Measurement = { APP_INIT: "app_init" } as const;

export type MeasurementContext = Record<string, unknown>;

interface TelemetryEvent {
  duration: number;
  type: string;
  context?: MeasurementContext;
  environment: { browser?: string; os?: string; native: boolean; version: string };
}

const clientIdKey = "vorne_ID";

class Telemetry {
  #started = new Map<string, number>();
  #queue: TelemetryEvent[] = [];
  #observesBrowser = false;

  /** Answers the key that ends the measurement. */
  start = (name: string, id = nanoid(10)): string => {
    const key = `${name}#${id}`;
    if (this.#isOn || name === Measurement.APP_INIT) {
      this.#observeBrowser();
      this.#started.set(key, performance.now());
    }
    return key;
  };

  /** A context that takes work to find out is given as a function, which only a measurement under way calls. */
  finish = (key: string, context?: MeasurementContext | (() => MeasurementContext)): void => {
    const start = this.#started.get(key);
    if (start === undefined || !this.#isOn) return;
    const duration = performance.now() - start;
    this.#started.delete(key);
    this.#add(key.split("#")[0] ?? key, duration, typeof context === "function" ? context() : context);
  };

  /** Ends the measurement with the next paint. */
  finishPaint = (key: string, context?: MeasurementContext): void => {
    if (this.#isOn) requestAnimationFrame(() => setTimeout(() => this.finish(key, context)));
  };

  /** The build's own flags never switch telemetry on. */
  get #isOn(): boolean {
    return FlagMgr.has(FeatureFlag.VORNE, true);
  }

  #add(type: string, duration: number, context?: MeasurementContext): void {
    const { browser, os, isNative, version } = App;
    this.#queue.push({ duration, type, context, environment: { browser, os, native: isNative, version } });
    void this.#send();
  }

  /** One event a request. After a failed one the rest waits for the next measurement. */
  async #send(): Promise<void> {
    if (!this.#isOn) return;
    const event = this.#queue.shift();
    if (!event) return;
    try {
      await fetch(`${App.system.webURLs.vorne}/event`, {
        method: "POST",
        headers: { "Content-Type": "application/json" },
        body: JSON.stringify({ ...event, uuid: clientId() }),
        mode: "cors",
        cache: "no-cache",
        referrerPolicy: "no-referrer",
      });
    } catch {
      return;
    }
    await this.#send();
  }

  /** First paints, first input delay and largest paint, also those from before this code was there. */
  #observeBrowser(): void {
    if (this.#observesBrowser || typeof PerformanceObserver === "undefined") return;
    this.#observesBrowser = true;
    let largestPaint: number | undefined;
    const addLargestPaint = () => {
      if (largestPaint !== undefined) this.#add("lcp", largestPaint);
      largestPaint = undefined;
      largest?.disconnect();
    };
    observe("paint", ({ name, startTime }) => this.#add(name === "first-paint" ? "fp" : "fcp", startTime));
    const largest = observe("largest-contentful-paint", ({ startTime }) => {
      largestPaint = startTime;
    });
    observe("first-input", (entry) => {
      this.#add("fid", (entry as PerformanceEventTiming).processingStart - entry.startTime);
      addLargestPaint();
    });
    // Nothing painted after the first input or out of sight counts.
    document.addEventListener("visibilitychange", addLargestPaint, { once: true });
  }
}

function observe(type: string, use: (entry: PerformanceEntry) => void): PerformanceObserver | undefined {
  if (!PerformanceObserver.supportedEntryTypes.includes(type)) return undefined;
  const observer = new PerformanceObserver((list) => list.getEntries().forEach(use));
  observer.observe({ type, buffered: true });
  return observer;
}

function clientId(): string {
  const known = PrefixedStorage.getItem<string>(clientIdKey);
  if (known) return known;
  const created = nanoid(42);
  PrefixedStorage.setItem(clientIdKey, created);
  return created;
}

export const PerformanceTracker = new Telemetry();
