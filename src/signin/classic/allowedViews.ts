/** Which forms the classic sign-in page offers, and in which order. */
import { FeatureFlag } from "../../core/config/FlagMgr";
import type { SSOConfig } from "../../core/api/records";

/** Also the order in which the views are made. */
export const viewNames = [
  "sso",
  "signin",
  "recover",
  "change_password",
  "complete_profile",
  "simple_code",
  "signup",
  "signup_email",
  "signup_email_verify",
  "signup_code",
  "signup_profile",
  "login_reset",
  "login",
] as const;

export type ViewName = (typeof viewNames)[number];

export interface SignInCircumstances {
  /** Whoever shows the page wants this view and no other. */
  forcedView?: ViewName;
  forcedSSO?: SSOConfig;
  hasFlag: (flag: FeatureFlag) => boolean;
  /** White-label option: a list of "email" and "code"; anything else that is set means both. */
  disableSignupView?: unknown;
  /** What an access code needs to become an account is configured. */
  hasSimpleCodes?: boolean;
  isIOSContainer?: boolean;
}

/** The first rule that applies decides. */
export function allowedViews(circumstances: SignInCircumstances): ViewName[] {
  const { forcedView, forcedSSO, hasFlag, hasSimpleCodes, isIOSContainer } = circumstances;
  const completesProfile = hasFlag(FeatureFlag.PREVIEW_SIGNIN_REWORK_COMPLETE_PROFILE);
  if (forcedView) return [forcedView];
  if (forcedSSO && ["OpenID", "SAML"].includes(forcedSSO.type)) {
    return list(
      "sso",
      isIOSContainer && forcedSSO.alternativeReviewerLogin && "login",
      completesProfile && "complete_profile",
    );
  }
  if (hasFlag(FeatureFlag.PREVIEW_SIGNIN_REWORK)) {
    const mailsPasswords = hasFlag(FeatureFlag.PREVIEW_SIGNIN_REWORK_EMAIL) || completesProfile;
    return list(
      "signin",
      "change_password",
      mailsPasswords ? "login_reset" : "recover",
      completesProfile && "complete_profile",
    );
  }
  if (hasFlag(FeatureFlag.PREVIEW_SIMPLE_CODE_LOGIN)) {
    return hasSimpleCodes ? ["simple_code", "login"] : ["login", "login_reset"];
  }
  return [...signupViews(circumstances), "login", "login_reset"];
}

function signupViews({ disableSignupView: disabled }: SignInCircumstances): ViewName[] {
  const isOffered = (kind: string) => !(Array.isArray(disabled) ? disabled.includes(kind) : disabled);
  const [byEmail, byCode] = [isOffered("email"), isOffered("code")];
  return list(
    byEmail && byCode && "signup",
    byEmail && "signup_email",
    byEmail && "signup_email_verify",
    byCode && "signup_code",
    (byEmail || byCode) && "signup_profile",
  );
}

function list(...views: (ViewName | false | undefined)[]): ViewName[] {
  return views.filter((view) => typeof view === "string");
}
