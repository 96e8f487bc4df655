/**
 * The steps that outside code, too, calls by name on `yq`: home link, public area, end of a sign-up, update,
 * reload.
 */
import { containerBridge } from "../adapters/containerBridge";
import { api } from "../api/api";
import type { SessionInfo } from "../api/records";
import type { ServerException } from "../api/ServerException";
import { App } from "../config/App";
import { FeatureFlag, FlagMgr } from "../config/FlagMgr";
import { i18n } from "../i18n/i18n";
import { navigationMgr } from "../page/navigationMgr";
import { loadSignInPage } from "../routes/pageLoaders";
import { authMgr } from "../session/authMgr";
import { PrefixedStorage } from "../storage/PrefixedStorage";
import { yq } from "../yq";

/** The in-app path of the home page. */
export function getHomeLink(): string {
  const user = authMgr.getUser();
  if (!user && !App.isPublic) return "/";
  const home = authMgr.getHomeMenuItem();
  if (home?.nodeType === "folder") return `/content/${home.restrictedPluginID ?? "menu"}/${home.id}`;
  if (home?.installation) return `/content/${home.installation.pluginID}/${home.id}`;
  return user && !App.getWhitelabelOption("disableProfile") ? `/profile/${user.id}` : "/about";
}

export function hasPublicArea(session: SessionInfo | null | undefined): boolean {
  return Boolean(session?.token?.menuNodes?.data?.length);
}

/** False when the public area had to be switched off, because the tenant no longer offers one. */
export function checkPublicArea(session: SessionInfo | null | undefined): boolean {
  if (!App.isPublic || hasPublicArea(session)) return true;
  App.disablePublicArea();
  App.isPublic = false;
  if (App.isMobile) navigationMgr()?.removeSidebar();
  return false;
}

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
  if (isGroupChoiceDue(session)) (await loadSignInPage()).showGroupChooser(session);
  else api.obtainSessionInfo(session);
}

function isGroupChoiceDue({ user, groups }: SessionInfo): boolean {
  return Boolean(user?.branch?.config.signupGroupsActive && user.config?.signupGroupsActive && groups?.total);
}

/** Inside a native shell, offers each recommended app version once. */
export async function checkUpdateAvailable(): Promise<void> {
  const downloadLink = authMgr.getCustomDownloadLink();
  const version = authMgr.getUpdateVersion();
  if (!App.isNative || !downloadLink || !version || authMgr.hasSeenUpdateNotification(version)) return;

  const [{ Dialog }, { openLink }] = await Promise.all([
    import("../../ui-kit/dialog/Dialog"),
    import("../../ui-kit/links/openLink"),
  ]);
  const opensThroughServer = App.isIOS && containerBridge().isContainer;
  const link = opensThroughServer ? authMgr.getRedirectURL(downloadLink) : downloadLink;
  const dialog = new Dialog(
    {
      type: "confirm",
      headline: i18n.get("update.recommended.title"),
      content: i18n.get("update.recommended.content", i18n.get("app.title")),
      okButtonText: i18n.get("update.recommended.install"),
      okButtonLink: downloadLink,
      cancelButtonText: i18n.get("update.recommended.cancel"),
      cssClass: "update-notification",
      autoHide: false,
    },
    () => openLink({ useDefault: true }, link),
    () => dialog.hide(),
  );
  authMgr.markUpdateNotificationSeen(version);
}

/** Starts the app afresh. */
export function reload(): void {
  const navigation = navigationMgr();
  if (navigation) navigation.whenHistorySettled(startAfresh);
  else startAfresh();
}

function startAfresh(): void {
  PrefixedStorage.setItem("time_of_last_reload", Date.now());
  if (yq._classes) PrefixedStorage.setItem("classes", JSON.stringify(yq._classes));
  if (yq.simulated) location.hash = yq.simulated;
  // Web views of iOS answer a plain reload from their cache.
  else if (App.isIOS) {
    location.search = `?cachebuster=${Date.now()}&afterReload=true`;
    return;
  }
  location.reload();
}

Object.assign(yq, {
  getHomeLink,
  hasPublicArea,
  checkPublicArea,
  afterSignupStep,
  checkUpdateAvailable,
  reload,
});
