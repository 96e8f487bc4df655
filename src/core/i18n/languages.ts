/** The languages in which content can exist, and how a language asked for finds the closest one on offer. */
import type { Locale } from "../api/records";

export interface Language {
  /** "de"; a further country's form of a language carries the country, too ("es_MX"). */
  key: string;
  locale: Locale;
  /** The language's own name. */
  name: string;
  /** Its name in the language of the client's texts. */
  localizedName: string;
}

/** Key, locale and own name. */
const table: [key: string, locale: Locale, name: string][] = [
  ["af", "af_ZA", "Afrikaans"],
  ["ar", "ar_AE", "العربية (الإمارات العربية المتحدة)"],
  ["ar_EG", "ar_EG", "العربية (مصر)"],
  ["bg", "bg_BG", "Български"],
  ["bn", "bn_BD", "বাংলা"],
  ["cs", "cs_CZ", "Čeština"],
  ["da", "da_DK", "Dansk"],
  ["de", "de_DE", "Deutsch"],
  ["el", "el_GR", "Ελληνικά"],
  ["en", "en_US", "English"],
  ["es", "es_ES", "Español"],
  ["es_MX", "es_MX", "Español (México)"],
  ["et", "et_EE", "Eesti"],
  ["fi", "fi_FI", "Suomi"],
  ["fr_CA", "fr_CA", "Français (Canada)"],
  ["fr", "fr_FR", "Français"],
  ["he", "he_IL", "עברית"],
  ["hi", "hi_IN", "हिन्दी"],
  ["hr", "hr_HR", "Hrvatski"],
  ["ht", "ht_HT", "Kreyòl ayisyen"],
  ["hu", "hu_HU", "Magyar"],
  ["in", "in_ID", "Bahasa Indonesia"],
  ["is", "is_IS", "Íslenska"],
  ["it", "it_IT", "Italiano"],
  ["ja", "ja_JP", "日本語"],
  ["ko", "ko_KR", "한국어"],
  ["lt", "lt_LT", "Lietuvių"],
  ["lv", "lv_LV", "Latviešu"],
  ["mg", "mg_MG", "Malagasy"],
  ["mh", "mh_MH", "Kajin Majel"],
  ["mi", "mi_NZ", "Māori"],
  ["mk", "mk_MK", "Македонски"],
  ["mn", "mn_MN", "Монгол"],
  ["mr", "mr_IN", "मराठी"],
  ["ms", "ms_MY", "Bahasa Melayu"],
  ["ne", "ne_NP", "नेपाली"],
  ["nl", "nl_NL", "Nederlands"],
  ["no", "no_NO", "Norsk"],
  ["pl", "pl_PL", "Polski"],
  ["pt", "pt_BR", "Português (Brasil)"],
  ["pt_PT", "pt_PT", "Português (Portugal)"],
  ["ro", "ro_RO", "Română"],
  ["ru", "ru_RU", "Русский"],
  ["si", "si_LK", "සිංහල"],
  ["sk", "sk_SK", "Slovenčina"],
  ["sl", "sl_SI", "Slovenščina"],
  ["so", "so_SO", "Soomaali"],
  ["sr", "sr_RS", "Српски"],
  ["sv", "sv_SE", "Svenska"],
  ["ta", "ta_IN", "தமிழ்"],
  ["th", "th_TH", "ไทย"],
  ["tl", "tl_PH", "Filipino"],
  ["tr", "tr_TR", "Türkçe"],
  ["uk", "uk_UA", "Українська"],
  ["ur", "ur_PK", "اردو"],
  ["vi", "vi_VN", "Tiếng Việt"],
  ["zh", "zh_CN", "中文 (简体)"],
  ["zh_HK", "zh_HK", "中文 (繁體)"],
  ["zu", "zu_ZA", "IsiZulu"],
];

/** Names that browsers use for languages known here by another one. */
const aliases: Record<string, Locale> = {
  nb: "no_NO",
  nn: "no_NO",
  id: "in_ID",
  iw: "he_IL",
  fil: "tl_PH",
  zh_tw: "zh_HK",
  zh_mo: "zh_HK",
  zh_hant: "zh_HK",
};

export function createLanguages(): Record<string, Language> {
  return Object.fromEntries(
    table.map(([key, locale, name]) => [key, { key, locale, name, localizedName: locale }]),
  );
}

/** Takes a language tag: in Turkish, "istanbul" becomes "İstanbul". */
export function capitalize(text: string, language: string): string {
  // Greek drops accents only where all letters are capitals.
  const rules = language.startsWith("el") ? "en" : language;
  return text.replace(/^./u, (letter) => letter.toLocaleUpperCase(rules));
}

const scripts: Record<Locale, string> = { zh_CN: "zh-Hans", zh_HK: "zh-Hant" };

/** Finds out what languages are called in another one ("de", "pt-BR"), as far as the browser knows. */
export function languageNames(inLanguage: string): (language: Language) => string | undefined {
  let names: Intl.DisplayNames;
  try {
    // Browsers take their time to make one.
    names = new Intl.DisplayNames(inLanguage, { type: "language", fallback: "none" });
  } catch {
    return () => undefined; // Older phones have no names.
  }
  return ({ key, locale, name }) => {
    const hasSeveralForms = key.includes("_") || name.includes("(");
    const tag = toLanguageTag(locale);
    const found = names.of(scripts[locale] ?? (hasSeveralForms ? tag : tag.replace(/-.*/, "")));
    return found && capitalize(found, inLanguage);
  };
}

/** "de_DE" becomes "de-DE". */
export function toLanguageTag(locale: Locale): string {
  const [language, ...country] = locale.split("_");
  const former: Record<string, string> = { in: "id", iw: "he" };
  return [former[language ?? ""] ?? language, ...country].join("-");
}

/**
 * The offered locale that suits a language text ("de-AT", "de_de", "de") best: the same one, else the language's
 * main form, else any form of the language.
 */
export function closestLocale(
  language: string | null | undefined,
  offered: readonly Locale[],
): Locale | undefined {
  if (!language) return undefined;
  const parts = language.toLowerCase().split(/[-_]/);
  const wanted = aliases[parts.slice(0, 2).join("_")] ?? aliases[parts[0] ?? ""] ?? parts.join("_");
  const [code] = wanted.split("_");
  const main = table.find(([key]) => key === code)?.[1];
  return (
    offered.find((locale) => locale.toLowerCase() === wanted.toLowerCase()) ??
    offered.find((locale) => locale === main) ??
    offered.find((locale) => locale.split("_")[0] === code)
  );
}
