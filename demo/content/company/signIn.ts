/** The sign-in page as the server describes it: by password, company account, access code or work email. */
import type { OnboardingConfig, OnboardingField } from "../../../src/core/api/records";

/**
 * Builds the sign-in page as data: a list of views, each with the links it may follow and the
 * fields those links submit. This helper makes the link for a form and `text` makes its fields, so
 * both carry English and German labels in the same shape. The company account's view is different,
 * as it has a `start` link to open instead of a form to post.
 */
const post = (href: string, form: OnboardingField[], en: string, de: string) => ({
  href,
  method: "POST",
  contentType: "application/json",
  form,
  localization: { en_US: { label: en }, de_DE: { label: de } },
});

/**
 * Fields are required unless the last argument says otherwise. The format decides the kind of
 * input, so a secret is "password" in the first view but plain "text" where people type a code
 * from a letter or an email.
 */
const text = (id: string, format: OnboardingField["format"], en: string, de: string, required = true) => ({
  id,
  format,
  required,
  localization: { en_US: { title: en }, de_DE: { title: de } },
});

/**
 * Serves as the `configKey` of the sso view and as the last part of its start address, so one
 * change here keeps both in step.
 */
export const companyAccount = "zavik-account";

/**
 * The email recovery and the work email view each have one form for two steps: the code is
 * optional, so the form can be sent with the address alone and again with the code. The access
 * code view needs both of its fields, but the company comes filled in with "zavik". Recovery is
 * nested in the first view instead of standing beside the others. The last two views carry their
 * own title, description and label, because they have no `display` or `displayName`.
 */
export const serverDrivenSignIn: OnboardingConfig = {
  views: [
    {
      id: "signin",
      type: "form",
      display: "embedded",
      links: {
        submit: post(
          "/api/sessions",
          [
            text("identifier", "email", "Email address", "E-Mail-Adresse"),
            text("secret", "password", "Password", "Passwort"),
          ],
          "Sign in",
          "Anmelden",
        ),
      },
      recovery: {
        id: "email",
        type: "form",
        links: {
          submit: post(
            "/api/recoveries",
            [
              text("identifier", "email", "Email address", "E-Mail-Adresse"),
              text("recoveryCode", "text", "Code from the email", "Code aus der E-Mail", false),
            ],
            "Continue",
            "Weiter",
          ),
        },
      },
    },
    {
      id: "sso",
      type: "sso",
      display: "button",
      configKey: companyAccount,
      displayName: "Zavik",
      links: {
        start: {
          href: `/auth/openid/${companyAccount}`,
          localization: { en_US: { title: "Zavik" }, de_DE: { title: "Zavik" } },
        },
      },
    },
    {
      id: "accesscode",
      type: "form",
      localization: {
        en_US: {
          title: "Start with an access code",
          description: "Your code is on the letter that came with your contract.",
          label: "I have an access code",
        },
        de_DE: {
          title: "Mit Zugangscode starten",
          description: "Der Code steht im Brief, der mit Ihrem Vertrag gekommen ist.",
          label: "Ich habe einen Zugangscode",
        },
      },
      links: {
        submit: post(
          "/api/sessions/accesscode",
          [
            { ...text("slug", "text", "Company", "Unternehmen"), value: "zavik" },
            text("secret", "text", "Access code", "Zugangscode"),
          ],
          "Continue",
          "Weiter",
        ),
      },
    },
    {
      id: "bonding",
      type: "form",
      localization: {
        en_US: {
          title: "Join with your work email",
          description: "We send you a code. It is valid for ten minutes.",
          label: "I have a Zavik email address",
        },
        de_DE: {
          title: "Mit der Dienst-E-Mail beitreten",
          description: "Wir senden Ihnen einen Code. Er gilt zehn Minuten.",
          label: "Ich habe eine Zavik-E-Mail-Adresse",
        },
      },
      links: {
        submit: post(
          "/api/sessions/bonding",
          [
            text("emails/primary", "email", "Work email", "Dienst-E-Mail"),
            text("secret", "text", "Code", "Code", false),
          ],
          "Continue",
          "Weiter",
        ),
      },
    },
  ],
};
