/** What somebody types into one's own profile. It stays until the server has taken it. */
import { useEffect, useState } from "react";
import { flushSync } from "react-dom";
import type { ProfileField, UserRecord } from "../../core/api/records";
import { App } from "../../core/config/App";
import { i18n } from "../../core/i18n/i18n";
import { askBeforeUnload } from "../../core/page/unsaved";
import { type ProfileChanges, saveOwnProfile } from "../../core/people/ownProfileWrites";
import { getProfileFieldLabel } from "../../core/people/profileFields";
import { defaultOnError } from "../../ui-kit/errors/defaultOnError";
import { toErrorRecord } from "../../ui-kit/errors/errorText";
import { blur } from "../../ui-kit/focus/inputFocus";
import { whileSaving } from "../../ui-kit/form-kit/whileSaving";
import { Growl } from "../../ui-kit/growl/Growl";
import { plainText } from "../../ui-kit/html/sanitize";
import { useUnsaved } from "../useUnsaved";
import { profileText } from "./fields/arrangeFields";
import { collectChanges, oneLine, type Texts } from "./fields/collectChanges";

export interface ProfileForm {
  textOf: (slug: string) => string;
  type: (slug: string, text: string) => void;
  /** Says what is wrong, by the fields' slugs. */
  errors: Texts;
  /** Something is still to be saved. */
  hasChanged: boolean;
  isSaving: boolean;
  save: (form: HTMLElement) => Promise<void>;
}

/**
 * Combines three layers: the saved texts from the user record, the typed texts kept under
 * "profile", and the errors by slug. Typing changes the typed texts alone; save sends the
 * differences and then drops what has arrived.
 */
export function useProfileForm(user: UserRecord, fields: ProfileField[]): ProfileForm {
  // Only of fields that somebody has written in.
  const [typed, setTyped] = useUnsaved("profile", (kept) => (kept ?? {}) as Texts);
  const [errors, setErrors] = useState<Texts>({});
  const [isSaving, setSaving] = useState(false);
  const saved = Object.fromEntries(fields.map(({ slug }) => [slug, profileText(user, slug)]));
  // Both sides go through oneLine, so a difference that oneLine takes away is no change. Typing a
  // text back to its saved form makes this false again, although the slug stays in typed.
  const hasChanged = Object.entries(typed).some(
    ([slug, text]) => oneLine(text) !== oneLine(saved[slug] ?? ""),
  );
  useEffect(() => (hasChanged ? askBeforeUnload(() => true) : undefined), [hasChanged]);

  const refuse = (found: Texts) => {
    // flushSync renders the errors at once. With an ordinary, batched update the query below would
    // run before aria-invalid is in the page and could miss the field.
    flushSync(() => setErrors(found));
    document.querySelector<HTMLElement>(".profile-field [aria-invalid=true]")?.focus();
    for (const error of Object.values(found)) defaultOnError(error);
  };

  const save = async (form: HTMLElement) => {
    if (isSaving) return;
    if (App.isTouchDevice) blur();
    const lines = Object.fromEntries(Object.entries(typed).map(([slug, text]) => [slug, oneLine(text)]));
    // The normalised lines replace the raw texts, so that a field left alone during the request
    // later equals its line exactly.
    setTyped(() => lines);
    const checked = collectChanges(fields, saved, lines);
    const found = Object.entries(checked.errors).map(([slug, key]) => [slug, i18n.get(key)] as const);
    // Ends before anything is sent; the typed lines stay for correction.
    if (found.length > 0) return refuse(Object.fromEntries(found));
    setErrors({});
    setSaving(true);
    try {
      await whileSaving(form, saveOwnProfile(checked.changes));
      // What was typed meanwhile is still to be saved.
      const isNew = ([slug, text]: [string, string]) => text !== lines[slug];
      // Drops what was sent and keeps what differs from it. With lines { a: "x" } and now { a:
      // "x", b: "y" }, { b: "y" } remains, as lines has no b.
      setTyped((now) => Object.fromEntries(Object.entries(now).filter(isNew)));
      new Growl(i18n.get("profile.info.done"), { type: "success" });
    } catch (error) {
      // Also for whoever has left the form and comes back to it.
      setTyped((now) => ({ ...lines, ...now }));
      const refusal = findRefusedField(error, fields, checked.changes);
      if (refusal) refuse(refusal);
      else defaultOnError(error);
    } finally {
      setSaving(false);
    }
  };

  return {
    // An emptied field counts as typed: "" is not nullish, so ?? keeps it and the saved text does
    // not come back.
    textOf: (slug) => typed[slug] ?? saved[slug] ?? "",
    type: (slug, text) => {
      setTyped((others) => ({ ...others, [slug]: text }));
      // Takes out the error of this slug alone; other fields keep theirs until they are edited or
      // saved again.
      setErrors(({ [slug]: _mended, ...others }) => others);
    },
    errors,
    hasChanged,
    isSaving,
    save,
  };
}

const invalidParameter = 4003;

/** The server may name the field whose new text it does not take. */
function findRefusedField(
  error: unknown,
  fields: ProfileField[],
  changes: ProfileChanges,
): Texts | undefined {
  const { identifier, extended } = toErrorRecord(error);
  const slug = extended?.parameterName ?? "";
  // Without a sent, non-empty change for the named slug there is no field to blame, and save shows
  // the error in the general way.
  if (identifier !== invalidParameter || !changes[slug]) return undefined;
  const field = fields.find((candidate) => candidate.slug === slug);
  const title = field ? plainText(getProfileFieldLabel(field).title) : slug;
  const key = "error.InvalidParameterException.profile";
  // The cause "length" chooses the more specific text; other causes, or none, get the general one.
  // Both are given the field's title.
  return { [slug]: i18n.get(extended?.cause === "length" ? `${key}.length` : key, title) };
}
