/** Fills a form, whenever it is shown, with what was typed or found out before. Secrets are typed anew. */
import type { Verification } from "../../core/api/api";
import { authMgr } from "../../core/session/authMgr";
import { PrefixedStorage } from "../../core/storage/PrefixedStorage";
import type { LoginView } from "./LoginView";

const stored = (key: string) => PrefixedStorage.getItem<string>(key) ?? undefined;

const typedAddress = (views: Record<string, LoginView>) =>
  views.login?.value("email") ?? views.signin?.value("identifier");

export function fillView(
  name: string,
  view: LoginView,
  views: Record<string, LoginView>,
  previous?: LoginView,
): void {
  const fillEmpty = (field: string, value?: string) => view.value(field) ?? view.setValue(field, value);
  // Whoever completes a profile may sign in under another name afterwards.
  const forgetsNames = authMgr.hasFlag("preview_signin_rework_complete_profile");
  switch (name) {
    case "login":
      fillEmpty("email", stored("login_email"));
      break;
    case "signup_email_verify":
      // The address that the last code went to.
      if (view.field("email")?.readOnly) view.setValue("email", stored("login_email"));
      break;
    case "login_reset":
      if (forgetsNames) view.setValue("email");
      else fillEmpty("email", typedAddress(views) ?? stored("login_email"));
      break;
    case "signin":
      view.setValue("secret");
      if (forgetsNames) view.setValue("identifier");
      else fillEmpty("identifier", stored("signin_identifier"));
      break;
    case "recover":
      view.setValue("recoveryCode");
      fillEmpty("identifier", previous?.value("identifier") ?? stored("signin_identifier"));
      break;
    case "change_password":
      view.setValue("password");
      break;
    case "signup_profile":
      fillPendingUser(view);
  }
}

/** What the company knows of a newcomer can be read, but not changed. The one before may have been somebody else. */
function fillPendingUser(view: LoginView): void {
  const user = PrefixedStorage.getItem<NonNullable<Verification["pendingUser"]>>("login_user");
  const known = { firstname: user?.firstName, lastname: user?.lastName, email: user?.credentials?.email };
  for (const [field, value] of Object.entries(known)) {
    if (value || view.field(field)?.readOnly) view.setValue(field, value);
    view.setReadonly(field, Boolean(value));
  }
}
