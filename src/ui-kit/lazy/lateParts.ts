/** Tells of code that is late. */
import { i18n } from "../../core/i18n/i18n";
import { startAnew } from "../../core/session/startAnew";
import { Growl } from "../growl/Growl";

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
    const action = { text: i18n.get("missing-part.retry"), run: () => startAnew() };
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
