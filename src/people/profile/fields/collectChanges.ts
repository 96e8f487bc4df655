/** Checks what somebody has typed into one's own profile, and finds out what is to be saved. */
import type { ProfileField } from "../../../core/api/records";
import type { ProfileChanges } from "../../../core/people/ownProfileWrites";
import { emailValidation } from "../../../ui-kit/links/UrlPatterns";
import { isURL } from "../../../ui-kit/text/urls";

/** Texts by the slugs of their fields. */
export type Texts = Record<string, string>;

export interface CheckedTexts {
  changes: ProfileChanges;
  /** Keys of the texts that say what is wrong, by the fields' slugs. Nothing may be saved then. */
  errors: Texts;
}

/** Every field is one line. */
export const oneLine = (text: string): string => text.replace(/\r\n|\r|\n/g, " ").trim();

export function collectChanges(fields: ProfileField[], saved: Texts, typed: Texts): CheckedTexts {
  const changes: ProfileChanges = {};
  const errors: Texts = {};
  for (const { slug, format } of fields) {
    const text = oneLine(typed[slug] ?? saved[slug] ?? "");
    const error = text && findError(format, text);
    if (error) return { changes, errors: { [slug]: error } };
    if (text === oneLine(saved[slug] ?? "")) continue;
    changes[slug] = text || null;
    if (!text && /^(?:first|last)Name$/.test(slug)) errors[slug] = `profile.update.${slug}.empty`;
  }
  return { changes, errors };
}

function findError(format: string | undefined, text: string): string | undefined {
  if (format === "email" && !emailValidation.test(text)) return "error.InvalidMailAddressException";
  if (format === "uri" && !isURL(text)) return "error.InvalidURLException";
  return undefined;
}
