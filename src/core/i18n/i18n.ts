/**
 * The message catalogue. The client's own texts follow the browser's language; content that the server holds in
 * several languages follows the user's choice among those that the tenant offers.
 */
import type { BranchConfig, Locale, Localized, UserRecord } from "../api/records";
import { App } from "../config/App";
import { Deferred } from "../deferred";
import { tellFailure } from "../failures/userNotices";
import { razo } from "../razo";
import { PrefixedStorage } from "../storage/PrefixedStorage";
import { closestLocale, createLanguages, languageNames, toLanguageTag, type Language } from "./languages";
import { clientLocale, loadMessages, type Messages } from "./loadMessages";
import { supportedLocales } from "./supportedLocales";

export type { Language };

interface GetText {
  (key: string, values?: unknown): string;
  <F extends string | null | undefined>(
    key: string,
    values: unknown,
    fallback: F,
    fromKit?: boolean,
  ): string | Exclude<F, undefined>;
}

type SessionHolder = Pick<
  typeof import("../session/authMgr").authMgr,
  "getBranchConfig" | "getUserConfig" | "on"
>;

/** The content language where neither user nor tenant nor browser name one. */
const defaultLocale = supportedLocales[0];

class MessageCatalogue {
  #messages: Messages = {};
  #languages = createLanguages();
  #clientLocale: Locale = defaultLocale;
  #contentLocale: Locale = defaultLocale;
  #branchLocales: Locale[] = [];
  #branchDefaultLocale?: Locale;
  #userLocale?: Locale;
  #pendingUserLocale?: Locale;
  #showsKeys = false;
  #loaded = new Deferred<void>();

  /** Settles once the texts are there: for those who speak to the user early in the start. */
  readonly loaded: PromiseLike<void> = this.#loaded;

  /**
   * The text of a key, with {0}, {1}, ... filled from one value or a list. Without a text: the fallback, when one
   * is given (null counts), else the key.
   */
  get = ((key: string, values?: unknown, fallback?: string | null) => {
    const text = this.#showsKeys ? key : this.#messages[key];
    if (text === undefined) return fallback === undefined ? key : fallback;
    if (values == null) return text;
    const list = (Array.isArray(values) ? values : [values]) as (string | number | undefined)[];
    return text.replace(/\{(\d)\}/g, (_place, index: string) => String(list[Number(index)] ?? ""));
  }) as GetText;

  set = (key: string, text: string): void => {
    this.#messages[key] = text;
  };

  /** The entry of the content language; where it has none, the one that the user most likely understands. */
  getContent = <T>(map: Localized<T> | null | undefined): T | undefined =>
    pick(map, [this.#contentLocale, this.#branchDefaultLocale, this.#clientLocale]);

  /** In which language `getContent` answers, for the attribute `lang`: screen readers and hyphens follow it. */
  getContentTag = (map: Localized<unknown> | null | undefined): string | undefined => {
    const content = this.getContent(map);
    const locale = Object.keys(map ?? {}).find((key) => map?.[key] === content);
    return locale && toLanguageTag(locale);
  };

  /** The entry of the UI language, or the next best one. */
  getClientContent = <T>(map: Localized<T> | null | undefined): T | undefined =>
    pick(map, [this.#clientLocale, defaultLocale, this.#contentLocale]);

  /** Without a locale, the content language. */
  getLanguage = (locale: Locale = this.#contentLocale): Language | undefined => {
    const known = closestLocale(locale, this.#locales());
    return Object.values(this.#languages).find((language) => language.locale === known);
  };

  /** The language of the client's own texts. */
  getClientLanguage = (): Language => this.getLanguage(this.#clientLocale) as Language;

  /** The same as `lang` and `Intl` take it ("pt-BR"). */
  getClientTag = (): string => toLanguageTag(this.getClientLanguage().locale || defaultLocale);

  /** Every language in which content can exist, by its key. */
  getLanguages = (): Record<string, Language> => this.#languages;

  getBranchLocales = (): Locale[] => this.#branchLocales;

  getBranchLanguages = (): Language[] =>
    Object.values(this.#languages).filter(({ locale }) => this.#branchLocales.includes(locale));

  getBranchDefaultLanguage = (): Language | undefined =>
    this.#branchDefaultLocale ? this.getLanguage(this.#branchDefaultLocale) : undefined;

  /** The one of a plugin's locales (one, a list, or the keys of a map) that suits the user best. */
  getPreferredContentLocale = (offered?: Locale | Locale[] | Localized<unknown> | null): Locale => {
    const locales = typeof offered === "string" ? [offered] : offered;
    const list = Array.isArray(locales) ? locales : Object.keys(locales ?? {});
    return this.getContent(Object.fromEntries(list.map((locale) => [locale, locale]))) ?? this.#contentLocale;
  };

  /** "de_DE" becomes "de-DE". */
  convertJavaLocaleToISO = toLanguageTag;

  /** Changes the user's content language and starts the app anew. */
  updateLanguage = async (key: string): Promise<void> => {
    const locale = this.#languages[key]?.locale;
    if (!locale) return;
    const [{ api }, { reload }] = await Promise.all([import("../api/api"), import("../session/reload")]);
    try {
      await api.updateUserConfig({ locale }, { needsAnswer: true });
      reload();
    } catch (error) {
      await tellFailure(error);
    }
  };

  /** The language of a user whose session is not open yet, so that the steps until then speak it. */
  setInitialPendingUserClientLanguage = (user?: UserRecord | null): void => {
    this.#pendingUserLocale = user?.config?.locale;
    this.#chooseContentLocale();
  };

  async initialize(session: SessionHolder, messages = loadMessages()): Promise<void> {
    this.#messages = (await messages) ?? {};
    this.#loaded.resolve();
    this.#showsKeys = PrefixedStorage.getItem("i18n_dev_mode") === true;
    this.#clientLocale = clientLocale();
    document.documentElement.lang = toLanguageTag(this.#clientLocale);

    const followSession = () => {
      this.#readTenant(session.getBranchConfig(true));
      this.#userLocale = session.getUserConfig("locale");
      this.#chooseContentLocale();
    };
    followSession();
    session.on("branchLocalesChanged", followSession);
    session.on("userLocaleChanged", followSession);

    this.#nameLanguages();
    this.#nameApp();
  }

  #locales(): Locale[] {
    return Object.values(this.#languages).map(({ locale }) => locale);
  }

  #readTenant(config?: BranchConfig): void {
    this.#branchLocales = [...(config?.availableLocales ?? [])].sort();
    this.#branchDefaultLocale = closestLocale(config?.defaultLocale, this.#locales());
  }

  #chooseContentLocale(): void {
    this.#contentLocale =
      closestLocale(this.#userLocale ?? this.#pendingUserLocale, this.#branchLocales) ??
      closestLocale(navigator.language, this.#branchLocales) ??
      this.#branchDefaultLocale ??
      defaultLocale;
  }

  #nameLanguages(): void {
    const nameOf = languageNames(toLanguageTag(this.#clientLocale));
    for (const language of Object.values(this.#languages)) {
      const name = nameOf(language) ?? language.name;
      language.localizedName = this.get(`language.${language.locale}.localized`, null, name);
    }
  }

  #nameApp(): void {
    const title = this.getClientContent(App.title);
    if (!title) return;
    this.set("app.title", title);
    const names = 'meta[name="application-name"], meta[name="apple-mobile-web-app-title"]';
    for (const meta of document.querySelectorAll<HTMLMetaElement>(names)) meta.content = title;
  }
}

function pick<T>(map: Localized<T> | null | undefined, wanted: (Locale | undefined)[]): T | undefined {
  if (!map) return undefined;
  const offered = Object.keys(map);
  for (const locale of wanted) {
    const found = locale && locale in map ? locale : closestLocale(locale, offered);
    if (found) return map[found];
  }
  return Object.values(map)[0];
}

export const i18n = new MessageCatalogue();

razo.setModule("yq.i18n", i18n);

/** Settles the languages and waits for the texts, which the caller may have asked for earlier. Never fails. */
export async function initializeI18n(messages = loadMessages()): Promise<void> {
  try {
    const { authMgr } = await import("../session/authMgr");
    await i18n.initialize(authMgr, messages);
  } catch (error) {
    const { ClientErrorHandler } = await import("../reporting/ClientErrorHandler");
    await ClientErrorHandler.handleError(error);
  }
}
