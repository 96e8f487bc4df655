/** Tells whether what stands in a field of a sign-in form can be sent. */
import { emailValidation } from "../../ui-kit/links/UrlPatterns";

/** Servers write the parameter in two ways. */
export const isEmailField = (id: string): boolean => id === "emails/primary" || id === "emails.primary";

export interface FieldToCheck {
  /** "email", "password", "text", ... A password stays one while its characters are shown. */
  type: string;
  value: string;
  /** Default: true. An optional field may be empty, but what it holds must be right. */
  isRequired?: boolean;
  /** Key of the text that an empty field gets; without one there is none. */
  emptyNotice?: string;
  /** Key of the text that anything but an e-mail address gets. */
  emailNotice?: string;
}

export interface CheckedField {
  /** Null when nothing can be sent for the field. */
  value: string | null;
  /** The value is missing or wrong. */
  isWrong: boolean;
  notice?: string;
}

export function checkField({
  type,
  value,
  isRequired = true,
  emptyNotice,
  emailNotice = "error.login.email-input",
}: FieldToCheck): CheckedField {
  const isEmail = type === "email";
  if (!value) {
    return {
      value: null,
      isWrong: isRequired,
      notice: isRequired ? (isEmail ? emailNotice : emptyNotice) : undefined,
    };
  }
  if (isEmail && !emailValidation.test(value)) return { value: null, isWrong: true, notice: emailNotice };
  return { value, isWrong: false };
}
