/*
 * Checks which views allowedViews offers, and in which order, for one set of circumstances per
 * row. Each row names only what differs from a page without flags, provider or options, and its
 * expected views double as the test's title. Rows that meet several conditions at once pin down
 * which rule wins, such as a forced provider over the rework flag.
 */
import { expect, test } from "vitest";
import { allowedViews, type SignInCircumstances } from "./allowedViews";

const rework = "preview_signin_rework";
/**
 * Forced and of type OpenID, which is enough for the "sso" rule; the row with type "other" falls
 * through to the later rules.
 */
const provider = { id: "p1", type: "OpenID", forced: true };

interface Case extends Partial<Omit<SignInCircumstances, "hasFlag">> {
  flags?: string[];
  views: string;
}

test.each<Case>([
  { views: "signup signup_email signup_email_verify signup_code signup_profile login login_reset" },
  { disableSignupView: true, views: "login login_reset" },
  { disableSignupView: ["email", "code"], views: "login login_reset" },
  {
    disableSignupView: ["code"],
    views: "signup_email signup_email_verify signup_profile login login_reset",
  },
  { disableSignupView: ["email"], views: "signup_code signup_profile login login_reset" },

  { flags: [rework], views: "signin change_password recover" },
  { flags: [rework, `${rework}_email`], views: "signin change_password login_reset" },
  {
    flags: [rework, `${rework}_complete_profile`],
    views: "signin change_password login_reset complete_profile",
  },

  { flags: ["preview_simple_code_login"], hasSimpleCodes: true, views: "simple_code login" },
  { flags: ["preview_simple_code_login"], views: "login login_reset" },

  { forcedSSO: provider, flags: [rework], views: "sso" },
  { forcedSSO: provider, flags: [`${rework}_complete_profile`], views: "sso complete_profile" },
  { forcedSSO: { ...provider, alternativeReviewerLogin: true }, views: "sso" },
  { forcedSSO: { ...provider, alternativeReviewerLogin: true }, isIOSContainer: true, views: "sso login" },
  { forcedSSO: { ...provider, type: "other" }, disableSignupView: true, views: "login login_reset" },

  { forcedView: "complete_profile", forcedSSO: provider, views: "complete_profile" },
])("$views", ({ flags = [], views, ...circumstances }) => {
  // Joining the views compares their order, too.
  expect(allowedViews({ hasFlag: (flag) => flags.includes(flag), ...circumstances }).join(" ")).toBe(views);
});
