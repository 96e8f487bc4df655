/**
 * What people leave in this tab of the browser, such as unsent texts. It is theirs alone: it goes when they sign out,
 * when somebody else signs in, and when the tab closes. Native apps keep it: phones end them in the background.
 */
import type { Id } from "../api/records";
import { App } from "../config/App";

const storageKey = "own";

interface Belongings {
  owner?: Id;
  entries: Record<string, unknown>;
}

export const storageOfTab = () => (App.isNative ? localStorage : sessionStorage);

let belongings: Belongings | undefined;

const held = (): Belongings => (belongings ??= stored());

const listeners = new Set<() => void>();

export const ownTabStorage = {
  /** Who is or was signed in here, until they sign out. */
  get owner(): Id | undefined {
    return held().owner;
  },

  /** Values may be of any shape: an older version may have written them. */
  get: (key: string): unknown => held().entries[key],

  /** Nothing is kept for nobody: a page that closes after the sign-out would leave its texts to the next one. */
  set(key: string, value: unknown): void {
    const { owner, entries } = held();
    if (owner) keep({ owner, entries: { ...entries, [key]: value } });
  },

  /** Tells of every change, until the answer is called. */
  subscribe: (listener: () => void): (() => void) => {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },

  /** Whose session begins; nobody, when somebody signs out. */
  handTo(owner: Id | undefined): void {
    if (held().owner !== owner) keep({ owner, entries: {} });
  },
};

function keep(changed: Belongings): void {
  belongings = changed;
  try {
    storageOfTab().setItem(storageKey, JSON.stringify(changed));
  } catch {
    // Without storage the entries last until the app is loaded anew.
  }
  listeners.forEach((tell) => tell());
}

function stored(): Belongings {
  try {
    const value = JSON.parse(storageOfTab().getItem(storageKey) ?? "null") as Partial<Belongings> | null;
    return { owner: value?.owner, entries: value?.entries ?? {} };
  } catch {
    return { entries: {} };
  }
}
