/** Picks the language of the client's own texts and fetches them. */
import { containerBridge } from "../adapters/containerBridge";
import type { Locale } from "../api/records";
import { wait } from "../common/debounce";
import { App } from "../config/App";
import { fetchWithRetry } from "../config/fetchWithRetry";
import { closestLocale } from "./languages";
import { supportedLocales } from "./supportedLocales";

export type Messages = Record<string, string>;

/** The start waits no longer for one language. */
const PATIENCE = 8000;

/** The browser's language, or the closest one that there are texts for. */
export function clientLocale(): Locale {
  return closestLocale(navigator.language, supportedLocales) ?? supportedLocales[0];
}

/**
 * A text of the shared file stands above one of the same key in the client's own. Never fails, but answers nothing
 * where the client's own texts cannot be had: without them people would see keys.
 */
export async function loadMessages(): Promise<Messages | undefined> {
  const locale = clientLocale();
  const isInformal = locale === "de_DE" && App.getWhitelabelOption("useInformalLanguage");
  const fileLocale = isInformal ? "de_DE_informal" : locale;
  const [own, shared] = await Promise.all([
    loadFile("resources", fileLocale, true),
    loadFile("shared/resources", fileLocale),
  ]);
  return own && { ...own, ...shared };
}

/** English stands in for texts that do not arrive, or not in time. What is needed is waited for even longer. */
async function loadFile(folder: string, locale: Locale, isNeeded = false): Promise<Messages | undefined> {
  const [fallback] = supportedLocales;
  const file = fetchFile(folder, locale);
  const texts = await Promise.race([file, wait(PATIENCE)]);
  if (texts) return texts;
  if (locale !== fallback) return loadFile(folder, fallback, isNeeded);
  return isNeeded ? file : undefined;
}

async function fetchFile(folder: string, locale: Locale): Promise<Messages | undefined> {
  try {
    const path = containerBridge().getMutableStaticFilePath(`${folder}/quz.${locale}.json`);
    const response = await fetchWithRetry(path);
    return response.ok ? ((await response.json()) as Messages) : undefined;
  } catch {
    return undefined; // Neither the connection nor the file is good for anything.
  }
}
