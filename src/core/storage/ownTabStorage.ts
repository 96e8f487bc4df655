/**
 * What people leave in this tab of the browser, such as unsent texts. It is theirs alone: it goes when they sign out, and
 * when the tab closes, and nobody else finds it meanwhile. Native apps keep it: phones end them in the background.
 */
import type { Id } from "../api/records";
import { App } from "../config/App";
import { ownDeviceStorage } from "./ownDeviceStorage";

const storageKey = "own";

type Entries = Record<string, unknown>;

interface Belongings {
  /** Who has signed in last. */
  owner?: Id;
  people: Record<Id, Entries>;
}

export const storageOfTab = () => (App.isNative ? localStorage : sessionStorage);

let text: string | null;
let belongings: Belongings | undefined;
/** Whose page this is. Other frames of the tab may go on with somebody else already. */
let page: { owner?: Id } | undefined;

/** Read again each time: the frames of a tab share it. */
function held(): Belongings {
  const stored = readText();
  if (!belongings || stored !== text) belongings = parse(stored);
  text = stored;
  return belongings;
}

const pageOwner = () => (page ??= { owner: held().owner }).owner;

const listeners = new Set<() => void>();

export const ownTabStorage = {
  /** Who is or was signed in here, until they sign out. */
  get owner(): Id | undefined {
    return pageOwner();
  },

  /** Values may be of any shape: an older version may have written them. */
  get: (key: string): unknown => held().people[pageOwner() ?? ""]?.[key],

  /** Nothing is kept for nobody: a page that closes after the sign-out would leave its texts to the next one. */
  set(key: string, value: unknown): void {
    const id = pageOwner();
    const { owner, people } = held();
    if (id) keep({ owner, people: { ...people, [id]: { ...people[id], [key]: value } } });
  },

  /** Tells of every change, until the answer is called. */
  subscribe: (listener: () => void): (() => void) => {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },

  /** Whose session begins; nobody, when somebody signs out. */
  handTo(owner: Id | undefined): void {
    page = { owner };
    const stays = ([id]: [Id, Entries]) => id === owner || ownDeviceStorage.isOpenTo(id);
    keep({ owner, people: Object.fromEntries(Object.entries(held().people).filter(stays)) });
  },
};

function keep(changed: Belongings): void {
  belongings = changed;
  try {
    const changedText = JSON.stringify(changed);
    storageOfTab().setItem(storageKey, changedText);
    text = changedText;
  } catch {
    // Without storage the entries last until the app is loaded anew.
  }
  listeners.forEach((tell) => tell());
}

function readText(): string | null {
  try {
    return storageOfTab().getItem(storageKey);
  } catch {
    return null;
  }
}

function parse(stored: string | null): Belongings {
  try {
    // Older versions kept the entries of one person.
    const {
      owner,
      entries = {},
      people,
    } = JSON.parse(stored ?? "{}") as Partial<Belongings> & {
      entries?: Entries;
    };
    return { owner, people: people ?? (owner ? { [owner]: entries } : {}) };
  } catch {
    return { people: {} };
  }
}
