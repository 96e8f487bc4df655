import { type Dispatch, type SetStateAction, useEffect, useState } from "react";
import { ownTabStorage } from "../core/storage/ownTabStorage";

/**
 * What somebody has typed into a page. It outlives a reload, as for signing in again; whoever leaves the page has given
 * it up. `read` is given what was kept, which may be of any shape.
 */
export function useUnsaved<Typed>(
  storageKey: string,
  read: (kept: unknown) => Typed,
): [Typed, Dispatch<SetStateAction<Typed>>] {
  const state = useState(() => read(ownTabStorage.get(storageKey)));
  const [typed] = state;
  useEffect(() => ownTabStorage.set(storageKey, typed), [storageKey, typed]);
  useEffect(() => () => ownTabStorage.set(storageKey, undefined), [storageKey]);
  return state;
}
