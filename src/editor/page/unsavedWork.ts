/**
 * What was written and not saved yet. It stays on this device when the tab closes, the app ends or the session does,
 * and waits for its author; signing out removes it. Whoever has signed out in another tab and goes on writing here finds
 * it in this tab only.
 */
import type { Id, Iso } from "../../core/api/records";
import { authMgr } from "../../core/session/authMgr";
import { ownDeviceStorage } from "../../core/storage/ownDeviceStorage";
import { ownTabStorage } from "../../core/storage/ownTabStorage";
import type { LocalizedContents } from "../fields/Form";
import type { SettingsChoices } from "../toolbar/PostSettings";
import type { SentRecord } from "./Delivery";

export interface UnsavedWork {
  /** Of one opening of the editor: other tabs may write for the same channel. */
  id: string;
  /** What was edited, or the channel of a new post. */
  subject: Id;
  /** Only what was changed. */
  contents: LocalizedContents;
  settings?: SettingsChoices;
  config?: object;
  /** When the item was stored that the changes were made to. */
  updated?: Iso;
  /** The last save, when nobody knows whether it has arrived. */
  sent?: SentRecord;
}

const storageKey = "unsavedWork";
/** The oldest make room. */
const maximum = 10;

/** Browsers have them on secure addresses only. */
const locks = () => (navigator as { locks?: LockManager }).locks;
/** The name of a lock cannot start with "-", as an id may. */
const lockOf = (id: string) => `unsaved work ${id}`;

/** The newest first. Nobody gets to see what somebody else wrote on this device. */
function works(): UnsavedWork[] {
  const inTab = ownTabStorage.get(storageKey) ?? [];
  return [inTab, ownDeviceStorage.get(authMgr.getUserId())].flat() as UnsavedWork[];
}

function store(changed: UnsavedWork[]): void {
  const owner = authMgr.getUserId();
  const kept = changed.slice(0, maximum);
  const isOnDevice = owner !== undefined && ownDeviceStorage.isOpenTo(owner);
  ownTabStorage.set(storageKey, isOnDevice ? undefined : kept);
  if (isOnDevice) ownDeviceStorage.set(owner, kept);
}

export const unsavedWork = {
  /** What is left from an editor that has gone. Those that are open in other tabs keep theirs. */
  async find(subject: Id): Promise<UnsavedWork | undefined> {
    const { held = [] } = (await locks()?.query()) ?? {};
    const isOpen = (id: string) => held.some(({ name }) => name === lockOf(id));
    return works().find((work) => work.subject === subject && !isOpen(work.id));
  },

  /** For as long as the tab is open, unless the returned function is called. */
  claim(id: string): () => void {
    let release = () => {};
    const isReleased = new Promise<void>((resolve) => {
      release = resolve;
    });
    void locks()?.request(lockOf(id), () => isReleased);
    return release;
  },

  keep(work: UnsavedWork): void {
    store([work, ...works().filter(({ id }) => id !== work.id)]);
  },

  drop(id: string): void {
    const others = works().filter((work) => work.id !== id);
    if (others.length < works().length) store(others);
  },
};
