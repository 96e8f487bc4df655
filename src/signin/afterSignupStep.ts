import { api } from "../core/api/api";
import type { SessionInfo } from "../core/api/records";
import type { ServerException } from "../core/api/ServerException";
import { FeatureFlag, FlagMgr } from "../core/config/FlagMgr";
import { signInPage } from "../core/page/pages";
import { authMgr } from "../core/session/authMgr";
import { reload } from "../core/session/reload";

/**
 * Goes on after a sign-in, sign-up or single sign-on until the session is the app's own. Without `done` or
 * `failed` the app starts afresh in their place.
 */
export function afterSignupStep(
  session: SessionInfo | null | undefined,
  sessionID?: string | null,
  done?: (session: SessionInfo) => unknown,
  failed?: (error?: ServerException) => unknown,
): void {
  const fail = (error?: ServerException) => {
    // The profile is asked for elsewhere, and the sign-in goes on from there.
    if (api.isInputRequiredException(error)) return;
    if (failed) failed(error);
    else reload();
  };
  const id = session?.sessionID ?? sessionID ?? undefined;
  if (!id && !FlagMgr.has(FeatureFlag.USE_SESSION_COOKIE)) fail();
  else if (session?.user) void enterWith(session).then(() => done?.(session), fail);
  else {
    api.discover({ sessionID: id, skipToken: true }, { sessionProcessing: false }).then((discovered) => {
      if (discovered?.user) {
        if (discovered.csrfToken) authMgr.setCsrfToken(discovered.csrfToken);
        if (discovered.app?.onboarding) authMgr.setHasOnboardingConfig();
        afterSignupStep({ sessionID: id, ...discovered }, null, done, failed);
      } else if (done) done(discovered);
      else reload();
    }, fail);
  }
}

async function enterWith(session: SessionInfo): Promise<void> {
  if (isGroupChoiceDue(session)) (await signInPage()).showGroupChooser(session);
  else api.obtainSessionInfo(session);
}

export function isGroupChoiceDue({ user, groups }: SessionInfo): boolean {
  return Boolean(user?.branch?.config.signupGroupsActive && user.config?.signupGroupsActive && groups?.total);
}
