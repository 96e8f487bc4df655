/** What each form of the classic sign-in page asks and offers. What it sends is in the submissions. */
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import { App } from "../../core/config/App";
import { i18n } from "../../core/i18n/i18n";
import { authMgr } from "../../core/session/authMgr";
import type { ViewName } from "./allowedViews";
import type { LoginButton, LoginField, ViewDescription } from "./LoginView";

type Offers = (view: ViewName) => boolean;

const link = (text: string, opens: ViewName, cssClass?: string): LoginButton => ({
  text,
  opens,
  cssClass,
  asLink: true,
});

const email = (autoComplete = "email"): LoginField => ({
  type: "email",
  title: "signin.identifier.email.title",
  placeholder: "login.email.placeholder",
  autoComplete,
});

const accessCode = (placeholder: string): LoginField => ({ type: "text", placeholder, autoComplete: "off" });

/** Single sign-on and the profile are described by what the server knows, not here. */
type DescribedView = Exclude<ViewName, "sso" | "complete_profile">;

/** `offers` tells which other views there are to lead to. */
export const viewDescriptions: Record<DescribedView, (offers: Offers) => ViewDescription> = {
  signin: () => ({
    headline: i18n.get("signin.hint"),
    fields: {
      identifier: FlagMgr.has(FeatureFlag.PREVIEW_SIGNIN_REWORK_EMAIL)
        ? { ...email("username"), placeholder: "signin.identifier.email.placeholder" }
        : {
            type: "text",
            title: "signin.identifier.title",
            placeholder: "signin.identifier.placeholder",
            emptyNotice: "error.signin.identifier-input",
            autoComplete: "off",
          },
      secret: {
        type: "password",
        title: "signin.secret.title",
        placeholder: "signin.secret.placeholder",
        emptyNotice: "error.signin.secret-input",
        autoComplete: "current-password",
      },
    },
    buttons: [
      link("signin.reset", mailsNewPasswords() ? "login_reset" : "recover", "reset-link"),
      { text: "signin.submit" },
    ],
  }),

  recover: () => ({
    headline: i18n.get("recover.hint"),
    fields: {
      identifier: {
        type: "text",
        title: "recover.identifier.title",
        placeholder: "recover.identifier.placeholder",
        emptyNotice: "error.recover.identifier-input",
        autoComplete: "off",
      },
      recoveryCode: {
        type: "password",
        title: "recover.recovery-code.title",
        placeholder: "recover.recovery-code.placeholder",
        emptyNotice: "error.recover.recovery-code-input",
        autoComplete: "off",
      },
    },
    buttons: [{ text: "recover.submit" }, link("recover.back", "signin", "signin-link")],
  }),

  change_password: () => ({
    headline: i18n.get(
      authMgr.hasUser() && !authMgr.hasCredentials()
        ? "recover.password.hint.forced"
        : "recover.password.hint",
    ),
    fields: {
      password: {
        type: "password",
        title: "recover.password.title",
        placeholder: "recover.password.placeholder",
        emptyNotice: "error.recover.password.password-input",
        autoComplete: "new-password",
      },
    },
    buttons: [{ text: "recover.password.submit" }],
  }),

  simple_code: () => ({
    headline: i18n.get("signup.simplecode.hint"),
    fields: {
      code: { ...accessCode("signup.simplecode.placeholder"), emptyNotice: "login.simplecode.empty" },
    },
    buttons: [{ text: "signup.simplecode.submit" }, link("login.simplecode.alternate", "login")],
  }),

  signup: () => ({
    headline: i18n.get("signup.choose"),
    buttons: [
      { text: "signup.email", opens: "signup_email", separator: "signup.choose.separator" },
      { text: "signup.code", opens: "signup_code" },
    ],
  }),

  signup_email: (offers) => ({
    fields: { email: email() },
    buttons: [
      { text: "signup.email.email.submit" },
      ...(offers("signup_code") ? [link("signup.email.switch", "signup_code")] : []),
    ],
  }),

  signup_email_verify: () => ({
    fields: {
      email: { ...email(), readonly: true },
      code: accessCode("signup.email.code.placeholder"),
    },
    buttons: [{ text: "signup.email.code.submit" }],
  }),

  signup_code: (offers) => ({
    fields: {
      handle: { ...accessCode("signup.code.handle.placeholder"), value: App.branchSlug },
      code: accessCode("signup.code.code.placeholder"),
    },
    buttons: [
      { text: "signup.code.submit" },
      ...(offers("signup_email") ? [link("signup.code.switch", "signup_email")] : []),
    ],
  }),

  signup_profile: () => ({
    fields: {
      firstname: {
        type: "person",
        placeholder: "signup.profile.firstname.placeholder",
        emptyNotice: "error.signup.firstname-input",
        autoComplete: "given-name",
      },
      lastname: {
        type: "text",
        placeholder: "signup.profile.lastname.placeholder",
        emptyNotice: "error.signup.lastname-input",
        autoComplete: "family-name",
      },
      email: { ...email(), tooltip: "signup.profile.email.tooltip" },
      password: {
        type: "password",
        placeholder: "signup.profile.pw.placeholder",
        tooltip: "signup.profile.password.tooltip",
        emptyNotice: "error.signup.password-input",
        autoComplete: "new-password",
      },
    },
    buttons: [{ text: "signup.profile.submit" }],
  }),

  login_reset: (offers) =>
    FlagMgr.has(FeatureFlag.PREVIEW_SIGNIN_REWORK)
      ? {
          headline: i18n.get("signin.reset.hint"),
          fields: {
            email: {
              ...email(),
              title: "signin.reset.identifier.email.title",
              placeholder: "signin.reset.identifier.email.placeholder",
            },
          },
          buttons: [{ text: "login.reset.submit" }, link("signin.reset.back", "signin", "signin-link")],
        }
      : {
          fields: { email: email() },
          buttons: [
            { text: "login.reset.submit" },
            // Where nobody can sign up there is no other way back.
            ...(offers("signup_profile") ? [] : [link("login.reset.done.back", "login")]),
          ],
        },

  login: (offers) => ({
    fields: {
      email: email("username"),
      password: {
        type: "password",
        title: "signin.secret.title",
        placeholder: "login.pw.placeholder",
        emptyNotice: "error.login.password-input",
        autoComplete: "current-password",
      },
    },
    buttons: [
      ...(offers("sso") || offers("simple_code") ? [] : [link("login.reset", "login_reset", "reset-link")]),
      { text: "login.submit" },
      ...(offers("sso") ? [link("login.sso.back", "sso")] : []),
      ...(!offers("sso") && offers("simple_code") ? [link("login.simplecode.back", "simple_code")] : []),
    ],
  }),
};

/** New passwords come by e-mail instead of being set with a recovery code. */
function mailsNewPasswords(): boolean {
  const { PREVIEW_SIGNIN_REWORK_EMAIL, PREVIEW_SIGNIN_REWORK_COMPLETE_PROFILE } = FeatureFlag;
  return FlagMgr.has(PREVIEW_SIGNIN_REWORK_EMAIL) || FlagMgr.has(PREVIEW_SIGNIN_REWORK_COMPLETE_PROFILE);
}
