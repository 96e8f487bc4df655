/** Localized titles: the one a reader gets, and the search for a word in any of them. */
import type { Locale, Localized } from "../../../src/core/api/records";
import { normalize } from "./normalize";

interface Config {
  localization?: Localized<{ title?: string }>;
}

export function titleFor(config: Config | undefined, locale: Locale): string {
  return inLocale(config?.localization, locale)?.title ?? "";
}

/** The entry of the locale, of its language, or else the first one. */
export function inLocale<T>(localized: Localized<T> | undefined, locale: Locale): T | undefined {
  if (!localized) return undefined;
  const language = locale.slice(0, 2);
  const related = Object.keys(localized).find((candidate) => candidate.startsWith(language));
  return localized[locale] ?? localized[related ?? ""] ?? Object.values(localized)[0];
}

/** Records that the server writes in one language may bring their texts in German, too. */
export function withTextsFor<T extends { german?: object }>(locale: Locale, record: T): Omit<T, "german"> {
  const { german, ...rest } = record;
  return { ...rest, ...(locale.startsWith("de") && german) };
}

export function titleMatches(config: Config | undefined, query = ""): boolean {
  const titles = Object.values(config?.localization ?? {}).map(({ title = "" }) => normalize(title));
  return query.trim() === "" || titles.some((title) => title.includes(normalize(query.trim())));
}
