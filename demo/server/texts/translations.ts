/** Machine translation of posts and pages: offered to readers in whose language the record has no text. */
import type { Link, Localized } from "../../../src/core/api/records";
import type { Reader } from "../platform/Reader";

interface Translatable {
  contents?: Localized<{ translated?: boolean }>;
  links?: Record<string, Link>;
}

export function translation(
  reader: Reader,
  path: string,
  contents: Localized<object> = {},
): Record<string, Link> {
  const language = reader.locale.slice(0, 2);
  const locales = Object.keys(contents);
  const isForeign = locales.length > 0 && !locales.some((locale) => locale.startsWith(language));
  return reader.user && isForeign ? { translate: reader.link(`${path}/translation`, "POST") } : {};
}

/** The record with one more locale, and the way back to the original. */
export function withTranslation<T extends Translatable>(
  reader: Reader,
  record: T,
  translations: Localized<object> | undefined,
): T {
  const { translate, ...links } = record.links ?? {};
  if (!translate) return record;
  const original = { href: translate.href.replace(/\/translation$/, "") };
  const content =
    translations?.[reader.locale] ?? marked(Object.values(record.contents ?? {})[0], reader.locale);
  const contents = { ...record.contents, [reader.locale]: { ...content, translated: true } };
  return { ...record, contents, links: { ...links, original } };
}

/** Without a prepared translation the text itself, recognisable as one. */
function marked(content: Record<string, unknown> = {}, locale: string): object {
  const { title } = content;
  return { ...content, ...(typeof title === "string" && { title: `[${locale.slice(0, 2)}] ${title}` }) };
}
