/** A request that got no answer at all: no connection, no such host, cut off on the way. */
export class NetworkError extends Error {
  override name = "NetworkError";

  constructor(cause: unknown, message = "The server did not answer") {
    super(message, { cause });
  }
}
