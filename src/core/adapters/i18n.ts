/** The texts and languages that components use. The start connects them to the message catalogue. */
import { ValueStore, createAdapterStore, useValueStore } from "./adapterStore";

export interface I18nAdapter {
  /** Language of the client's own texts. */
  locale: string;
  /** The language that the user chose for content. */
  contentLocale?: string;
  useInformalTranslations: boolean;
  /** The text of a key, its placeholders {0}, {1}, ... filled with the further arguments. */
  get(key: string, ...values: unknown[]): string;
}

const keysOnly: I18nAdapter = { locale: "en_US", useInformalTranslations: false, get: (key) => key };

const store = createAdapterStore<I18nAdapter>("i18n", () => new ValueStore(keysOnly));

export const getI18nAdapter = (): I18nAdapter => store.get();
export const setI18nAdapter = (adapter: I18nAdapter): void => store.set(adapter);
export const useI18nAdapter = (): I18nAdapter => useValueStore(store);

/** The text function for components: `const t = useTranslate(); t("cancel")`. */
export function useTranslate(): I18nAdapter["get"] {
  const adapter = useI18nAdapter();
  return (key, ...values) => adapter.get(key, ...values);
}
