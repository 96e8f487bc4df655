/** A server answer that is no success: a status outside 200 to 299, or a body that claims JSON and is none. */
import type { BuiltRequest } from "./RequestBuilder";

export class HttpError extends Error {
  override name = "HttpError";

  constructor(
    readonly method: string,
    readonly endpoint: string,
    readonly status: number,
    /** The answer's text as it came; for unreadable JSON the parser's message. */
    readonly body: string,
    readonly contentType?: string,
    readonly request?: BuiltRequest,
  ) {
    super(`${method} ${endpoint} was answered with ${status}`);
  }
}
