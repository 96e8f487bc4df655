/** The editor component's texts in the user's language. */
import { i18n } from "../../../core/i18n/i18n";
import { hugerte } from "./hugerte";

const folder = "../../../../node_modules/tinymce-i18n/langs6";
const packs = import.meta.glob("../../../../node_modules/tinymce-i18n/langs6/*.js");

/** Languages that the packs know by another name. */
const names: Record<string, string> = { no_NO: "nb_NO", pt_PT: "pt_BR", zh_CN: "zh-Hans" };

/** Answers the component's code of the language; nothing for its built-in English. */
export async function loadLanguage(): Promise<string | undefined> {
  const { locale } = i18n.getClientLanguage();
  const candidates = [names[locale] ?? locale, locale.split("_")[0] ?? ""];
  const code = candidates.find((name) => `${folder}/${name}.js` in packs);
  const load = packs[`${folder}/${code}.js`];
  if (!code || !load) return undefined;
  // The packs hand their texts to an object of this name.
  Object.assign(globalThis, { tinymce: hugerte });
  await load();
  // The packs are older than these texts. The component fills in the name of the colour.
  const text = (key: string) => i18n.get(`editor.field.rich-text.${key}`, "{0}");
  hugerte.addI18n(code, {
    "Text color {0}": text("text-color"),
    "Background color {0}": text("background-color"),
  });
  return code;
}
