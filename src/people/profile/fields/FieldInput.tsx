/** A field of one's own profile, to be written in. */
import { type KeyboardEvent, type ReactNode, useEffect, useRef } from "react";
import { useTranslate } from "../../../core/adapters/i18n";
import type { ProfileField } from "../../../core/api/records";
import { App } from "../../../core/config/App";
import { getProfileFieldLabel } from "../../../core/people/profileFields";
import { authMgr } from "../../../core/session/authMgr";
import { autogrow } from "../../../ui-kit/dom/autogrow";
import { Tooltip } from "../../../ui-kit/form-kit/Tooltip";
import { plainText } from "../../../ui-kit/html/sanitize";

export interface FieldInputProps {
  field: ProfileField;
  value: string;
  error?: string;
  placeClass?: string;
  onChange: (slug: string, text: string) => void;
}

/**
 * Holds no text itself: the parent passes the value in and must take each change from onChange, or
 * typing has no effect.
 */
export function FieldInput(props: FieldInputProps): ReactNode {
  const { field, value, error, placeClass = "", onChange } = props;
  const t = useTranslate();
  const { slug, format } = field;
  const hint = format === "email" && !authMgr.isSimpleCodeUser() ? t("profile.email-hint") : undefined;
  // Shared by both kinds of input. The slug ties label, input and error together: for "mail", the
  // label points to "mail" and the input is described by "mail-error", an ID that exists only
  // while there is an error.
  const attributes = {
    id: slug,
    name: slug,
    "data-format": format,
    value,
    "aria-invalid": Boolean(error),
    "aria-describedby": error && `${slug}-error`,
  };
  return (
    <div className={`profile-field input-group ${slug} ${placeClass}`}>
      <div className="profile-field-label">
        <label className="form-label" htmlFor={slug}>
          {plainText(getProfileFieldLabel(field).title)}
        </label>
        {hint && <Tooltip content={hint} ariaLabel={hint} />}
      </div>
      {format === "phone" ? (
        <input {...attributes} type="tel" onChange={({ target }) => onChange(slug, target.value)} />
      ) : (
        <GrowingText {...attributes} onText={(text) => onChange(slug, text)} />
      )}
      {error && (
        <p id={`${slug}-error`} className="form-error">
          {error}
        </p>
      )}
    </div>
  );
}

interface GrowingTextProps {
  id: string;
  name: string;
  value: string;
  onText: (text: string) => void;
}

/** As high as its text, which is one line however long it gets. */
function GrowingText({ onText, ...attributes }: GrowingTextProps): ReactNode {
  const area = useRef<HTMLTextAreaElement>(null);
  const { value } = attributes;
  // One observer per mount, disconnected on unmount. It watches the parent, and the text area
  // itself only if there is no parent.
  useEffect(() => {
    const element = area.current;
    if (!element) return undefined;
    // Also when the column gets narrower, and when the page is first laid out.
    const sizes = new ResizeObserver(() => autogrow(element));
    sizes.observe(element.parentElement ?? element);
    return () => sizes.disconnect();
  }, []);
  useEffect(() => {
    // A hidden element has no offsetParent and no height worth measuring. The observer above
    // catches up when it is laid out.
    if (area.current?.offsetParent) autogrow(area.current);
  }, [value]);
  return (
    <textarea
      {...attributes}
      ref={area}
      rows={1}
      onChange={({ target }) => onText(target.value)}
      onKeyDown={finishLine}
    />
  );
}

/** Android's keyboards lead from field to field, others save at once. */
function finishLine(event: KeyboardEvent<HTMLTextAreaElement>): void {
  // While an input method is composing, Enter confirms the word being composed and must not leave
  // the field.
  if (event.key !== "Enter" || event.nativeEvent.isComposing) return;
  // Keeps Enter from adding a line break. Pasted breaks still get in, and collectChanges turns
  // them into spaces.
  event.preventDefault();
  const { form } = event.currentTarget;
  // In document order, which is also the order of moving on. With firstName, lastName and aboutMe,
  // Enter in lastName (index 1) on Android focuses index 2; in aboutMe there is no index 3, so the
  // form is submitted. Without a form the list is empty and nothing happens.
  const fields = [...(form?.querySelectorAll<HTMLElement>("input, textarea") ?? [])];
  const next = App.isAndroid ? fields[fields.indexOf(event.currentTarget) + 1] : undefined;
  // Unlike submit(), requestSubmit() fires the submit event, so the form's own handler runs.
  if (next) next.focus();
  else form?.requestSubmit();
}
