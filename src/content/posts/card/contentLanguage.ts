/** The language in which a post is shown, for screen readers and hyphens. It may not be the reader's. */
import { i18n } from "../../../core/i18n/i18n";
import type { PostModel } from "../models/PostModel";

export function contentLanguage({ data, localization }: PostModel): string | undefined {
  const locale = Object.entries(data.contents ?? {}).find(([, content]) => content === localization)?.[0];
  return locale && i18n.convertJavaLocaleToISO(locale);
}
