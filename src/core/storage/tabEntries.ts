/**
 * Entries for which this device has no room. They last as long as the tab: in its own storage or, where that is full,
 * too, in the step of the history to which a reload comes back.
 */
const storageKey = "withoutRoom";

type Entries = Record<string, string | undefined>;

let entries: Entries | undefined;

const held = (): Entries => (entries ??= read());

export const tabEntries = {
  get: (key: string): string | undefined => held()[key],

  keys: (): string[] => Object.keys(held()),

  /** Nothing removes the entry. */
  set(key: string, text?: string): void {
    if (held()[key] === text) return;
    const { [key]: _former, ...others } = held();
    entries = text === undefined ? others : { ...others, [key]: text };
    keep();
  },
};

function keep(): void {
  let unstored: Entries | undefined;
  try {
    sessionStorage.setItem(storageKey, JSON.stringify(entries));
  } catch {
    unstored = entries;
  }
  if (unstored ?? inHistory()) history.replaceState({ ...history.state, [storageKey]: unstored }, "");
  // The user may have gone on to another step by then.
  if (unstored) window.addEventListener("beforeunload", keep);
}

const inHistory = () => (history.state as { [storageKey]?: Entries } | null)?.[storageKey];

function read(): Entries {
  const unstored = inHistory();
  if (unstored) window.addEventListener("beforeunload", keep);
  try {
    return unstored ?? (JSON.parse(sessionStorage.getItem(storageKey) ?? "{}") as Entries);
  } catch {
    return {};
  }
}
