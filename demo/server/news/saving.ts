/** How a save record changes stored content: what is not sent stays, null clears. */
import type { Iso, Localized, Notify, SaveRecord } from "../../../src/core/api/records";
import { isRecord } from "../platform/mergePatch";
import { invalid } from "../platform/Refusal";

/** A locale set to null is deleted, a field set to null is cleared. */
export function mergeContents<T extends object>(
  old: Localized<T> | undefined,
  changes: SaveRecord["contents"],
): Localized<T> {
  const merged: Localized<T> = { ...old };
  for (const [locale, fields] of Object.entries(changes ?? {})) {
    if (fields === null) {
      delete merged[locale];
      continue;
    }
    const content: Record<string, unknown> = { ...merged[locale], ...fields };
    for (const [name, value] of Object.entries(content)) if (value === null) delete content[name];
    merged[locale] = content as T;
  }
  return merged;
}

/** true means now, a time schedules, null cancels a schedule, false withdraws. What is out keeps its date. */
export function publicationTime(
  old: Iso | undefined,
  change: SaveRecord["published"],
  now: Iso,
): Iso | undefined {
  const isOut = old !== undefined && old <= now;
  if (change === undefined) return old;
  if (change === false) return undefined;
  if (change === null) return isOut ? old : undefined;
  if (change === true) return isOut ? old : now;
  if (Number.isNaN(Date.parse(change))) throw invalid("published");
  return new Date(change).toISOString();
}

export function notificationChannels(value: SaveRecord["notificationChannels"]): Notify {
  const list = typeof value === "string" ? value.split(/,\s*/) : (value ?? []);
  return list.filter((name): name is Notify[number] => name === "push" || name === "email");
}

export function sharingURLs(value: SaveRecord["sharingURLs"]): { default?: string } {
  if (typeof value !== "string") return value ?? {};
  try {
    const parsed: unknown = JSON.parse(value);
    return isRecord(parsed) ? parsed : {};
  } catch {
    throw invalid("sharingURLs");
  }
}
