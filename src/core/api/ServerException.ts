/** How a failed operation of `yq.api` describes itself: the server's error record, or one of the app's own. */
import type { ErrorRecord } from "./records";

export interface ServerException extends Partial<Omit<ErrorRecord, "type">> {
  /** The message "error.{type}" tells the user what happened. */
  type: string;
  /** Of the answer. */
  status?: number;
  /** The connection was missed by the refresh after a resume, which has a wording of its own. */
  afterAppResume?: boolean;
  /** Fills the place "{0}" of the message. */
  input?: string;
}

/** The server does not know who is asking, whatever it calls that. */
export const isFromStranger = ({ type, status }: ServerException): boolean =>
  status === 401 || type === "NotAuthenticatedException";

const interrupting: Record<string, number> = {
  InputRequiredException: 403010,
  PasswordRequiredException: 403042,
  LegalNotificationNotConfirmedException: 40325,
  AnalyticsOptInNotDecidedException: 40326,
};

function isOfType(value: unknown, type: string): boolean {
  const exception = value as Partial<ServerException> | null | undefined;
  return exception?.type === type || exception?.identifier === interrupting[type];
}

/** The session goes on only after the user has done something: confirm, decide, complete. */
export function isBreakingException(value: unknown): value is ServerException {
  return Object.keys(interrupting).some((type) => isOfType(value, type));
}

export function isPasswordRequiredException(value: unknown): value is ServerException {
  return isOfType(value, "PasswordRequiredException");
}

export function isInputRequiredException(value: unknown): value is ServerException {
  return isOfType(value, "InputRequiredException");
}
