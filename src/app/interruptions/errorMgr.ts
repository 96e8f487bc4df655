/**
 * Sees every failed operation of `yq.api` before its caller. Four answers of the server do not tell of a failure but
 * interrupt the session until the user has done something. Their handlers' code is fetched when it is needed.
 */
import { type ErrorManager, provideErrorManager } from "../../core/api/interruptions";
import type { ApiCallInfo } from "../../core/api/serverCall";
import type { ServerException } from "../../core/api/ServerException";
import { Deferred } from "../../core/deferred";
import { i18n } from "../../core/i18n/i18n";
import { razo } from "../../core/razo";
import { authMgr } from "../../core/session/authMgr";
import { skipHandling } from "./interruptedCall";

/**
 * Answers the outcome of the failed call: rejected, its caller sees the failure; resolved with the exception, the
 * start stops there and the route table shows what is due.
 */
interface InterruptionHandler {
  type: string;
  identifier: number;
  handleError(exception: ServerException, call: ApiCallInfo): Promise<unknown>;
}

const handlers: InterruptionHandler[] = [
  {
    type: "InputRequiredException",
    identifier: 403010,
    handleError: async (...failure) => (await import("./completeProfile")).completeProfile(...failure),
  },
  {
    type: "PasswordRequiredException",
    identifier: 403042,
    handleError: async (...failure) => (await import("./changePassword")).changePassword(...failure),
  },
  {
    type: "LegalNotificationNotConfirmedException",
    identifier: 40325,
    handleError: async (...failure) => (await import("./confirmTerms")).confirmTerms(...failure),
  },
  {
    type: "AnalyticsOptInNotDecidedException",
    identifier: 40326,
    handleError: async (...failure) => (await import("./decideOnAnalytics")).decideOnAnalytics(...failure),
  },
];

export const errorMgr: ErrorManager = {
  handleError(exception, call = { callParams: {}, callOpts: {} }) {
    if (exception.csrfToken) authMgr.setCsrfToken(exception.csrfToken);
    if (exception.user) i18n.setInitialPendingUserClientLanguage(exception.user);
    const handler =
      handlers.find(({ type }) => type === exception.type) ??
      handlers.find(({ identifier }) => identifier === exception.identifier);
    if (!handler) return skipHandling(exception, call);

    const outcome = new Deferred();
    handler.handleError(exception, call).then(
      (answer) => outcome.resolve(answer, call),
      (failure: unknown) => {
        // Its code could not be fetched, say: the call has failed, then, and its caller tells why.
        if (failure instanceof Error) reportError(failure);
        outcome.reject(failure instanceof Error ? exception : failure, call);
      },
    );
    return outcome.promise();
  },
};

provideErrorManager(errorMgr);
razo.setModule("quillmere.errorMgr", errorMgr);
for (const handler of handlers) razo.setModule(`quillmere.errors.${handler.type}Handler`, handler);
