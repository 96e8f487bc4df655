/** Makes an account. People with an access code get one that is built from the code. */
import { api } from "../../core/api/api";
import type { SessionInfo } from "../../core/api/records";
import type { ServerException } from "../../core/api/ServerException";
import { App } from "../../core/config/App";
import { i18n } from "../../core/i18n/i18n";
import { authMgr } from "../../core/session/authMgr";
import { settings } from "../../ui-kit/links/settings";
import { inTime } from "../../core/api/inTime";

export interface NewAccount {
  email: string;
  firstName: string;
  lastName: string;
  password: string;
}

export async function signUp(account: NewAccount): Promise<SessionInfo> {
  try {
    return await inTime(api.signup({ ...account, locale: i18n.getClientLanguage().locale }));
  } catch (error) {
    const { type, extended } = error as ServerException;
    // Nobody can enter a company here, so nobody is asked for one.
    const isOurFault = type === "MissingParameterException" && extended?.parameterName === "companyName";
    throw isOurFault ? { type: "unknown-error" } : error;
  }
}

/** An access code is an account of its own, once the tenant has said how the two belong together. */
export function simpleCodeAccount(code: string): { email: string; password: string } | undefined {
  const { simpleCode } = settings();
  if (!simpleCode) return undefined;
  const { identifierPrefix, secretPrefix, mailDomain } = simpleCode;
  return {
    email: `${identifierPrefix}${App.branchSlug ?? ""}+${code}@${mailDomain}`,
    password: secretPrefix + code,
  };
}

/** The address of such an account takes no mails. */
export async function switchOffMails(session: SessionInfo): Promise<void> {
  if (!session.sessionID) return;
  if (session.csrfToken) authMgr.setCsrfToken(session.csrfToken);
  try {
    await inTime(
      api.updateUserConfig({
        notifications: { email: false },
        notificationSettings: { posts: { email: false } },
        sessionID: session.sessionID,
        skipToken: true,
      }),
    );
    if (session.user?.config) session.user.config.notifications = { email: false };
  } catch {
    // The account is there; the setting can be changed in the app.
  }
}
