/** Entries for which this device has no room. They last as long as the tab or, without room there either, the page. */
const storageKey = "withoutRoom";

interface Entry {
  text: string;
  /** What the device held in its place. Anything else there is newer, and comes from another tab. */
  former: string | null;
}

type Entries = Record<string, Entry | undefined>;

let entries: Entries | undefined;

const held = (): Entries => (entries ??= stored());

export const tabEntries = {
  /** `onDevice`: what the device holds now. */
  get(key: string, onDevice: string | null): string | undefined {
    const entry = held()[key];
    return entry?.former === onDevice ? entry.text : undefined;
  },

  keys: (): string[] => Object.keys(held()),

  /** Nothing removes the entry. */
  set(key: string, entry?: Entry): void {
    if (!entry && !held()[key]) return;
    entries = { ...held(), [key]: entry };
    try {
      sessionStorage.setItem(storageKey, JSON.stringify(entries));
    } catch {
      // They are gone with the next start.
    }
  },
};

function stored(): Entries {
  try {
    return JSON.parse(sessionStorage.getItem(storageKey) ?? "{}") as Entries;
  } catch {
    return {};
  }
}
