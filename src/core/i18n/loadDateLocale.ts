/** Names of months and days and the date formats of a language, for calendars and date pickers. */
import { useQuery } from "@tanstack/react-query";
import type { Locale as DateLocale } from "date-fns";
import { useI18nAdapter } from "../adapters/i18n";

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

/** For the language of the app, once it is there. */
export function useDateLocale(): DateLocale | undefined {
  const { locale } = useI18nAdapter();
  const { data } = useQuery({
    queryKey: ["date-locale", locale],
    queryFn: async () => (await loadDateLocale(locale)) ?? null,
    staleTime: Infinity,
  });
  return data ?? undefined;
}
