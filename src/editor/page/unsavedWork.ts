/**
 * What was written and not saved yet. It stays on this device when the tab closes, the app ends or the session does,
 * and waits for its author; signing out removes it.
 */
import type { Id, Iso } from "../../core/api/records";
import { authMgr } from "../../core/session/authMgr";
import { PrefixedStorage } from "../../core/storage/PrefixedStorage";
import type { LocalizedContents } from "../fields/Form";
import type { SettingsChoices } from "../toolbar/PostSettings";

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
}

interface Held {
  owner?: Id;
  /** The newest first. */
  works: UnsavedWork[];
}

/** `PrefixedStorage` removes it when its owner signs out. */
const storageKey = "unsavedWork";
/** The oldest make room. */
const maximum = 10;

/** Browsers have them on secure addresses only. */
const locks = () => (navigator as { locks?: LockManager }).locks;
/** The name of a lock cannot start with "-", as an id may. */
const lockOf = (id: string) => `unsaved work ${id}`;

let author: Id | undefined;
/** Whoever has signed out in another tab may go on writing here, and signs in again. */
const findAuthor = () => (author = authMgr.getUserId() ?? author);

/** Nobody gets to see what somebody else wrote on this device. */
function works(): UnsavedWork[] {
  const held = PrefixedStorage.getItem<Held>(storageKey);
  return held?.owner === findAuthor() ? (held?.works ?? []) : [];
}

function store(changed: UnsavedWork[]): void {
  const held: Held = { owner: findAuthor(), works: changed.slice(0, maximum) };
  PrefixedStorage.setItem(storageKey, changed.length > 0 ? held : null);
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
