/**
 * Named holders of one value each, kept on the window, so that the app and every front end embedded in the
 * same window share them whichever copy of this code asks first.
 */
import { useSyncExternalStore } from "react";

export class ValueStore<T> {
  #value: T;
  #listeners = new Set<() => void>();

  constructor(value: T) {
    this.#value = value;
  }

  get = (): T => this.#value;

  set = (value: T): void => {
    this.#value = value;
    [...this.#listeners].forEach((listener) => listener());
  };

  /** Answers the function that ends the subscription. */
  subscribe = (listener: () => void): (() => void) => {
    this.#listeners.add(listener);
    return () => void this.#listeners.delete(listener);
  };
}

/** The current value; the component renders again when it is replaced. */
export function useValueStore<T>(store: ValueStore<T>): T {
  return useSyncExternalStore(store.subscribe, store.get, store.get);
}

/** Runs `run` where a window and a document exist, else `fallback`. */
export function withBrowser<T, F = undefined>(
  run: (browser: { window: Window; document: Document }) => T,
  fallback?: () => F,
): T | F {
  if (typeof window !== "undefined" && typeof document !== "undefined") return run({ window, document });
  return fallback?.() as F;
}

/** Window globals in which earlier copies of this code kept the same stores. */
const earlierGlobals = {
  client: "clientAdapterStore",
  i18n: "i18nAdapterStore",
  navigation: "navigationAdapterStore",
  quillmereApiRequestBuilder: "quillmereApiRequestBuilderStore",
  theme: "themeStore",
  growl: "GrowlStore",
  featureFlags: "featureFlagsStore",
  runtime: undefined,
} as const;

export type AdapterName = keyof typeof earlierGlobals;

/** The window's store of that name; `create` runs only for the first one who asks. */
export function createAdapterStore<T>(name: AdapterName, create: () => ValueStore<T>): ValueStore<T> {
  return withBrowser(({ window }) => {
    const globals = window as unknown as Record<string, unknown>;
    const adapters = (globals["adapters"] ??= {}) as Partial<Record<AdapterName, ValueStore<T>>>;
    const earlier = earlierGlobals[name];
    return (adapters[name] ??= ((earlier && globals[earlier]) as ValueStore<T> | undefined) ?? create());
  }, create);
}
