/**
 * The place where the error manager enters itself. It sees failed calls before their callers do: every one of `yq.api`,
 * and those of REST clients that wait for the user to do something first. Its answer is the outcome of the call; without
 * an error manager, failures go straight to the caller.
 */
import type { DeferredPromise } from "../deferred";
import { HttpError } from "./HttpError";
import type { ApiCallInfo } from "./serverCall";
import { isBreakingException, type ServerException } from "./ServerException";
import { toServerException } from "./toServerException";

export interface ErrorManager {
  handleError(exception: ServerException, call?: ApiCallInfo): DeferredPromise<unknown, unknown>;
}

let manager: ErrorManager | undefined;

export function provideErrorManager(errorManager: ErrorManager | undefined): void {
  manager = errorManager;
}

/** Answers nothing when there is no error manager. */
export const handleFailure = (
  exception: ServerException,
  call: ApiCallInfo,
): DeferredPromise<unknown, unknown> | undefined => manager?.handleError(exception, call);

/** The outcome of a REST client's call that has failed with `error`: that of `repeat`, if it was only interrupted. */
export async function afterInterruption<T>(
  error: unknown,
  call: ApiCallInfo,
  repeat: () => Promise<T>,
  signal?: AbortSignal,
): Promise<T> {
  const exception = toServerException(error);
  if (!(error instanceof HttpError) || !isBreakingException(exception)) throw error;
  let repeated: Promise<T> | undefined;
  const repeatOnce = () => {
    // An aborted call never settles, but others wait for their turn behind it.
    repeated = signal?.aborted ? new Promise(() => undefined) : repeat();
    return Promise.race([repeated, whenAborted(signal)]).catch((failure: unknown) =>
      Promise.reject(toServerException(failure)),
    );
  };
  const [end] = await Promise.allSettled([handleFailure(exception, { ...call, repeat: repeatOnce })]);
  if (repeated) return repeated;
  if (end.status === "fulfilled" || end.reason === exception) throw error;
  throw new HttpError(error.method, error.endpoint, error.status, JSON.stringify(end.reason));
}

function whenAborted(signal?: AbortSignal): Promise<never> {
  return new Promise((_resolve, reject) => {
    if (signal?.aborted) reject(signal.reason as Error);
    else signal?.addEventListener("abort", () => reject(signal.reason as Error));
  });
}
