/** Makes a request builder of an older embedded front end usable like today's. */
import { isFileHandle } from "../../core/adapters/FileHandle";
import type { ApiRequestBuilder } from "../../core/adapters/requestBuilder";
import { RuntimeFormData } from "../../core/adapters/RuntimeFormData";
import type { BuiltRequest, CallOptions } from "../../core/api/RequestBuilder";

/** Takes the body as `content`, and may answer the address beside the rest of the request. */
interface LegacyBuilder {
  buildRequest(options: object): BuiltRequest | { url: URL; request: Omit<BuiltRequest, "url"> };
}

export class LegacyRequestBuilderAdapter implements ApiRequestBuilder {
  readonly version = 2;
  readonly inner: LegacyBuilder;

  constructor(inner: ApiRequestBuilder) {
    this.inner = inner as unknown as LegacyBuilder;
  }

  buildRequest({ body, ...options }: CallOptions): BuiltRequest {
    // An empty form makes the builder set the headers of an upload.
    if (isFileHandle(body) || RuntimeFormData.isRuntimeFormData(body)) {
      return { ...this.#build({ ...options, content: new FormData() }), body };
    }
    return this.#build({ ...options, body, content: body });
  }

  #build(options: object): BuiltRequest {
    const answer = this.inner.buildRequest(options);
    return "request" in answer && answer.url
      ? { url: answer.url, ...answer.request }
      : (answer as BuiltRequest);
  }
}
