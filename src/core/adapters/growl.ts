/** The short notices that any code may show. The start connects them to the kit's notice. */
import { ValueStore, createAdapterStore } from "./adapterStore";

export const GrowlType = {
  Success: "success",
  Warning: "warning",
  Error: "error",
  Loading: "light with-loader",
} as const;
export type GrowlType = (typeof GrowlType)[keyof typeof GrowlType];

export interface GrowlOptions {
  type?: GrowlType;
  /** Stays until it is closed or, without an action, the next notice takes its place. */
  sticky?: boolean;
  /** Of no use any more once a later page has opened. */
  endsWithPage?: boolean;
  /** A way on, as a button in the notice. */
  action?: { text: string; run: () => unknown };
}

export interface GrowlAdapter {
  /** A text, or an error record whose `type` names its text. */
  show(message: string | { type: string }, options?: GrowlOptions): unknown;
}

/** Before the start has connected the notice there is nothing that could show one. */
const silent: GrowlAdapter = { show: () => undefined };

const store = createAdapterStore<GrowlAdapter>("growl", () => new ValueStore(silent));

export const getGrowlAdapter = (): GrowlAdapter => store.get();
export const setGrowlAdapter = (adapter: GrowlAdapter): void => store.set(adapter);
