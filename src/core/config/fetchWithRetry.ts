/** Loads a file of the app, trying again when the request did not get through. */
import { wait } from "../common/debounce";

const attempts = 3;

/** An answer that has not begun by then seldom comes, but that of a new request does. The last one may take its time. */
const patience = 5000;

/** Any answer counts, error statuses included. Fails with the last transport failure. */
export async function fetchWithRetry(url: string, failedAttempts = 0): Promise<Response> {
  const call = new AbortController();
  const isLast = failedAttempts + 1 >= attempts;
  const timer = isLast ? undefined : setTimeout(() => call.abort(), patience);
  try {
    return await fetch(url, { signal: call.signal });
  } catch (error) {
    if (isLast) throw error;
    await wait(100 * 2 ** failedAttempts);
    return fetchWithRetry(url, failedAttempts + 1);
  } finally {
    clearTimeout(timer);
  }
}
