/** Finds out which session a start runs with. The first case that applies decides. */
import { api } from "../../core/api/api";
import type { SessionInfo } from "../../core/api/records";
import type { ServerException } from "../../core/api/ServerException";
import { decodeURLText } from "../../core/common/decodeURLText";
import { App } from "../../core/config/App";
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import { i18n } from "../../core/i18n/i18n";
import { authMgr } from "../../core/session/authMgr";
import { hasPublicArea } from "../../core/session/publicArea";
import { removeQuery } from "../../core/session/startAddress";
import { PrefixedStorage } from "../../core/storage/PrefixedStorage";
import { afterSignupStep } from "../../signin/afterSignupStep";
import { loadMicrosoftTeams } from "../../signin/single-sign-on/microsoftTeams";
import { leaveFor } from "../../ui-kit/links/leaveFor";

/** A session, the answer that keeps one from going on, or the failure of an attempt. Nothing: signed out. */
export type StartResult = SessionInfo | ServerException | undefined;

/** This window only served a sign-on and has no app to show. */
export const finished = Symbol("finished");

type Search = Promise<StartResult | typeof finished>;

export async function findSession(): Search {
  const parameters = App.urlParameters;
  if ("startSSOFlowInTeamsPopup" in parameters && parameters.SSOUrl) {
    startSignOn(decodeURLText(parameters.SSOUrl));
    return finished;
  }
  setSigninIdentifierBasedOnUrlParams();
  noticeCookieSignOn();
  const search = chooseCase();
  // Counts for one start only: a reload while the search goes on begins anew.
  PrefixedStorage.setItem("no_discover", null);
  return search;
}

async function chooseCase(): Search {
  // Also where somebody is signed in: what browsers store for a frame of another site is not what they store here.
  if (returnsFromSignIn() && (await reportSignOn())) return finished;
  if (authMgr.hasUser()) {
    return PrefixedStorage.getItem("no_discover") ? undefined : discoverUser();
  }
  // Whoever signs in may be asked something on the way.
  await i18n.loaded;
  if (returnsFromSignIn()) return takeReturnedSession();
  if (App.autoLoginData) return signInAutomatically(App.autoLoginData);
  if (App.urlParameters.embedMode) return discoverEmbedded();
  if (App.hasPublicArea && authMgr.isClient()) return discoverPublicArea();
  return undefined;
}

/** The start stops here, and the user is told why instead of being shown a page. */
function halt(failure?: unknown): undefined {
  App.haltLoadErrorOrUpdate = (failure as ServerException | undefined) ?? {};
}

async function discoverUser(): Search {
  // Asked for at the same time: the first page needs both.
  void authMgr.getMenuAsync();
  try {
    const session = await api.discover();
    if (api.isBreakingException(session)) return session;
    if (session?.user) {
      // Nothing is asked any more. An earlier question may have been answered on another device.
      PrefixedStorage.setItem("ongoing-confirmation", null);
      return session;
    }
  } catch (error) {
    // The menu may have been refused first, and what is due is known already.
    return api.isBreakingException(error) ? error : halt(error);
  }
  authMgr.resetTemporarySessionInfo();
  authMgr._applySessionInfo(null);
  return findSession();
}

async function discoverPublicArea(): Search {
  App.isPublic = true;
  try {
    const session = await api.discover();
    const platforms = App.publicAreaRestrictedPlatforms;
    const isOffered = !platforms || platforms.includes(App.platform ?? "");
    if (!isOffered || !hasPublicArea(session)) leavePublicArea();
    return session;
  } catch (error) {
    return halt(error);
  }
}

async function discoverEmbedded(): Search {
  App.isPublic = false;
  try {
    const session = await api.discover();
    leavePublicArea();
    return session;
  } catch (error) {
    return halt(error);
  }
}

function leavePublicArea(): void {
  App.disablePublicArea();
  App.isPublic = false;
}

async function signInAutomatically({ user, password }: { user: string; password: string }): Search {
  try {
    return await api.login(user, password);
  } catch (error) {
    halt(error);
    return error as ServerException;
  }
}

/** With cookie sessions the sign-in page notes on the device that a single sign-on has come back. */
function noticeCookieSignOn(): void {
  if (!FlagMgr.has(FeatureFlag.USE_SESSION_COOKIE) || !PrefixedStorage.getItem("session_cookie_sso_finished"))
    return;
  PrefixedStorage.setItem("session_cookie_sso_finished", false);
  App.urlParameters = { ...App.urlParameters, sso: "true" };
}

function returnsFromSignIn(): boolean {
  const { sessionID, sso } = App.urlParameters;
  return Boolean(sessionID || (sso && FlagMgr.has(FeatureFlag.USE_SESSION_COOKIE)));
}

/** Hands the session to the window that has opened this one for the sign-on. False when none has. */
async function reportSignOn(): Promise<boolean> {
  const { sessionID, SSOFlowInPopup, SSOFlowInTeamsPopup } = App.urlParameters;
  if (App.isNative) return false;
  if (SSOFlowInPopup === "true" && window.opener) {
    if (!authMgr.hasUser()) authMgr.applyTemporarySessionInfo({ sessionID });
    const opener = window.opener as Window;
    opener.postMessage({ sessionID }, location.origin);
    opener.postMessage("embeddedSSOFinished", location.origin);
    window.close();
    return true;
  }
  if (SSOFlowInTeamsPopup === "true") {
    const teams = await loadMicrosoftTeams();
    teams.authentication.notifySuccess(JSON.stringify({ sessionID }));
    return true;
  }
  return false;
}

async function takeReturnedSession(): Search {
  const { sessionID } = App.urlParameters;
  removeQuery();
  return new Promise((resolve) => {
    afterSignupStep(null, sessionID, resolve, (error) => {
      halt(error);
      resolve(error);
    });
  });
}

/** Only the tenant's own server may be the other side of a sign-on. */
function startSignOn(address: string): void {
  if (address.startsWith(`${App.system.baseURL}/`)) leaveFor(address);
}

/** The sign-in page then shows the name already. */
function setSigninIdentifierBasedOnUrlParams(): void {
  const { signInIdentifier } = App.urlParameters;
  if (!signInIdentifier) return;
  PrefixedStorage.setItem("signin_credentials", { identifier: decodeURLText(signInIdentifier) });
}
