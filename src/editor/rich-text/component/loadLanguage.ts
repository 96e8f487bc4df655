/** The editor component's texts in the user's language. */
import { i18n } from "../../../core/i18n/i18n";
import { hugerte } from "./hugerte";

type Texts = Record<string, string>;

const folder = "../../../../node_modules/tinymce-i18n/langs6";
const packs = import.meta.glob("../../../../node_modules/tinymce-i18n/langs6/*.js");
/** What the packs lack or say wrongly, by the component's English texts. */
const ownWords = import.meta.glob<Texts>("./words/*.json", { import: "default" });

/** Languages that the packs know by another name. Their Serbian is in Latin script, and half empty. */
const names: Record<string, string | undefined> = {
  no_NO: "nb_NO",
  pt_PT: "pt_BR",
  zh_CN: "zh-Hans",
  sr_RS: undefined,
};

/** Answers the component's code of the language; nothing for its built-in English. */
export async function loadLanguage(): Promise<string | undefined> {
  const { locale } = i18n.getClientLanguage();
  if (locale === "en_US") return undefined;
  const candidates = locale in names ? [names[locale]] : [locale, locale.split("_")[0]];
  const pack = candidates.map((name) => packs[`${folder}/${name}.js`]).find(Boolean);
  // The packs hand their texts to an object of this name. An empty text would take the place of the English one.
  const addI18n = (_code: string, texts: Texts) => {
    const written = Object.entries(texts).filter(([, text]) => text);
    hugerte.addI18n(locale, { ...Object.fromEntries(written), Link: texts["Insert/edit link"] ?? "Link" });
  };
  Object.assign(globalThis, { tinymce: { addI18n } });
  await pack?.();
  const text = (key: string) => i18n.get(`editor.field.rich-text.${key}`, "{0}");
  hugerte.addI18n(locale, {
    ...(await ownWords[`./words/${locale}.json`]?.()),
    // The component fills in the name of the colour.
    "Text color {0}": text("text-color"),
    "Background color {0}": text("background-color"),
  });
  return locale;
}
