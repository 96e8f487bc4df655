/** The device's storage for code of the older module style (`yq.storageMgr`). */
import { razo } from "../razo";
import { PrefixedStorage } from "./PrefixedStorage";

export const storageMgr = {
  getItem: <T = unknown>(key: string, defaultValue?: T | null): T | null =>
    PrefixedStorage.getItem(key, defaultValue),
  setItem: (key: string, value?: unknown): void => PrefixedStorage.setItem(key, value),
  clear: (): void => PrefixedStorage.clear(),
};

razo.setModule("yq.storageMgr", storageMgr);
