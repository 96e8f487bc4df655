/** The feature test for components and embedded front ends. The start connects it to `FlagMgr`. */
import { ValueStore, createAdapterStore } from "./adapterStore";

export interface FeatureFlagAdapter {
  has(flag: string): boolean;
}

const store = createAdapterStore<FeatureFlagAdapter>(
  "featureFlags",
  () => new ValueStore<FeatureFlagAdapter>({ has: () => false }),
);

export const setFeatureFlagAdapter = (adapter: FeatureFlagAdapter): void => store.set(adapter);
