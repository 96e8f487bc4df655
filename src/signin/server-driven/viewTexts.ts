/** The texts of the server's views: those that come with a view win, then those of the app, by the view's id. */
import type { OnboardingField, OnboardingLink } from "../../core/api/records";
import { i18n } from "../../core/i18n/i18n";
import { isEmailField } from "../fields/checkField";
import type { SignInView } from "./signInViews";

/** Empty when there is no such text. */
export const signInText = (key: string, values?: unknown, fallback = ""): string =>
  i18n.get(`new-signin.${key}`, values, fallback);

const localized = ({ localization }: SignInView) => i18n.getContent(localization);

/**
 * The chain needs || rather than ??, because signInText reports a missing text as an empty string,
 * which must fall through as well.
 */
export const viewTitle = (view: SignInView): string =>
  localized(view)?.title || (view.type === "sso" ? ssoText(view, "title") : signInText(`${view.id}.title`));

export const viewDescription = (view: SignInView): string =>
  localized(view)?.description || signInText(`${view.id}.description`);

export const viewLabel = (view: SignInView): string =>
  localized(view)?.label || (view.type === "sso" ? ssoText(view, "label") : signInText(`${view.id}.label`));

export const buttonText = (viewID: string, name: string, link: OnboardingLink): string =>
  i18n.getContent(link.localization)?.label || signInText(`${viewID}.button.${name}`);

/** What the provider's button calls it. */
export const providerName = ({ configKey = "", displayName }: SignInView, link: OnboardingLink): string =>
  i18n.getContent(link.localization)?.title ||
  signInText(`sso.name.${configKey}`, null, displayName) ||
  signInText("sso.name.default");

/**
 * The most specific text wins: one for the configKey, then the general one with the provider's
 * name, then the general one without. With the displayName "Acme" and no texts for its configKey,
 * the title is "sso.title.using-name" filled with "Acme".
 */
function ssoText({ configKey = "", displayName }: SignInView, kind: "label" | "title"): string {
  const name = signInText(`sso.name.${configKey}`, null, displayName);
  const general = name ? signInText(`sso.${kind}.using-name`, name) : signInText(`sso.${kind}`);
  return signInText(`sso.${kind}.${configKey}`, name || signInText("sso.name.default"), general);
}

export interface FieldTexts {
  label: string;
  placeholder: string;
  description: string;
  icon?: string;
}

/**
 * Email fields share the key "email" whatever their id, and an identifier has texts for each
 * format: "signin.field.identifier.email.label" for one of format email in the view "signin". The
 * label ends at the bare id if no text is found, and the placeholder falls back to the label.
 */
export function fieldTexts(viewID: string, field: OnboardingField): FieldTexts {
  const { id, format, required, localization } = field;
  const name = isEmailField(id) ? "email" : id === "identifier" ? `identifier.${format}` : id;
  const text = (kind: string) => signInText(`${viewID}.field.${name}.${kind}`);
  const own = i18n.getContent(localization) ?? {};
  // The server may ask for any field of the profile.
  const label = own.title || text("label") || i18n.get(`profile.systemField.${id}.title`, null, id);
  const placeholder = own.placeholder || text("placeholder") || label;
  // The view's own wording for "optional" comes before the general one. It is appended to email
  // placeholders only, and a field whose required is undefined counts as optional.
  const optional = signInText(`${viewID}.field.email.optional`, null, signInText("optional"));
  return {
    label,
    placeholder: name === "email" && !required ? `${placeholder} (${optional})` : placeholder,
    description: own.description || text("description"),
    icon: own.icon,
  };
}
