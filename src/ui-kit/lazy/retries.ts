/** Whoever asks for one missing part of the app again gets the others, too: they mostly share the reason. */
import { tellIfOutdated } from "../../core/failures/chunkFailure";
import { i18n } from "../../core/i18n/i18n";
import { reload } from "../../core/session/reload";
import { Growl } from "../growl/Growl";

const retries = new Set<() => void>();

/** Answers the function that takes the retry back. */
export function onRetry(retry: () => void): () => void {
  retries.add(retry);
  return () => void retries.delete(retry);
}

export function retryMissingParts(): void {
  retries.forEach((retry) => retry());
}

/** For a part that has no place of its own to say so. Calls back once. */
export async function tellOfMissingPart(retry: () => void): Promise<void> {
  if (await tellIfOutdated()) return;
  const forget = onRetry(() => {
    forget();
    notice.remove();
    retry();
  });
  const notice = new Growl(i18n.get("missing-part.of-app"), {
    type: "error",
    sticky: true,
    action: { text: i18n.get("missing-part.retry"), run: retryMissingParts },
  });
}

const PATIENCE = 15_000;

/** One notice stands for all of them. */
let lateParts = 0;
let lateNotice: HTMLElement | undefined;

/**
 * For what the user waits for. A browser never asks twice for a file that nobody answers for: only a new start does.
 * Answers the function that ends the waiting.
 */
export function waitForPart(): () => void {
  let isLate = false;
  const timer = setTimeout(() => {
    isLate = true;
    lateParts += 1;
    if (lateParts > 1) return;
    const action = { text: i18n.get("missing-part.retry"), run: reload };
    lateNotice = new Growl(i18n.get("missing-part.late"), { sticky: true, action });
  }, PATIENCE);
  return () => {
    clearTimeout(timer);
    if (!isLate) return;
    isLate = false;
    lateParts -= 1;
    if (lateParts === 0) lateNotice?.remove();
  };
}

export async function tellOfLatePart<Part>(arrival: Promise<Part>): Promise<Part> {
  const stopWaiting = waitForPart();
  try {
    return await arrival;
  } finally {
    stopWaiting();
  }
}

window.addEventListener("online", retryMissingParts);
