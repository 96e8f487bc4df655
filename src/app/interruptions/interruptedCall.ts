/** What the answer to an interruption depends on, which call failed and where the user is, and how a call goes on. */
import { api } from "../../core/api/api";
import type { ApiCallInfo } from "../../core/api/serverCall";
import type { ServerException } from "../../core/api/ServerException";
import { Deferred, type DeferredPromise } from "../../core/deferred";
import { navigationMgr } from "../../core/page/navigationMgr";
import { razo } from "../../core/razo";
import { reload } from "../../core/session/reload";
import { leaveFor } from "../../ui-kit/links/leaveFor";

/** The start has finished, whether somebody is signed in or not. */
export function isAppInitialized(): boolean {
  const { classList } = document.documentElement;
  return classList.contains("loggedin") || classList.contains("loggedout");
}

export function isInTheApp(): boolean {
  const isSigningIn = navigationMgr()?.getPage()?.id === "login";
  return !isSigningIn && document.documentElement.classList.contains("loggedin");
}

/** The start waits for the menu. What is due then becomes the first page, by the route table. */
export function stopsFirstPage(call: ApiCallInfo): boolean {
  return matchesApiCall("GET /api/menu", call) && !navigationMgr()?.getPage();
}

/** The name of a call, as in "GET /auth/discover". */
export function getApiCall({ callParams: { type, apiPath, apiMethodName } }: ApiCallInfo): string {
  return `${type} /${apiPath}${apiMethodName}`;
}

export function matchesApiCall(name: string, call: ApiCallInfo): boolean {
  return getApiCall(call) === name;
}

/** The caller sees the failure as it is. */
export function skipHandling(
  exception: ServerException,
  call: ApiCallInfo,
): DeferredPromise<never, ServerException> {
  return new Deferred<never, ServerException>().reject(exception, call).promise();
}

/** The outcome of a call whose caller is about to go with the page. */
export function untilReload(): Promise<never> {
  return new Promise(() => {});
}

/** Administration shows none of the dialogs and pages: the user gets them in the client, under the same session. */
export function continueInClient({ sessionID = "" }: ServerException): Promise<never> {
  leaveFor(`/?sessionID=${encodeURIComponent(sessionID)}`);
  return untilReload();
}

export const isRepeated = ({ callParams }: ApiCallInfo): boolean => callParams.isRepeated === true;

/**
 * Repeats the call after `pending`, and answers the new outcome. When that has failed, so has the call. A start that
 * was interrupted begins anew instead, whichever way it ended.
 */
export async function blockAndResumeIfPossible(
  pending: PromiseLike<unknown>,
  call: ApiCallInfo,
): Promise<unknown> {
  const [end] = await Promise.allSettled([pending]);
  // The user was not even asked: a new start would end at the same place, and so on.
  if (end.status === "rejected" && end.reason instanceof Error) throw end.reason;
  if (!isAppInitialized()) {
    reload();
    return untilReload();
  }
  if (end.status === "rejected") throw end.reason;
  if (call.repeat) return call.repeat();
  const params = { ...call.callParams, isRepeated: true };
  return api.call(call.callParams.apiMethodName ?? "", call.callOpts, params);
}

razo.setModule("quillmere.errors.util", {
  isAppInitialized,
  getApiCall,
  matchesApiCall,
  isInTheApp,
  skipHandling,
  blockAndResumeIfPossible,
});
