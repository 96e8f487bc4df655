/** How a field that the server describes is shown: its texts, its value, and what browsers may fill in. */
import type { InputHTMLAttributes } from "react";
import type { OnboardingField, OnboardingLink } from "../../core/api/records";
import { isEmailField } from "../fields/checkField";
import type { FloatingLabelOptions } from "../fields/FloatingLabelField";
import type { FieldValues } from "./signInViews";
import { fieldTexts } from "./viewTexts";

/** Views in two steps: who it is comes first, the code that the server has sent then second. */
const steps: Record<string, { first: string; second: string }> = {
  recovery_email: { first: "identifier", second: "recoveryCode" },
  recovery_mixed: { first: "identifier", second: "recoveryCode" },
  bonding: { first: "emails/primary", second: "secret" },
};

export const isTwoStepView = (viewID: string): boolean => Object.hasOwn(steps, viewID);

/** The field whose value begins the second step. */
export const firstStepField = (viewID: string): string | undefined => steps[viewID]?.first;

/** `values`: what is known of the view's fields. */
export function describeFields(
  viewID: string,
  { form = [] }: OnboardingLink,
  values: FieldValues,
): FloatingLabelOptions[] {
  const step = steps[viewID];
  const hasTakenFirst = Boolean(step && values[step.first]);
  // With a code from a link the first value can still be corrected.
  const isLocked = hasTakenFirst && !(step && values[step.second]);
  return form.flatMap((field, index) => {
    const isSecond = field.id === step?.second;
    if (isSecond && !hasTakenFirst) return [];
    const options = describeField(viewID, field, values);
    if (index === 0 && isLocked) options.disabled = true;
    if (isSecond) options.required = true;
    return [options];
  });
}

function describeField(viewID: string, field: OnboardingField, values: FieldValues): FloatingLabelOptions {
  const { id, format, required, value } = field;
  const { icon, ...texts } = fieldTexts(viewID, field);
  return {
    ...texts,
    icon: id === "lastName" ? undefined : (icon ?? iconOf(field)),
    name: id,
    slug: isEmailField(id) ? "email" : id,
    type: format,
    value: value || values[id],
    disabled: Boolean(value),
    required: required === true,
    hidden: id === "slug" && Boolean(value),
    revealable: format === "password",
    preventCorrections: id === "identifier" || id === "userName",
    fieldParams: filledBy(viewID, field),
  };
}

function iconOf({ id, format }: OnboardingField): string | undefined {
  if (format === "email") return "email";
  if (["identifier", "firstName", "userName"].includes(id)) return "person";
  return id === "secret" ? "password" : format;
}

const known: Record<string, string> = {
  identifier: "username",
  userName: "username",
  firstName: "given-name",
  lastName: "family-name",
  "emails/primary": "email",
  "emails.primary": "email",
  recoveryCode: "one-time-code",
};

/** What password managers and the keyboards of phones may offer. */
function filledBy(viewID: string, { id, format }: OnboardingField): InputHTMLAttributes<HTMLInputElement> {
  if (format === "password") {
    return { autoComplete: viewID === "signin" ? "current-password" : "new-password" };
  }
  const isCode = id === "secret" || id === "recoveryCode";
  const corrections = isCode ? { autoCorrect: "off", autoCapitalize: "off", spellCheck: false } : {};
  const autoComplete = id === "secret" && viewID === "bonding" ? "one-time-code" : known[id];
  return { autoComplete: autoComplete ?? (isCode ? "off" : undefined), ...corrections };
}
