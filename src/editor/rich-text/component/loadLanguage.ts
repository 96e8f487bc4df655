/** The editor component's texts in the user's language. */
import { i18n } from "../../../core/i18n/i18n";
import { hugerte } from "./hugerte";

const packs: Record<string, [code: string, load: () => Promise<unknown>]> = {
  de: ["de", () => import("tinymce-i18n/langs6/de.js")],
  es: ["es", () => import("tinymce-i18n/langs6/es.js")],
  fr: ["fr_FR", () => import("tinymce-i18n/langs6/fr_FR.js")],
  no: ["nb_NO", () => import("tinymce-i18n/langs6/nb_NO.js")],
  pt: ["pt_BR", () => import("tinymce-i18n/langs6/pt_BR.js")],
  tr: ["tr", () => import("tinymce-i18n/langs6/tr.js")],
  zh: ["zh-Hans", () => import("tinymce-i18n/langs6/zh-Hans.js")],
};

/** Answers the component's code of the language; nothing for its built-in English. */
export async function loadLanguage(): Promise<string | undefined> {
  const [code, load] = packs[i18n.getClientLanguage().key] ?? [];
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
