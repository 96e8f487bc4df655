/** Numbers as the reader's language writes them, and the words beside them. */
import { i18n } from "./i18n";

// Browsers take their time to make one, and each post has two numbers.
const formats = new Map<string, Intl.NumberFormat>();
const plurals = new Map<string, Intl.PluralRules>();

/** "1,234", "1 234", "1.234"; with `options` also a share or a size. */
export function formatNumber(value: number, options?: Intl.NumberFormatOptions): string {
  const language = i18n.getClientTag();
  const key = language + JSON.stringify(options);
  const format = formats.get(key) ?? new Intl.NumberFormat(`${language}-u-nu-latn`, options);
  formats.set(key, format);
  return format.format(value);
}

/**
 * The text of a key with the number in its place, in the form that the number asks for: languages have up to six, in
 * keys that end in `.single`, `.few` and so on. `.single` also stands beside 21 in some, so it says the number, too.
 */
export function countedText(key: string, count: number): string {
  const language = i18n.getClientTag();
  const rules = plurals.get(language) ?? new Intl.PluralRules(language);
  plurals.set(language, rules);
  const form = rules.select(count);
  const number = formatNumber(count);
  return i18n.get(`${key}.${form === "one" ? "single" : form}`, number, i18n.get(key, number));
}
