/** What a link from a mail or an invitation can ask of the server's views: values to fill in, and a view to send. */
import { decodeURLText } from "../../core/common/decodeURLText";
import { authMgr } from "../../core/session/authMgr";
import { type FieldValues, getRecoveryView, type SignInView } from "./signInViews";

/** As they stand in the address, percent-encoded. */
export type StartParameters = Record<string, string | undefined>;

const views: Record<string, string> = {
  "restart-SSO": "sso",
  "use-invitation": "accesscode",
  signin: "signin",
  recovery: "signin.recovery",
};

/** Undefined for an action that is none of this page, or for which the tenant has no view. */
export function viewForAction(action: string): SignInView | undefined {
  const [id = "", part] = (Object.hasOwn(views, action) ? views[action] : "")?.split(".") ?? [];
  const view: SignInView | undefined = authMgr.getOnboardingView(id);
  return view && part === "recovery" ? getRecoveryView(view) : view;
}

/** The values of the address, by view and field. */
export function valuesForAction(parameters: StartParameters): Record<string, FieldValues> {
  const read = (name: string) => {
    const text = parameters[name];
    // "true" stands for a parameter without a value.
    return text && text !== "true" ? decodeURLText(text) : undefined;
  };
  if (parameters.action === "use-invitation") {
    const [slug, secret] = [read("company"), read("code")];
    return slug && secret ? { accesscode: { slug, secret } } : {};
  }
  const identifier = read("identifier");
  if (parameters.action === "signin") {
    const secret = read("password");
    const names = { username: identifier, userName: identifier, identifier, "emails/primary": identifier };
    return identifier && secret ? { signin: { ...names, secret } } : {};
  }
  if (parameters.action === "recovery") {
    const values = { identifier, recoveryCode: read("recoveryCode") };
    return { recovery_code: values, recovery_email: values, recovery_mixed: values };
  }
  return {};
}
