/** Chooses what a text says about each reader: their name, say, or a field of their profile. */
import { type FormEvent, type ReactNode, useState } from "react";
import { useTranslate } from "../../../core/adapters/i18n";
import type { ProfileField } from "../../../core/api/records";
import { i18n } from "../../../core/i18n/i18n";
import { getProfileFieldLabel } from "../../../core/people/profileFields";
import { authMgr } from "../../../core/session/authMgr";
import {
  BaseActionButton,
  BaseConfigFooter,
  BaseConfigTitle,
  BaseConfigWrapper,
} from "../../../ui-kit/form-kit/WidgetConfigLayout";
import { openConfigModal } from "../../../ui-kit/modal/openConfigModal";
import "./personalization-picker.css";

/**
 * The picker does not close itself; whoever shows it does that in these two callbacks.
 */
interface PersonalizationPickerProps {
  /** The empty text when nothing was chosen. */
  onSubmit: (slug: string) => void;
  onCancel: () => void;
}

/** Names come first, and pictures cannot stand in a text. */
const skippedFields = ["avatar", "firstName", "lastName"];

/**
 * A translation key, not a text. It also serves as the last resort of kindOf.
 */
const textKind = "profile.field.string.simpleString";

/** Some kinds of text are types of their own, others formats. */
function kindOf({ type, format }: ProfileField): string {
  // The key made of type and format is tried first, then the type alone as a kind of text.
  const keys = [`profile.field.${type}.${format}`, `profile.field.string.${type}`];
  const general = type === "image" ? "profile.field.image.simpleImage" : textKind;
  // The first key whose translation is not empty wins. With none, an image gets the general name
  // for images and anything else that for simple text.
  return keys.find((key) => i18n.get(key, null, "")) ?? general;
}

/**
 * Keeps the choice to itself until the form is submitted, so cancelling has nothing to take back.
 */
export function PersonalizationPicker({ onSubmit, onCancel }: PersonalizationPickerProps): ReactNode {
  const t = useTranslate();
  // Empty means that no radio button is checked. Submitting then hands over the empty text.
  const [chosen, setChosen] = useState("");
  // The slugs are the later placeholders without their braces, and also the keys and values of the
  // radio buttons. Names of the user stand directly below "user.", fields of the profile below
  // "user.profile.", so a profile field called fullName would not clash with the full name above.
  const fields = [
    { slug: "user.firstName", title: t("profile.systemField.firstName.title"), kind: t(textKind) },
    { slug: "user.lastName", title: t("profile.systemField.lastName.title"), kind: t(textKind) },
    { slug: "user.fullName", title: t("user.field.fullName.title"), kind: t(textKind) },
    ...authMgr
      .getSortedBranchProfileFields()
      .filter(({ slug }) => !skippedFields.includes(slug))
      .map((field) => ({
        slug: `user.profile.${field.slug}`,
        title: getProfileFieldLabel(field).title,
        kind: t(kindOf(field)),
      })),
  ];
  const submit = (event: FormEvent) => {
    // Otherwise the browser would send the form itself and load a page.
    event.preventDefault();
    onSubmit(chosen);
  };
  // As a real form it can also be submitted with the Enter key. The cancel button needs its type
  // "button", since it would submit as well without it.
  return (
    <BaseConfigWrapper as="form" className="personalization-picker" onSubmit={submit}>
      <BaseConfigTitle>{t("widgets.config.personalization.heading")}</BaseConfigTitle>
      <div className="personalization-fields">
        {fields.map(({ slug, title, kind }) => (
          <label key={slug}>
            <input
              type="radio"
              name="slug"
              value={slug}
              checked={slug === chosen}
              aria-label={`${title}, ${kind}`}
              onChange={() => setChosen(slug)}
            />
            <span>{title}</span>
            <small>({kind})</small>
          </label>
        ))}
      </div>
      <BaseConfigFooter>
        <BaseActionButton type="button" onClick={onCancel}>
          {t("dialog.cancel")}
        </BaseActionButton>
        <BaseActionButton type="submit" primary>
          {t("dialog.ok")}
        </BaseActionButton>
      </BaseConfigFooter>
    </BaseConfigWrapper>
  );
}

/** Hands over a placeholder such as "{{user.firstName}}". */
export function openPersonalizationDialog(onInsert: (text: string) => void, onCancel?: () => void): void {
  openConfigModal("personalization-config-modal-container", (close) => (
    <PersonalizationPicker
      onSubmit={(slug) => {
        // Closing is asked for before the callback runs, here as in onCancel.
        close();
        // Confirming without a choice only closes the dialog: neither onInsert nor onCancel is
        // called. The outer braces are plain text around the inserted slug, so "user.lastName"
        // gives "{{user.lastName}}".
        if (slug) onInsert(`{{${slug}}}`);
      }}
      onCancel={() => {
        close();
        onCancel?.();
      }}
    />
  ));
}
