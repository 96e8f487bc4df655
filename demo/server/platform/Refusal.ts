/** A call that the platform refuses: thrown anywhere, answered as an error record with the status that belongs to its type. */
import type { ErrorRecord } from "../../../src/core/api/records";

/**
 * Decides the status of the answer. A type that is not listed here gets 403.
 */
const statusByType: Record<string, number> = {
  MissingParameterException: 400,
  InvalidParameterException: 400,
  InvalidVerificationCodeException: 400,
  InvalidMailAddressException: 400,
  UnknownDomainException: 400,
  BranchDoesNotExistException: 400,
  MalwareFoundException: 400,
  UploadRefusedException: 400,
  "wrong-type": 400,
  LoginFailedException: 401,
  NotAuthenticatedException: 401,
  UnknownSessionException: 401,
  AccessDeniedException: 403,
  InvalidCsrfTokenException: 403,
  NotFoundException: 404,
  UserAlreadyExistsException: 409,
  MailAddressAlreadyKnownException: 409,
};

/**
 * Types whose identifier differs from their status; for the others the status serves as both, so
 * NotFoundException has 404 twice.
 */
const identifierByType: Record<string, number> = {
  InvalidParameterException: 4003,
  UploadRefusedException: 40003,
};

export class Refusal extends Error {
  readonly record: ErrorRecord;
  readonly status: number;

  constructor(type: string, more: Partial<ErrorRecord> = {}) {
    super(type);
    this.status = statusByType[type] ?? 403;
    // `more` comes last and can replace the identifier in the record, but the status still follows
    // from the type.
    this.record = { type, identifier: identifierByType[type] ?? this.status, ...more };
  }
}

/**
 * Returns the refusal without throwing it; the caller has to write `throw`.
 */
export function missing(parameterName: string): Refusal {
  return new Refusal("MissingParameterException", { extended: { parameterName } });
}

/**
 * Without a cause the field is absent from the record.
 */
export function invalid(parameterName: string, cause?: string): Refusal {
  return new Refusal("InvalidParameterException", { extended: { parameterName, ...(cause && { cause }) } });
}

/** The record, or the answer 404. */
export function found<T>(record: T | undefined): T {
  // Only undefined counts as not found; null, 0 or false pass through.
  if (record === undefined) throw new Refusal("NotFoundException");
  return record;
}
