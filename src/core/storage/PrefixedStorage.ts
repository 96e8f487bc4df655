/**
 * What the client keeps on this device, as JSON under the backend's address, so that the entries of several
 * backends stay apart. What the browser refuses to store lasts as long as the tab, after one warning.
 */
import { App } from "../config/App";
import { showNotice } from "../failures/userNotices";
import { razo } from "../razo";
import { tabEntries } from "./tabEntries";

/** Entries that outlive `clear`: they belong to the device, not to whoever was signed in. */
const keptKeys = ["vorne_ID", "i18n_dev_mode", "time_of_last_reload"];

/** Characters that the record of a session may take. */
const SESSION_SIZE = 20_000;

class DeviceStorage {
  #available?: boolean;

  /** The default stands in for a missing entry, not for missing storage, which answers null. */
  getItem = <T = unknown>(key: string, defaultValue: T | null = null, unprefixed = false): T | null => {
    const fullKey = unprefixed ? key : this.getPrefixedKey(key);
    const onDevice = this.#read(fullKey);
    const text = tabEntries.get(fullKey, onDevice) ?? onDevice;
    if (text === null && !this.#isAvailable()) return null;
    const value = text === null ? undefined : (parse(text) as T | undefined);
    return value === undefined ? defaultValue : value;
  };

  /** Null or nothing removes the entry. */
  setItem = (key: string, value?: unknown, unprefixed = false): void => {
    if (App.isInPublicSimulationMode) return;
    const text = value == null ? undefined : JSON.stringify(value);
    this.#write(unprefixed ? key : this.getPrefixedKey(key), text);
  };

  getPrefixedKey = (key = ""): string => `${App.system.baseURL}__${key}`;

  /** Keys as stored, whatever their prefix. */
  getKeys = (pattern: string | RegExp): string[] => {
    if (!this.#isAvailable()) return [];
    return Object.keys(localStorage).filter((key) =>
      typeof pattern === "string" ? key.includes(pattern) : key.search(pattern) !== -1,
    );
  };

  /**
   * Moves the entries of a former backend address to the current one. What cannot be stored anew, or is none of
   * ours, stays where it is.
   */
  changePrefix = (formerBaseURL: string): void => {
    const former = `${formerBaseURL}__`;
    const current = this.getPrefixedKey();
    if (!this.#isAvailable() || App.isInPublicSimulationMode || former === current) return;
    for (const key of Object.keys(localStorage)) {
      if (!key.startsWith(former)) continue;
      const text = localStorage.getItem(key) as string;
      if (parse(text) === undefined) continue;
      const newKey = current + key.slice(former.length);
      try {
        localStorage.setItem(newKey, text);
      } catch {
        continue;
      }
      localStorage.removeItem(key);
    }
  };

  clear = (): void => {
    const prefix = this.getPrefixedKey();
    const kept = keptKeys.map((key) => prefix + key);
    for (const key of [...this.getKeys(""), ...tabEntries.keys()]) {
      if (key.startsWith(prefix) && !kept.includes(key)) this.#write(key);
    }
  };

  #read(key: string): string | null {
    return this.#isAvailable() ? localStorage.getItem(key) : null;
  }

  #write(key: string, text?: string): void {
    let isStored = false;
    try {
      if (this.#isAvailable()) {
        if (text === undefined) localStorage.removeItem(key);
        else localStorage.setItem(key, text);
        isStored = true;
      }
    } catch {
      // The storage is full. What was there stays, for other tabs.
    }
    const isGone = isStored || text === undefined;
    tabEntries.set(key, isGone ? undefined : { text, former: this.#read(key) });
  }

  /** Tried once, with the first use. */
  #isAvailable(): boolean {
    return (this.#available ??= App.isNative || this.#probe());
  }

  #probe(): boolean {
    try {
      // A session needs as much room.
      localStorage.setItem("localStorage", "1".repeat(SESSION_SIZE));
      localStorage.removeItem("localStorage");
      return true;
    } catch {
      // A full storage can still be read: nobody is signed out by it.
      const isFull = holdsEntries();
      setTimeout(() => void warnAboutStorage(isFull ? "localstorage-full" : "localstorage"), 300);
      return isFull;
    }
  }
}

function holdsEntries(): boolean {
  try {
    return localStorage.length > 0;
  } catch {
    return false;
  }
}

/** Nothing for what is no JSON. A damaged entry is as good as none: failing here would end every start. */
function parse(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

async function warnAboutStorage(type: string): Promise<void> {
  const { i18n } = await import("../i18n/i18n");
  await i18n.loaded;
  await showNotice({ type }, { type: "warning", sticky: true });
}

export const PrefixedStorage = new DeviceStorage();

/** For outside code, which gets no entries without prefix. */
razo.setModule("yq.storageMgr", {
  getItem: <T>(key: string, defaultValue?: T | null) => PrefixedStorage.getItem(key, defaultValue),
  setItem: (key: string, value?: unknown) => PrefixedStorage.setItem(key, value),
  clear: () => PrefixedStorage.clear(),
});
