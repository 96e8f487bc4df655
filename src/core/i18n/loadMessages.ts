/** Picks the language of the client's own texts and fetches them. */
import { containerBridge } from "../adapters/containerBridge";
import type { Locale } from "../api/records";
import { App } from "../config/App";
import { fetchWithRetry } from "../config/fetchWithRetry";
import { closestLocale } from "./languages";
import { supportedLocales } from "./supportedLocales";

export type Messages = Record<string, string>;

/** The browser's language, or the closest one that there are texts for. */
export function clientLocale(): Locale {
  return closestLocale(navigator.language, supportedLocales) ?? supportedLocales[0];
}

/**
 * A text of the shared file stands above one of the same key in the client's own. Never fails: an app without
 * texts is better than none.
 */
export async function loadMessages(locale = clientLocale()): Promise<Messages> {
  const isInformal = locale === "de_DE" && App.getWhitelabelOption("useInformalLanguage");
  const file = `resources/quz.${locale}${isInformal ? "_informal" : ""}.json`;
  const [own, shared] = await Promise.all([loadFile(file), loadFile(`shared/${file}`)]);
  return { ...own, ...shared };
}

async function loadFile(name: string): Promise<Messages> {
  try {
    const response = await fetchWithRetry(containerBridge().getMutableStaticFilePath(name));
    return response.ok ? ((await response.json()) as Messages) : {};
  } catch {
    return {};
  }
}
