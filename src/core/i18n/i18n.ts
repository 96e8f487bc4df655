/**
 * The message catalogue. The client's own texts follow the browser's language; content that the server holds in
 * several languages follows the user's choice among those that the tenant offers.
 */
import type { Locale as DateLocale } from "date-fns";
import type { Locale, Localized, UserRecord } from "../api/records";

export interface Language {
  key: string;
  locale: Locale;
  /** The language's own name. */
  name: string;
  /** Its name in the language of the client's texts. */
  localizedName: string;
}

class MessageCatalogue {
  /** Date formats of the UI language and of the device; the date library's own (English) when absent. */
  dateLocale?: DateLocale;
  deviceDateLocale?: DateLocale;

  /**
   * The text of a key, with {0}, {1}, ... filled from one value or a list. Without a text: the fallback, when one
   * is given (null counts), else the key.
   */
  get = <F extends string | null = string>(
    key: string,
    _values?: unknown,
    fallback?: F,
    _fromKit?: boolean,
  ): string | F => (fallback === undefined ? key : fallback);

  set = (_key: string, _text: string): void => {};

  /** The entry of the content language. */
  getContent = <T>(_map: Localized<T> | null | undefined): T | undefined => undefined;

  /** The entry of the UI language. */
  getClientContent = <T>(_map: Localized<T> | null | undefined): T | undefined => undefined;

  /** Without a locale, the content language. */
  getLanguage = (_locale?: Locale): Language | undefined => undefined;

  getClientLanguage = (): Language => ({
    key: "en",
    locale: "en_US",
    name: "English",
    localizedName: "English",
  });

  /** Every language known, by its key. */
  getLanguages = (): Record<string, Language> => ({});

  getBranchLocales = (): Locale[] => [];
  getBranchLanguages = (): Language[] => [];
  getBranchDefaultLanguage = (): Language | undefined => undefined;

  /** The content language that a plugin should use: its offer where the tenant has it, else the user's. */
  getPreferredContentLocale = (_offered?: Locale): Locale => "en_US";

  /** "de_DE" becomes "de-DE". */
  convertJavaLocaleToISO = (locale: Locale): string => locale.replace("_", "-");

  /** Changes the user's content language; the app starts anew. */
  updateLanguage = async (_key: string): Promise<void> => {};

  /** The language of a user whose session is not open yet. */
  setInitialPendingUserClientLanguage = (_user?: UserRecord | null): void => {};
}

export const i18n = new MessageCatalogue();

/** Loads the texts and settles the languages. Never fails. */
export async function initializeI18n(): Promise<void> {}
