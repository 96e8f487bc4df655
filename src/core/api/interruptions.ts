/**
 * The place where the error manager enters itself. It sees every failed call of `yq.api` before the caller
 * does, and its answer is the outcome of the call; without one, failures go straight to the caller.
 */
import type { DeferredPromise } from "../deferred";
import type { ApiCallInfo } from "./serverCall";
import type { ServerException } from "./ServerException";

export interface ErrorManager {
  handleError(exception: ServerException, call?: ApiCallInfo): DeferredPromise<unknown, unknown>;
}

let manager: ErrorManager | undefined;

export function provideErrorManager(errorManager: ErrorManager | undefined): void {
  manager = errorManager;
}

export function errorManager(): ErrorManager | undefined {
  return manager;
}
