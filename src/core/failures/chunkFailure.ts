/** Tells a code file that could not be fetched from other failures, and tells the user. */
import { getGrowlAdapter } from "../adapters/growl";
import { showFailedStart } from "./failedStart";

const name = "Loading chunk";

/** How browsers and the build's loader word it. */
const unfetchable = /dynamically imported module|Importing a module script failed|Unable to preload CSS/i;

/** Gives such failures of every later `import()` one wording. A later try of the same import may succeed. */
export function nameChunkFailures(): void {
  window.addEventListener("vite:preloadError", ({ payload }) => {
    if (unfetchable.test(payload.message)) payload.message = `${name} failed. ${payload.message}`;
  });
}

export function isChunkFailure(error: unknown): boolean {
  const message = (error as { message?: unknown } | null | undefined)?.message;
  return typeof message === "string" && message.startsWith(name);
}

/** A notice over the page that is shown; a start that has no page yet has failed. */
export function showChunkFailure(error?: unknown): void {
  const hasPage = document.getElementById("wrapper")?.hasChildNodes() ?? true;
  if (hasPage) getGrowlAdapter().show({ type: "req-abort-bad-connection" });
  else showFailedStart(error);
}
