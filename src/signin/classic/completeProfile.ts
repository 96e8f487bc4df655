/** The form for what the server still wants to know of a user. Its fields are the parameters of the server's link. */
import type { HypermediaLink } from "../../core/api/HypermediaLinkStore";
import { i18n } from "../../core/i18n/i18n";
import type { LoginField, ViewDescription } from "./LoginView";

const email: LoginField = {
  type: "email",
  title: "signin.identifier.email.title",
  placeholder: "login.email.placeholder",
  autoComplete: "email",
};

/** In the order in which they are asked. */
const fields: Record<string, LoginField> = {
  firstName: {
    type: "person",
    placeholder: "signin.profile.field.firstName.placeholder",
    autoComplete: "given-name",
  },
  lastName: {
    type: "text",
    placeholder: "signin.profile.field.lastName.placeholder",
    autoComplete: "family-name",
  },
  userName: {
    type: "person",
    placeholder: "signin.profile.field.userName.placeholder",
    autoComplete: "username",
  },
  "emails.primary": email,
  "emails/primary": email,
  secret: {
    type: "password",
    placeholder: "signin.profile.field.secret.placeholder",
    emptyNotice: "error.complete.password-input",
    autoComplete: "new-password",
  },
};

type Parameter = { value?: unknown; required?: boolean };

/** `isForced`: the user did not come here by choice, and is told why. */
export function describeProfile(link: HypermediaLink, isForced: boolean): ViewDescription {
  const parameters = (link.data.parameters ?? {}) as Record<string, Parameter>;
  const asked = Object.entries(fields).flatMap(([name, field]) => {
    const parameter = parameters[name];
    const isSecondAddress = name === "emails/primary" && "emails.primary" in parameters;
    return parameter && !isSecondAddress ? [[name, askFor(field, parameter)] as const] : [];
  });
  return {
    headline: i18n.get("signin.profile.title"),
    description: isForced ? i18n.get("signin.profile.hint") : undefined,
    fields: Object.fromEntries(asked),
    buttons: [{ text: "signin.profile.submit" }],
  };
}

/** What the server knows already can be read, but not changed. */
function askFor(field: LoginField, { value, required }: Parameter): LoginField {
  const isKnown = typeof value === "string" && value !== "";
  return {
    emptyNotice: "error.MissingParameterException",
    ...field,
    isRequired: required === true,
    ...(isKnown && { value, disabled: true }),
  };
}
