/** The session goes on once the user has accepted the tenant's legal terms. Who declines them is signed out. */
import { api } from "../../core/api/api";
import type { ApiCallInfo } from "../../core/api/serverCall";
import type { ServerException } from "../../core/api/ServerException";
import { App } from "../../core/config/App";
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import { navigationMgr } from "../../core/page/navigationMgr";
import { authMgr } from "../../core/session/authMgr";
import { reload } from "../../core/session/reload";
import { applySessionOf, askUser, record, recordsDecision } from "./confirmation";
import { ConfirmationQueue } from "./ConfirmationQueue";
import { isAppInitialized, isInTheApp } from "./interruptedCall";

const queue = new ConfirmationQueue();

/** Whoever declines knows why the call does not go on: callers show no notice for this one. */
const cancelled: ServerException = { type: "req-abort-by-user" };

export async function confirmTerms(exception: ServerException, call: ApiCallInfo): Promise<unknown> {
  if (recordsDecision(call)) throw exception;
  applySessionOf(exception);
  if (isReadingDocument()) return exception;
  return queue.add(call, () => ask(exception, call));
}

/** The confirmation opens documents in a window of their own, where nothing should cover them. */
function isReadingDocument(): boolean {
  const path = navigationMgr()?.getCurrentURL() ?? location.pathname;
  return !App.isMobile && authMgr.isClient() && /^\/?legal(?:\/|$)/.test(path);
}

async function ask(exception: ServerException, call: ApiCallInfo): Promise<void> {
  const { LegalDocuments } = await import("../../content/legal/LegalDocuments");
  const isFromApp = isInTheApp();
  const restartsSignedOut = FlagMgr.has(FeatureFlag.LEGAL_SSO_CONFIRM) && !isFromApp;
  call.needsLogout = !isAppInitialized() || isFromApp || restartsSignedOut;

  const { legalConfig } = exception;
  if (legalConfig && !authMgr.isAdminPanel()) authMgr.updateBranchLegalConfig(legalConfig);
  const terms = LegalDocuments.needsTermsConfirmation(legalConfig);
  if (!terms) {
    await signOut("Unable to obtain legal terms. Logout user ...");
    throw exception;
  }

  const hasAccepted = await askUser({
    okButtonText: terms.accept,
    cancelButtonText: call.needsLogout ? "legal.confirmation.logout" : terms.cancel,
    termsConfirmation: terms,
  });
  if (hasAccepted) {
    const confirmsVersions = FlagMgr.has(FeatureFlag.LEGAL_DOC_TARGETING_V2);
    const acceptedDocuments = confirmsVersions ? LegalDocuments.getConfirmedLegalDocuments() : null;
    return record(exception, { acceptedLegalNotification: true, acceptedDocuments });
  }
  if (call.needsLogout) await signOut("declined legal terms");
  else authMgr.resetTemporarySessionInfo();
  if (restartsSignedOut) reload();
  throw cancelled;
}

/** Also without an answer from the server, nobody stays signed in on this device. */
async function signOut(reason: string): Promise<void> {
  try {
    await api.logout(reason);
  } catch {
    authMgr.takeSession({});
    if (isAppInitialized()) reload();
  }
}
