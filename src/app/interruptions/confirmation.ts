/** What the questions about terms and about usage data have in common. */
import { containerBridge } from "../../core/adapters/containerBridge";
import { api, type UserConfigChange } from "../../core/api/api";
import { duringQuestion } from "../../core/api/inTime";
import type { ApiCallInfo } from "../../core/api/serverCall";
import type { ServerException } from "../../core/api/ServerException";
import { ClientErrorHandler } from "../../core/reporting/ClientErrorHandler";
import { authMgr } from "../../core/session/authMgr";
import { PrefixedStorage } from "../../core/storage/PrefixedStorage";
import { isAppInitialized, matchesApiCall } from "./interruptedCall";

type Options = import("../../content/legal/TermsConfirmationDialog").TermsConfirmationOptions;

/** Without a tenant, the answer can only be recorded under the session that the exception names. */
export function applySessionOf({ sessionID, user, type }: ServerException): void {
  if (!authMgr.getBranchConfig()) authMgr.applyTemporarySessionInfo({ sessionID, user, type });
}

/** The call that ends an interruption must not wait for the end of one. */
export function recordsDecision(call: ApiCallInfo): boolean {
  const { acceptedLegalNotification, preventTracking } = call.callOpts;
  const isDecision = acceptedLegalNotification !== undefined || preventTracking !== undefined;
  return isDecision && matchesApiCall("PUT /api/users/me/config", call);
}

/** Answers whether the user has accepted. A start that is cut short by reading a document leaves its mark. */
export async function askUser(options: Omit<Options, "onAccept" | "onDeny">): Promise<boolean> {
  const { TermsConfirmationDialog } = await import("../../content/legal/TermsConfirmationDialog");
  if (!isAppInitialized()) await dressScreen();
  PrefixedStorage.setItem("ongoing-confirmation", true);
  const hasAccepted = await duringQuestion(
    new Promise<boolean>((resolve) => {
      new TermsConfirmationDialog({
        ...options,
        onAccept: () => resolve(true),
        onDeny: () => resolve(false),
      });
    }),
  );
  PrefixedStorage.setItem("ongoing-confirmation", false);
  return hasAccepted;
}

/** During the start, nothing has given the screen the tenant's look yet, and a native shell still covers it. */
async function dressScreen(): Promise<void> {
  const [{ applySafeAreaInsets, applyTheming }, { initClientTheme }, { hideGlobalSpinner }] =
    await Promise.all([
      import("../../ui-kit/theme/theming"),
      import("../../ui-kit/theme/clientTheme"),
      import("../../ui-kit/spinner/globalSpinner"),
    ]);
  await applyTheming(authMgr.getBranch(true), true);
  initClientTheme();
  applySafeAreaInsets();
  hideGlobalSpinner();
  const bridge = containerBridge();
  Promise.all([bridge.setStatusBarTransparent(), bridge.hideSplashScreen()]).catch(
    ClientErrorHandler.handleError,
  );
}

/** The user goes on under the session of the exception, also one who came as a visitor of the public area. */
export async function record({ sessionID }: ServerException, decision: UserConfigChange): Promise<void> {
  if (sessionID) authMgr.patchSessionID(sessionID);
  await api.updateUserConfig({ ...decision, skipToken: true });
}
