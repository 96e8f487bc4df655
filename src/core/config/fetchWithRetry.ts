/** Loads a file of the app, trying again when the request did not get through. */

const attempts = 3;

/** Any answer counts, error statuses included. Fails with the last transport failure. */
export async function fetchWithRetry(url: string, failedAttempts = 0): Promise<Response> {
  try {
    return await fetch(url);
  } catch (error) {
    const failed = failedAttempts + 1;
    if (failed >= attempts) throw error;
    await new Promise((resolve) => setTimeout(resolve, 100 * 2 ** (failed - 1)));
    return fetchWithRetry(url, failed);
  }
}
