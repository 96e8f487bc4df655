/** The server lets a user go on only with more data: its answer becomes a form that asks for them. */
import type { Link, OnboardingField, OnboardingLink } from "../../core/api/records";
import { isPasswordRequiredException, type ServerException } from "../../core/api/ServerException";
import { App } from "../../core/config/App";
import type { SignInView } from "./signInViews";
import { signInText } from "./viewTexts";

/** In the order in which people are asked. */
const knownFields = ["firstName", "lastName", "userName", "emails/primary", "emails.primary", "secret"];

export type InterruptingAnswer = Partial<ServerException> & Pick<SignInView, "localization">;

/**
 * The view's id is the name of the exception, and other code depends on it: texts are looked up
 * under it, and storeIdentifiers keeps names only for "signin" and "InputRequiredException".
 */
export function exceptionView(exception: InterruptingAnswer): SignInView {
  const asksForPassword = isPasswordRequiredException(exception);
  const type = asksForPassword ? "PasswordRequiredException" : "InputRequiredException";
  // A demanded password ignores the links of the answer and gets one built here. An answer without
  // links gives a view without links.
  const demanded = asksForPassword ? { change_password: passwordLink() } : (exception.links ?? {});
  const links = Object.fromEntries(Object.entries(demanded).map(([name, link]) => [name, withForm(link)]));
  const view: SignInView = { id: type, type: "form", display: "embedded", links };
  view.sessionID = exception.sessionID;
  view.localization = exception.localization;
  // Comes after the localization is set, because it lays its own texts beneath it.
  nameSingleField(view);
  return view;
}

function passwordLink(): Link {
  const parameters = { secret: { required: true } };
  return { href: `${App.system.baseURL}/api/users/me`, method: "PUT", parameters };
}

function withForm(link: OnboardingLink): OnboardingLink {
  const { parameters, form } = link;
  // Without named parameters there is nothing to derive a form from. The copy matters:
  // nameSingleField writes to the link, and the server's answer stays as it was.
  if (form || !parameters || Array.isArray(parameters)) return { ...link };
  const names = knownFields.filter((name) => name in parameters);
  const others = Object.keys(parameters).filter((name) => !names.includes(name));
  const place = names.indexOf("secret");
  // Unknown fields go before the password, so that it stays last. Each is inserted at the same
  // place, which reverses them: firstName and secret with the others a, b become firstName, b, a,
  // secret.
  if (place < 0) names.push(...others);
  else for (const name of others) names.splice(place, 0, name);
  return { ...link, form: names.map((name) => toField(name, parameters[name] ?? {})) };
}

function toField(id: string, { value, required }: { value?: unknown; required?: boolean }): OnboardingField {
  const isSecret = id === "secret" || id === "password";
  const format = id.includes("email") ? "email" : isSecret ? "password" : "text";
  // A value kept here locks the field, since describeField disables what the server has filled in.
  // Anything but a string is dropped, and the field stays open.
  return { id, format, required, value: typeof value === "string" ? value : undefined };
}

/** Somebody who is asked for one thing only is told which. */
function nameSingleField(view: SignInView): void {
  // The empty default keeps the destructuring from throwing when there are no links.
  const [[name, link] = [], ...others] = Object.entries(view.links);
  const [field, ...otherFields] = link?.form ?? [];
  if (!name || !link || !field || others.length > 0 || otherFields.length > 0) return;
  // For "emails.primary" in an InputRequiredException the key is
  // "InputRequiredException_emails/primary_only.title": both spellings of the field share one
  // text.
  const text = (kind: string) =>
    signInText(`${view.id}_${field.id.replace("emails.", "emails/")}_only.${kind}`);
  // Texts of the server win by whole language: its own en_US entry replaces this one and is not
  // merged with it.
  view.localization = {
    en_US: { title: text("title"), description: text("description") },
    ...view.localization,
  };
  link.localization = { en_US: { label: text(`button.${name}`) }, ...link.localization };
}
