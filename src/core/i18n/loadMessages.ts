/** Picks the language of the client's own texts and fetches them. */
import { containerBridge } from "../adapters/containerBridge";
import type { Locale } from "../api/records";
import { App } from "../config/App";
import { wait } from "../common/debounce";
import { fetchWithRetry } from "../config/fetchWithRetry";
import { closestLocale } from "./languages";
import { supportedLocales } from "./supportedLocales";

export type Messages = Record<string, string>;

/** The start waits no longer for one file. */
const PATIENCE = 8000;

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
  const fileLocale = isInformal ? "de_DE_informal" : locale;
  const [own, shared] = await Promise.all([
    loadFile("resources", fileLocale),
    loadFile("shared/resources", fileLocale),
  ]);
  return { ...own, ...shared };
}

/** English stands in for texts that do not arrive, or not in time: people can read it, but not the keys. */
async function loadFile(folder: string, locale: Locale): Promise<Messages> {
  const [fallback] = supportedLocales;
  const texts = await Promise.race([fetchFile(folder, locale), wait(PATIENCE)]);
  return texts ?? (locale === fallback ? {} : loadFile(folder, fallback));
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
