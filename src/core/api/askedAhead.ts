/**
 * Requests that are under way before the code has come which waits for their answers. The same call of the same session
 * takes such an answer over instead of asking again.
 */
import { getApiRequestBuilder } from "../adapters/requestBuilder";
import { getRuntimeAdapter, type RuntimeResponse } from "../adapters/runtime";
import type { BuiltRequest, CallOptions } from "./RequestBuilder";

/** An answer that nobody has taken over by then would be old news for later calls. In ms. */
const PATIENCE = 10_000;

const answers = new Map<string, Promise<RuntimeResponse>>();

export function askAhead(options: CallOptions): void {
  const request = getApiRequestBuilder().buildRequest(options);
  const answer = getRuntimeAdapter().fetch(request);
  // Whoever takes it over hears of a failure.
  answer.catch(() => undefined);
  const key = describe(request);
  answers.set(key, answer);
  setTimeout(() => answers.get(key) === answer && answers.delete(key), PATIENCE);
}

export function takeAnswer(request: BuiltRequest): Promise<RuntimeResponse> | undefined {
  const key = describe(request);
  const answer = answers.get(key);
  answers.delete(key);
  return answer;
}

const describe = ({ method, url, headers }: BuiltRequest): string =>
  [method, url.href, headers.get("Quillmere-Session")].join(" ");
