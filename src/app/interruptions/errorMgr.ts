/**
 * Sees failed calls before their callers do. Four answers of the server do not tell of a failure but interrupt the session
 * until the user has done something. Their handlers' code is fetched when it is needed.
 */
import { type ErrorManager, provideErrorManager } from "../../core/api/interruptions";
import type { ApiCallInfo } from "../../core/api/serverCall";
import type { ServerException } from "../../core/api/ServerException";
import { toServerException } from "../../core/api/toServerException";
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
  handleError: HandleError;
}

type HandleError = (exception: ServerException, call: ApiCallInfo) => Promise<unknown>;

/** Calls that fail together reach their handler in the order in which they failed: they wait for the same code. */
function later(load: () => Promise<HandleError>): HandleError {
  let handler: Promise<HandleError> | undefined;
  return async (...failure) => {
    await i18n.loaded;
    handler ??= load().catch((error: unknown) => {
      handler = undefined;
      throw error;
    });
    return (await handler)(...failure);
  };
}

const handlers: InterruptionHandler[] = [
  {
    type: "InputRequiredException",
    identifier: 403010,
    handleError: later(async () => (await import("./completeProfile")).completeProfile),
  },
  {
    type: "PasswordRequiredException",
    identifier: 403042,
    handleError: later(async () => (await import("./changePassword")).changePassword),
  },
  {
    type: "LegalNotificationNotConfirmedException",
    identifier: 40325,
    handleError: later(async () => (await import("./confirmTerms")).confirmTerms),
  },
  {
    type: "AnalyticsOptInNotDecidedException",
    identifier: 40326,
    handleError: later(async () => (await import("./decideOnAnalytics")).decideOnAnalytics),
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
        outcome.reject(failure instanceof Error ? toServerException(failure) : failure, call);
      },
    );
    return outcome.promise();
  },
};

provideErrorManager(errorMgr);
razo.setModule("quillmere.errorMgr", errorMgr);
for (const handler of handlers) razo.setModule(`quillmere.errors.${handler.type}Handler`, handler);
