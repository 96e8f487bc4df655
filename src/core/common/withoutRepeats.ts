import type { Id } from "../api/records";

/**
 * The entries of all pages, each once. What is added to a list while somebody reads moves the others on: the next page
 * begins with what is there already.
 */
export function withoutRepeats<Entry>(entries: Entry[], idOf: (entry: Entry) => Id | undefined): Entry[] {
  const ids = new Set<Id>();
  return entries.filter((entry) => {
    const id = idOf(entry);
    return !id || (!ids.has(id) && ids.add(id));
  });
}
