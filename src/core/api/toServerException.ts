/** What went wrong with a call, in the words that the messages know. */
import { HttpError } from "./HttpError";
import { NetworkError } from "./NetworkError";
import type { ServerException } from "./ServerException";

/** The server's own record where there is one, else the app's word for what went wrong. */
export function toServerException(error: unknown): ServerException {
  if (error instanceof NetworkError) {
    return { type: navigator.onLine ? "req-abort-server-down" : "req-abort-bad-connection" };
  }
  if (!(error instanceof HttpError)) return { type: "unknown-error" };
  const { status, body } = error;
  const type = isGatewayFailure(status) ? "req-abort-server-down" : "unknown-error";
  return { ...(readErrorRecord(body) ?? { type }), status };
}

/** The server's record of a failure, when the text is one. */
export function readErrorRecord(body: string): ServerException | undefined {
  try {
    const record = JSON.parse(body) as Partial<ServerException> | null;
    return typeof record?.type === "string" ? (record as ServerException) : undefined;
  } catch {
    return undefined;
  }
}

/** Something before the server answered, because the server does not. */
function isGatewayFailure(status: number): boolean {
  return status >= 502 && status <= 504;
}
