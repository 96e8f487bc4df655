/** What the server still wants to know of somebody who has registered with an access code. */
import type { HypermediaLink } from "../../core/api/HypermediaLinkStore";
import { i18n } from "../../core/i18n/i18n";
import { checkField } from "../fields/checkField";
import type { FloatingLabelField, FloatingLabelOptions } from "../fields/FloatingLabelField";
import { showProblem } from "../frame/showProblem";

const email: FloatingLabelOptions = {
  icon: "email",
  preventCorrections: true,
  fieldParams: { autoComplete: "email", inputMode: "email" },
};

/** In the order in which people are asked. */
const known: Record<string, FloatingLabelOptions> = {
  firstName: { icon: "person", fieldParams: { autoComplete: "given-name" } },
  lastName: { fieldParams: { autoComplete: "family-name" } },
  userName: { icon: "person", preventCorrections: true, fieldParams: { autoComplete: "username" } },
  "emails.primary": email,
  "emails/primary": email,
  secret: {
    icon: "password",
    type: "password",
    revealable: true,
    preventCorrections: true,
    fieldParams: { autoComplete: "new-password" },
  },
};

/** What the server knows already can be read, but not changed. */
export function profileFields({ data }: HypermediaLink): FloatingLabelOptions[] {
  const parameters = data.parameters && !Array.isArray(data.parameters) ? data.parameters : {};
  return Object.entries(known).flatMap(([slug, options]) => {
    const isSecondAddress = slug === "emails/primary" && "emails.primary" in parameters;
    const parameter = parameters[slug];
    if (!parameter || isSecondAddress) return [];
    const value = typeof parameter.value === "string" ? parameter.value : "";
    return [{ slug, ...options, value, disabled: value !== "", required: parameter.required === true }];
  });
}

/** Nothing, once the user has been told which field to look at. What is left empty is sent as null. */
export function readProfile(
  fields: Record<string, FloatingLabelField>,
): Record<string, string | null> | undefined {
  const values: Record<string, string | null> = {};
  for (const [slug, field] of Object.entries(fields)) {
    const { value, isWrong, notice } = checkField({
      type: field.field?.type ?? "text",
      value: field.getValue().trim() && field.getValue(),
      isRequired: field.field?.required,
      emptyNotice: slug === "secret" ? "error.signin.secret-input" : "error.MissingParameterException",
    });
    if (isWrong) {
      showProblem(notice && i18n.get(notice), [field.getWidget()]);
      return undefined;
    }
    values[slug] = value;
  }
  return values;
}
