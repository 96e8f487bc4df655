import { useEffect, useSyncExternalStore } from "react";
import { ownTabStorage } from "../core/storage/ownTabStorage";

/**
 * What somebody has typed into a page. It outlives a reload, as for signing in again; whoever leaves the page has given
 * it up. A save that fails after that may bring it back. `read` is given what was kept, which may be of any shape.
 */
export function useUnsaved<Typed>(
  storageKey: string,
  read: (kept: unknown) => Typed,
): [Typed, (change: (typed: Typed) => Typed) => void] {
  const get = () => ownTabStorage.get(storageKey);
  const kept = useSyncExternalStore(ownTabStorage.subscribe, get);
  useEffect(() => () => ownTabStorage.set(storageKey, undefined), [storageKey]);
  return [read(kept), (change) => ownTabStorage.set(storageKey, change(read(get())))];
}
