/**
 * Requests that are under way before somebody waits for their answers: at the start before the code has come which
 * does, later before another answer has. The same call of the same session takes such an answer over instead of asking
 * again.
 */
import { getApiRequestBuilder } from "../adapters/requestBuilder";
import { getRuntimeAdapter, type RuntimeResponse } from "../adapters/runtime";
import type { BuiltRequest, CallOptions } from "./RequestBuilder";

/** An answer that nobody has taken over by then would be old news for later calls. In ms. */
const PATIENCE = 10_000;

interface AskedAhead {
  answer: Promise<RuntimeResponse>;
  /** How many calls are still going to take it over. */
  takers: number;
}

const answers = new Map<string, AskedAhead>();

/** Browsers send a request again only after the same one has its answer: `takers` that need it at once share it. */
export function askAhead(options: CallOptions, takers = 1): void {
  const request = getApiRequestBuilder().buildRequest(options);
  const answer = getRuntimeAdapter().fetch(request).then(readableAgain);
  // Whoever takes it over hears of a failure.
  answer.catch(() => undefined);
  const key = describe(request);
  const asked = { answer, takers };
  answers.set(key, asked);
  setTimeout(() => answers.get(key) === asked && answers.delete(key), PATIENCE);
}

function readableAgain(response: RuntimeResponse): RuntimeResponse {
  let text: Promise<string> | undefined;
  const { status, headers } = response;
  return { status, headers, text: () => (text ??= response.text()) };
}

export function takeAnswer(request: BuiltRequest): Promise<RuntimeResponse> | undefined {
  const key = describe(request);
  const asked = answers.get(key);
  if (asked && --asked.takers === 0) answers.delete(key);
  return asked?.answer;
}

/** The start is over: from here on, who asks wants to know anew. */
export const forgetAnswers = (): void => answers.clear();

const describe = ({ method, url, headers }: BuiltRequest): string =>
  [method, url.href, headers.get("Quillmere-Session")].join(" ");
