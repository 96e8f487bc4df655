/**
 * Creates something on the server once, however often somebody tries. What got no answer may have arrived, or arrive yet:
 * before it is sent again, the next attempt looks for what has come of it, and waits for it.
 */
import { nanoid } from "nanoid";
import { wait } from "../common/debounce";
import { inTime } from "./inTime";
import type { Iso } from "./records";
import type { ServerException } from "./ServerException";
import { toServerException } from "./toServerException";

/** In ms. Whoever has not answered by then never will: the connection has died without a word. */
const LONGEST_CALL = 90_000;
/** In ms. So wrong may the clock of a device be. */
const CLOCK_ERROR = 12 * 3_600_000;

/** One sending of something new. Whoever may try again remembers it meanwhile. */
export interface Attempt {
  id: string;
  /** What has come of it is newer. */
  since: Iso;
}

/** What has come of calls that nobody waits for any more, by attempt; nothing when they failed. */
const outcomes = new Map<string, Promise<unknown>>();

/** `known`: times of what was there before. */
export function beginAttempt(known: Iso[]): Attempt {
  const earliest = new Date(Date.now() - CLOCK_ERROR).toISOString();
  return { id: nanoid(), since: known.reduce((latest, time) => (time > latest ? time : latest), earliest) };
}

/** `find` looks for what was sent. */
export async function findEarlier<Made>(
  { id }: Attempt,
  find: () => PromiseLike<Made | undefined>,
): Promise<Made | undefined> {
  const arrived = await inTime(find());
  const outcome = outcomes.get(id) as Promise<Made | undefined> | undefined;
  if (arrived || !outcome) return arrived;
  return (await inTime(outcome)) ?? inTime(find());
}

export async function sendNew<Made>(
  { id }: Attempt,
  create: () => PromiseLike<Made>,
  find: () => PromiseLike<Made | undefined>,
): Promise<Made> {
  const call = Promise.resolve(create());
  try {
    return await inTime(call);
  } catch (error) {
    if (isRefusal(error)) throw error;
    // Servers may answer nothing to what they have stored.
    const made = call.then((answer) => answer ?? find());
    const outcome = Promise.race([made, wait(LONGEST_CALL)]).catch(() => undefined);
    outcomes.set(id, outcome);
    void outcome.then((item) => item ?? outcomes.delete(id));
    const arrived = await inTime(find()).catch(() => undefined);
    if (!arrived) throw error;
    return arrived;
  }
}

/** Tells when a call arrives after all that counted as failed, unless the answer is called before. */
export function whenLate({ id }: Attempt, onArrived: () => void): () => void {
  let isAwaited = true;
  void outcomes.get(id)?.then((made) => made && isAwaited && onArrived());
  return () => void (isAwaited = false);
}

/** Without such an answer, nobody knows whether the call has arrived. */
function isRefusal(error: unknown): boolean {
  const { type } = error instanceof Error ? toServerException(error) : (error as ServerException);
  return !["req-abort-server-down", "req-abort-bad-connection", "unknown-error"].includes(type);
}
