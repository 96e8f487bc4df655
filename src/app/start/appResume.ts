/** What happens when the user comes back to the app: locked devices are kept out, what is shown is renewed. */
import { containerBridge } from "../../core/adapters/containerBridge";
import { api } from "../../core/api/api";
import type { ServerException } from "../../core/api/ServerException";
import { App } from "../../core/config/App";
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import { navigationMgr } from "../../core/page/navigationMgr";
import { ActivityTracker } from "../../core/reporting/ActivityTracker";
import { authMgr } from "../../core/session/authMgr";
import { checkPublicArea } from "../../core/session/publicArea";
import { reload } from "../../core/session/reload";
import { checkUpdateAvailable } from "./checkUpdateAvailable";

/**
 * Names of the lists that refreshTopMostPage is asked to renew. Visitors of the public area get
 * the shorter choice.
 */
const pagesForVisitors = ["feed", "archive"];
const pagesForUsers = [...pagesForVisitors, "chat", "bookmarks"];
const connectionFailures = ["req-abort-bad-connection", "req-abort-server-down"];

/**
 * A function rather than a value, because refreshApp asks again after its request, when the answer
 * may have changed.
 */
const isInUse = () => Boolean(authMgr.getUser()) || App.isPublic;

/**
 * The state becomes active even when nothing else follows. After that there are two ways to
 * refreshApp: by way of the passcode check on native devices with the flag, or by the timer.
 */
export async function handleAppResume(): Promise<void> {
  App.appState = "active";
  if (!isInUse() || App.skipResume || App.completeProfileLink || authMgr.givesWay()) return;
  if (authMgr.getUser()) {
    ActivityTracker.trackActivity("OPEN_APP", { type: "resume" });
    // Stands inside the check for a user, so visitors are not asked for a passcode. The return
    // keeps the timer below from refreshing before the lock is settled.
    if (App.isNative && FlagMgr.has(FeatureFlag.CHECK_NATIVE_PASSCODE)) return checkPasscode();
  }
  setTimeout(() => void refreshApp(), 1000);
}

export function handleAppPause(): void {
  App.appState = "paused";
}

async function checkPasscode(): Promise<void> {
  try {
    handleAppLock(await containerBridge().deviceHasPasscode());
  } catch (error) {
    await showFailure(error);
  }
}

/**
 * Has three outcomes: without a passcode the lock page opens; with one, an open lock page makes
 * way for a reload, and any other page is just refreshed.
 */
export function handleAppLock(hasPasscode: boolean): void {
  App.isLocked = !hasPasscode;
  if (!hasPasscode) navigationMgr()?.goTo("/lock");
  else if (navigationMgr()?.getPage()?.id === "lock") setTimeout(reload, 50);
  else void refreshApp();
}

/** Looks whether the session still holds, and loads the lists that are shown anew. */
export async function refreshApp(): Promise<void> {
  try {
    const session = await api.discover();
    // The user may have gone while the request was under way; then there is nothing left to renew.
    if (!isInUse()) return;
    // Not awaited, so the lists do not wait for the native part, and its failure is reported
    // without ending the refresh.
    if (App.isNative)
      void import("../../container/glue/native").then(({ native }) => native.refresh(), reportError);
    if (!checkPublicArea(session)) return;
    navigationMgr()?.refreshTopMostPage(App.isPublic ? pagesForVisitors : pagesForUsers);
    await checkUpdateAvailable();
  } catch (error) {
    const failure = error as ServerException;
    // The listener is always the same function, so several failures in a row still lead to one new
    // attempt when the connection returns. That attempt runs through here again if it fails.
    if (connectionFailures.includes(failure.type)) {
      // Has a wording of its own: the user has not asked for anything.
      failure.afterAppResume = true;
      // Devices often wake before their connection does.
      window.addEventListener("online", refreshApp, { once: true });
    }
    // Exceptions that ask the user for input pass without a message from here.
    if (!api.isInputRequiredException(failure)) await showFailure(failure);
  }
}

/**
 * The error display is fetched when first needed, which keeps it out of the code that every start
 * loads.
 */
async function showFailure(error: unknown): Promise<void> {
  const { defaultOnError } = await import("../../ui-kit/errors/defaultOnError");
  defaultOnError(error);
}
