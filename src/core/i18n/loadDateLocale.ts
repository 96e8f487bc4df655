/** Names of months and days and the date formats of a language, for calendars and date pickers. */
import type { Locale as DateLocale } from "date-fns";

const folder = "../../../node_modules/date-fns/locale";
const files = import.meta.glob<{ default?: DateLocale }>([
  "../../../node_modules/date-fns/locale/*.js",
  "!**/cdn*.js",
  "!**/types.js",
]);

/** Takes "de_AT" or "de-AT". Nothing for a language that the date library does not know. */
export async function loadDateLocale(language: string): Promise<DateLocale | undefined> {
  const exact = language.replace("_", "-");
  const [code = ""] = exact.split("-");
  const load = files[`${folder}/${exact}.js`] ?? files[`${folder}/${code === "no" ? "nb" : code}.js`];
  return (await load?.())?.default;
}
