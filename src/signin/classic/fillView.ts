/** Fills a form, whenever it is shown, with what was typed or found out before. Secrets are typed anew. */
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import type { Verification } from "../../core/api/api";
import { PrefixedStorage } from "../../core/storage/PrefixedStorage";
import type { LoginView } from "./LoginView";

const stored = (key: string) => PrefixedStorage.getItem<string>(key) ?? undefined;

/** `previous`: the form that was shown until now. The name typed there is wanted here, too. */
export function fillView(name: string, view: LoginView, previous?: LoginView): void {
  const typed = previous?.value("identifier") ?? previous?.value("email");
  const fillEmpty = (field: string, value?: string) => view.value(field) ?? view.setValue(field, value);
  // Whoever completes a profile may sign in under another name afterwards.
  const forgetsNames = FlagMgr.has(FeatureFlag.PREVIEW_SIGNIN_REWORK_COMPLETE_PROFILE);
  switch (name) {
    case "login":
      fillEmpty("email", typed ?? stored("login_email"));
      break;
    case "signup_email_verify":
      // The address that the last code went to.
      if (view.field("email")?.readOnly) view.setValue("email", stored("login_email"));
      break;
    case "login_reset":
      if (!forgetsNames) fillEmpty("email", typed ?? stored("login_email"));
      break;
    case "signin":
      view.setValue("secret");
      if (!forgetsNames) fillEmpty("identifier", typed ?? stored("signin_identifier"));
      break;
    case "recover":
      view.setValue("recoveryCode");
      fillEmpty("identifier", typed ?? stored("signin_identifier"));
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
