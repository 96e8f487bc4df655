/** Entries for which this device has no room. They last as long as the tab or, without room there either, the page. */
const storageKey = "withoutRoom";

type Entries = Record<string, string | undefined>;

let entries: Entries | undefined;

const held = (): Entries => (entries ??= stored());

export const tabEntries = {
  get: (key: string): string | undefined => held()[key],

  keys: (): string[] => Object.keys(held()),

  /** Nothing removes the entry. */
  set(key: string, text?: string): void {
    if (held()[key] === text) return;
    entries = { ...held(), [key]: text };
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
