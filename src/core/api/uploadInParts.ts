/** Sends a large file to the video platform piece by piece, and goes on where the connection broke. */
import { wait } from "../common/debounce";
import { NetworkError } from "./NetworkError";

export interface UploadProgress {
  total: number;
  loaded: number;
}

export interface PartsOptions {
  partSize: number;
  /** Failed attempts in a row that end the upload. */
  maxFailures: number;
  signal?: AbortSignal;
  onProgress?: (progress: UploadProgress) => void;
}

const FIRST_PAUSE = 100;
const LONGEST_TIME_OFFLINE = 120_000;

export async function uploadInParts(file: Blob, url: string, options: PartsOptions): Promise<void> {
  const { partSize, onProgress } = options;
  // A file of 25 bytes in parts of 10 makes three parts, the last from 20 to 25. An empty file
  // makes none: nothing is sent and no progress is told.
  const parts = Math.ceil(file.size / partSize);
  for (let part = 1; part <= parts; part++) {
    const loaded = Math.min(part * partSize, file.size);
    await sendPart(url, options, {
      method: "POST",
      headers: {
        "Mi24-Upload-Total-Chunks": String(parts),
        "Mi24-Upload-Current-Chunk": String(part),
        "Content-Type": "application/octet-stream",
      },
      body: file.slice((part - 1) * partSize, loaded),
      signal: options.signal,
    });
    onProgress?.({ total: file.size, loaded });
  }
}

/**
 * Failures and pauses start anew with each part. With `maxFailures` 3, a part waits 100 and then
 * 200 ms before the third failure ends the upload. The limit must be at least 1, since the count
 * starts there and is compared for equality.
 */
async function sendPart(url: string, { maxFailures }: PartsOptions, request: RequestInit): Promise<void> {
  let reason: unknown = new Error("Upload failed");
  let pause = FIRST_PAUSE;
  for (let failures = 1; ; failures++) {
    const result = await attempt(url, request);
    if (result.sent) return;
    // A 5xx answer brings no error, so the last network error, or else the general one, remains
    // the reason.
    reason = result.error ?? reason;
    if (failures === maxFailures) throw reason;
    if (navigator.onLine) {
      await wait(pause);
      pause *= 2;
    } else {
      await connection(request.signal);
    }
  }
}

/** A refusal is final; anything else may go better next time. */
async function attempt(url: string, request: RequestInit): Promise<{ sent: boolean; error?: unknown }> {
  let response: Response;
  try {
    response = await fetch(url, request);
  } catch (error) {
    // Never settles, so the whole upload stays pending after an abort: code behind its `await`
    // does not run.
    if ((error as Error).name === "AbortError") return new Promise(() => {});
    return { sent: false, error: new NetworkError(error, (error as Error).message) };
  }
  // Thrown past the loop in `sendPart`, so a 4xx ends the upload without another attempt.
  if (response.status >= 400 && response.status < 500) {
    throw new Error(`Failed to upload video with status ${response.status}`);
  }
  return { sent: response.ok };
}

/** Whoever has given the upload up hears nothing more of it. */
function connection(signal?: AbortSignal | null): Promise<void> {
  return new Promise((resolve, reject) => {
    const online = () => {
      clearTimeout(timeout);
      resolve();
    };
    const timeout = setTimeout(() => {
      window.removeEventListener("online", online);
      // After an abort the promise stays open here. If the connection returns first, the next
      // `fetch` fails with the abort instead.
      if (!signal?.aborted) reject(new NetworkError("offline", "Upload failed - network is offline"));
    }, LONGEST_TIME_OFFLINE);
    window.addEventListener("online", online, { once: true });
  });
}
