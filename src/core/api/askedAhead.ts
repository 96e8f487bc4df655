/**
 * Requests of the start that are under way before the code has come which waits for their answers. The same call of
 * the same session takes such an answer over instead of asking again.
 */
import { getApiRequestBuilder } from "../adapters/requestBuilder";
import { getRuntimeAdapter, type RuntimeResponse } from "../adapters/runtime";
import type { BuiltRequest, CallOptions } from "./RequestBuilder";

const answers = new Map<string, Promise<RuntimeResponse>>();

export function askAhead(options: CallOptions): void {
  const request = getApiRequestBuilder().buildRequest(options);
  const answer = getRuntimeAdapter().fetch(request);
  // Whoever takes it over hears of a failure.
  answer.catch(() => undefined);
  answers.set(describe(request), answer);
}

export function takeAnswer(request: BuiltRequest): Promise<RuntimeResponse> | undefined {
  const key = describe(request);
  const answer = answers.get(key);
  answers.delete(key);
  return answer;
}

/** What nobody has taken over would be old news for later calls. */
export const forgetAnswers = (): void => answers.clear();

const describe = ({ method, url, headers }: BuiltRequest): string =>
  [method, url.href, headers.get("Quillmere-Session")].join(" ");
