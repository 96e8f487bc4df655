/** What the forms of the classic sign-in page send, and how it goes on from there. */
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import { api } from "../../core/api/api";
import type { SessionInfo, UserRecord } from "../../core/api/records";
import type { ServerException } from "../../core/api/ServerException";
import { App } from "../../core/config/App";
import { i18n } from "../../core/i18n/i18n";
import { authMgr } from "../../core/session/authMgr";
import { PrefixedStorage } from "../../core/storage/PrefixedStorage";
import { yq } from "../../core/yq";
import { Growl } from "../../ui-kit/growl/Growl";
import { encodeHTML } from "../../ui-kit/html/sanitize";
import { inTime } from "../../core/api/inTime";
import { forgetForcedSteps } from "../frame/forcedSteps";
import { startAnew } from "../frame/startAnew";
import type { ViewName } from "./allowedViews";
import { enterApp } from "./enterApp";
import type { LoginView, Submission, ViewDescription } from "./LoginView";
import { signUp, simpleCodeAccount, switchOffMails } from "./signUp";

/** What the submissions need of the page. */
export interface SignInSteps {
  readonly views: Record<string, LoginView>;
  showView(name: string): void;
  /** Adds a view that exists only from now on, and shows it. */
  addView(name: string, description: ViewDescription): void;
  /** True when the user accepts the terms, or there are none to accept. */
  acceptTerms(): Promise<boolean>;
  /** Closes the page over an app that runs for this user already. False when there is none. */
  returnToApp(user: UserRecord | null): boolean;
  readonly isChoosingGroups: boolean;
}

const clientLocale = () => i18n.getClientLanguage().locale;

export function createSubmissions(page: SignInSteps): Partial<Record<ViewName, Submission>> {
  const goOn = (session: SessionInfo) => enterApp(session, () => page.isChoosingGroups);

  const remember = (entries: Record<string, unknown>) => {
    for (const [key, value] of Object.entries(entries)) PrefixedStorage.setItem(key, value);
  };

  const askForProfile = async (values: Parameters<typeof api.verify>[0]) => {
    const { pendingUser } = await inTime(api.verify(values));
    remember({ login_view: "signup_profile", login_user: pendingUser });
    page.showView("signup_profile");
  };

  return {
    signin: {
      loading: "signin.loading",
      asksForTerms: true,
      send: async ({ identifier = "", secret = "" }) =>
        goOn(await inTime(api.signin(identifier, secret, clientLocale()))),
      blame: () => ({ LoginFailedException: { fields: ["identifier", "secret"] } }),
    },

    recover: {
      loading: "recover.loading",
      // The right code, too, fails: with the demand for a new password.
      send: ({ identifier = "", recoveryCode }) => inTime(api.recover(identifier, recoveryCode)),
    },

    change_password: {
      loading: "recover.password.loading",
      send: async ({ password = "" }) => {
        await inTime(api.updatePassword(password));
        forgetForcedSteps();
        await goOn(await inTime(api.discover({ skipToken: true }, { sessionProcessing: false })));
      },
    },

    complete_profile: {
      loading: "login.loading",
      send: async (values) => {
        const link = yq._completeProfileLink;
        if (!link) throw { type: "unknown-error" };
        const user = await inTime(link.perform<UserRecord>({ ...values })).then(
          null,
          (error: ServerException) => {
            // The server still misses something.
            throw api.isInputRequiredException(error) ? { type: "MissingParameterException" } : error;
          },
        );
        forgetForcedSteps();
        if (page.returnToApp(user)) return;
        await goOn({ sessionID: link.sessionID ?? authMgr.getSessionID() });
      },
    },

    login_reset: {
      loading: "login.reset.loading",
      send: async ({ email = "" }) => {
        await inTime(api.resetPassword(email));
        const isRework = FlagMgr.has(FeatureFlag.PREVIEW_SIGNIN_REWORK);
        const target = isRework ? "signin" : "login";
        remember({ login_view: target, [isRework ? "signin_identifier" : "login_email"]: email });
        page.views[target]?.setValue(isRework ? "identifier" : "email", email);
        page.addView("login_reset_done", {
          headline: isRework ? i18n.get("signin.reset.done.header") : undefined,
          description: i18n.get(`${target}.reset.done.title`, [encodeHTML(email)]),
          buttons: [
            {
              text: isRework ? "signin.reset.back" : "login.reset.done.back",
              opens: target,
              cssClass: "positive",
            },
          ],
        });
      },
    },

    login: {
      loading: "login.loading",
      send: async ({ email = "", password = "" }) => {
        await inTime(api.login(email, password));
        // Whoever began to sign up, but has an account, is not asked to go on with it next time.
        remember({ login_view: "login" });
        return startAnew();
      },
      blame: () => ({ LoginFailedException: { fields: ["email", "password"] } }),
    },

    signup_email: {
      loading: "signup.email.email.loading",
      send: async ({ email }) => {
        await inTime(api.verify({ email }));
        new Growl(i18n.get("signup.email.code.message"), { type: "success", duration: 10_000 });
        remember({ login_view: "signup_email_verify", login_email: email });
        page.showView("signup_email_verify");
      },
      blame: ({ email }) => ({
        UnknownDomainException: { fields: ["email"], input: email?.split("@").at(-1) },
        UserAlreadyExistsException: { fields: ["email"], input: email },
      }),
    },

    signup_email_verify: {
      loading: "signup.email.code.loading",
      send: ({ email, code }) => askForProfile({ email, code }),
      blame: () => ({ InvalidVerificationCodeException: { fields: ["code"] } }),
    },

    signup_code: {
      loading: "signup.code.loading",
      send: ({ handle, code }) => askForProfile({ handle: handle?.toLowerCase(), code }),
      blame: ({ handle }) => ({
        BranchDoesNotExistException: { fields: ["handle"], input: handle },
        InvalidVerificationCodeException: {
          fields: ["code"],
          type: "InvalidVerificationCodeException.accesscode",
        },
      }),
    },

    signup_profile: {
      loading: "login.loading",
      asksForTerms: true,
      send: async ({ email = "", firstname = "", lastname = "", password = "" }) => {
        const session = await signUp({ email, firstName: firstname, lastName: lastname, password });
        remember({ login_view: "login", login_email: email });
        await goOn(session);
      },
      blame: ({ email }) => ({
        MailAddressAlreadyKnownException: {
          fields: ["email"],
          input: email,
          type: "UserAlreadyExistsException",
        },
      }),
    },

    simple_code: {
      loading: "signup.simplecode.submit.loading",
      send: async ({ code = "" }) => {
        const account = simpleCodeAccount(code);
        if (!account) throw { type: "unknown-error" };
        try {
          await inTime(api.login(account.email, account.password));
          return startAnew();
        } catch (error) {
          if ((error as ServerException).type !== "LoginFailedException") throw error;
        }
        // A code that nobody has used yet.
        const { pendingUser } = await inTime(api.verify({ handle: App.branchSlug, code }));
        if (!(await page.acceptTerms())) return undefined;
        const { firstName = "", lastName = "" } = pendingUser ?? {};
        const session = await signUp({ ...account, firstName, lastName });
        await switchOffMails(session);
        return goOn(session);
      },
      blame: () => ({
        BranchDoesNotExistException: { input: App.branchSlug },
        InvalidVerificationCodeException: { fields: ["code"] },
      }),
    },
  };
}
