/**
 * What people have written on this device and not saved. It waits for its author, also while others sign in, and goes
 * when its author signs out.
 */
import type { Id } from "../api/records";
import { PrefixedStorage } from "./PrefixedStorage";

interface Person {
  owner: Id;
  works: unknown[];
}

const storageKey = "unsavedWork";
/** Whoever was here longest ago makes room. */
const maximum = 10;

/** Who has signed in here and not signed out since, the last one first. Older versions kept a single person. */
const people = () => [PrefixedStorage.getItem<Person | Person[]>(storageKey) ?? []].flat();
const others = (owner: Id | undefined) => people().filter((person) => person.owner !== owner);

export const ownDeviceStorage = {
  /** Not for somebody who has signed out, whichever tab it was in. */
  isOpenTo: (owner: Id | undefined): boolean => people().some((person) => person.owner === owner),

  /** Values may be of any shape: an older version may have written them. */
  get: (owner: Id | undefined): unknown[] => people().find((person) => person.owner === owner)?.works ?? [],

  set(owner: Id, works: unknown[]): void {
    PrefixedStorage.setItem(storageKey, [{ owner, works }, ...others(owner)].slice(0, maximum));
  },

  /** The session of `owner` begins. */
  open(owner: Id): void {
    if (people()[0]?.owner !== owner) ownDeviceStorage.set(owner, ownDeviceStorage.get(owner));
  },

  /** `owner` signs out. */
  close(owner: Id | undefined): void {
    PrefixedStorage.setItem(storageKey, others(owner));
  },
};
