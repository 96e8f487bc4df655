import type { Locale } from "../../../core/api/records";
import { i18n } from "../../../core/i18n/i18n";

/** A language's name for the user, and what it calls itself. */
export function languageLabel(locale: Locale): string {
  const { name = locale, localizedName = name } = i18n.getLanguage(locale) ?? {};
  return name === localizedName ? name : `${name} - ${localizedName}`;
}
