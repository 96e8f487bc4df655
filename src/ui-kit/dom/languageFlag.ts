/** Flags that stand for languages. */
import { createElement } from "./createElement";

/** A language record, its locale or its key. */
export type LanguageLike = string | { locale?: string; key?: string };

/**
 * For languages whose code is not that of the country. Keys that are not listed stand for
 * themselves, so "de" gives "de".
 */
const countries: Record<string, string> = {
  en: "US",
  cs: "CZ",
  da: "DK",
  el: "GR",
  sv: "SE",
  uk: "UA",
  zh: "CN",
};

/** The country whose flag is shown, in lower case. */
export function _getFlagKey(language: LanguageLike): string {
  const locale = typeof language === "string" ? language : (language.locale ?? language.key ?? "");
  const [key = "", country] = locale.split(/[_-]/);
  // A country in the locale wins: "en_GB" gives "gb", while "en" alone gives "us".
  return (country ?? countries[key] ?? key).toLowerCase();
}

export function getFlagElementClasses(language?: LanguageLike | null): string | undefined {
  return language ? `lang lang-${_getFlagKey(language)}` : undefined;
}

export function getFlagElement(language: LanguageLike): HTMLElement {
  const element = createElement("span", getFlagElementClasses(language) ?? "");
  element.setAttribute("aria-hidden", "true");
  const letters = _getFlagKey(language).toUpperCase();
  // Moves A to Z onto the regional indicator symbols: "A" is 0x41 and becomes 0x1F1E6. Two of them
  // in a row, as for "US", are drawn as one flag where the font has it.
  element.textContent = letters.replace(/[A-Z]/g, (letter) =>
    String.fromCodePoint(letter.charCodeAt(0) + 0x1f1a5),
  );
  return element;
}
