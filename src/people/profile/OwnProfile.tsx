/** One's own profile, which is also its form. */
import type { FormEvent, ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { arrangeFields, profileText, type ShownField } from "./fields/arrangeFields";
import { FieldInput } from "./fields/FieldInput";
import { FieldRow } from "./fields/FieldRow";
import { OwnPicture, ProfilePicture } from "./picture/ProfilePicture";
import { FullName, type ProfileProps } from "./ProfileDetails";
import { ProfileLayout } from "./ProfileLayout";
import { useProfileForm } from "./useProfileForm";

/**
 * Sorts the fields into places, gives the editable ones to `useProfileForm`, and lets
 * `ProfileLayout` put everything where it belongs through `renderField`. Inputs take their text
 * and errors from the form; other fields are plain rows.
 */
export function OwnProfile({ user, fields }: ProfileProps): ReactNode {
  const t = useTranslate();
  const arranged = arrangeFields(fields, user, true);
  const { picture, besidePicture, below } = arranged;
  // The picture is not among them: it has a component of its own, so a profile with only an
  // editable picture gets no form.
  const editable = [...besidePicture, ...below].filter(({ isEditable }) => isEditable);
  const form = useProfileForm(
    user,
    editable.map(({ field }) => field),
  );

  // An input for an editable field, otherwise text.
  const renderField = ({ field, isEditable, placeClass }: ShownField) => {
    const { slug } = field;
    if (isEditable) {
      const { [slug]: error } = form.errors;
      return (
        <FieldInput
          key={slug}
          {...{ field, error, placeClass }}
          value={form.textOf(slug)}
          onChange={form.type}
        />
      );
    }
    // Where the first name cannot be edited, the full name stands in its place.
    if (slug === "firstName") return <FullName key={slug} {...{ user, placeClass }} />;
    return <FieldRow key={slug} {...{ field, placeClass }} value={profileText(user, slug)} />;
  };
  // Capitalised because JSX takes a lower-case name for an HTML element.
  const Picture = picture?.isEditable ? OwnPicture : ProfilePicture;
  const layout = (
    <ProfileLayout {...{ arranged, renderField }} picture={picture && <Picture user={user} />} />
  );
  const className = "section-card information myself";
  // Without anything to edit there is no form and no button to save. This comes after the hooks,
  // which must run in either case.
  if (editable.length === 0) return <div className={className}>{layout}</div>;
  const submit = (event: FormEvent<HTMLElement>) => {
    // Keeps the browser from submitting the form itself, which would load the page anew.
    event.preventDefault();
    // `currentTarget` is the form, whereas `target` may be an element within it.
    void form.save(event.currentTarget);
  };
  return (
    <form
      className={className}
      aria-label={t("profile.title")}
      noValidate
      data-unsaved={form.hasChanged ? "kept" : undefined}
      onSubmit={submit}
    >
      {layout}
      <div className="form-buttons">
        <button type="submit" className="positive" aria-busy={form.isSaving}>
          {t(form.isSaving ? "profile.info.loading" : "profile.info.save")}
        </button>
      </div>
    </form>
  );
}
