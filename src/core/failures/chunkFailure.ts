/**
 * Tells a code file that could not be fetched from other failures, and tells the user. As the standard for modules has
 * it, such a file stays lost until the page is loaded anew.
 */
import { getGrowlAdapter } from "../adapters/growl";
import { getI18nAdapter } from "../adapters/i18n";
import { yq } from "../yq";
import { showFailedStart } from "./failedStart";
import { servedVersion } from "./servedVersion";

const name = "Loading chunk";

/** How browsers and the build's loader word it. */
const unfetchable = /dynamically imported module|Importing a module script failed|Unable to preload CSS/i;

/** Gives such failures of every later `import()` one wording. */
export function nameChunkFailures(): void {
  window.addEventListener("vite:preloadError", ({ payload }) => {
    if (unfetchable.test(payload.message)) payload.message = `${name} failed. ${payload.message}`;
  });
}

export function isChunkFailure(error: unknown): boolean {
  const message = (error as { message?: unknown } | null | undefined)?.message;
  return typeof message === "string" && message.startsWith(name);
}

/**
 * A notice over the page that is shown, with a new start as the way on: to the same page, or to the one at `path`. A
 * start that has no page yet has failed.
 */
export function showChunkFailure(error?: unknown, path?: string): void {
  const hasPage = document.getElementById("wrapper")?.hasChildNodes() ?? true;
  if (hasPage) void offerNewStart(path);
  else showFailedStart(error);
}

/** Whoever keeps the app open for weeks asks for files of a version that the server no longer has. */
async function offerNewStart(path?: string): Promise<void> {
  const version = await servedVersion();
  const isOutdated = version !== undefined && version !== yq.commitHash;
  const i18n = getI18nAdapter();
  const text = i18n.get(isOutdated ? "error.app-outdated.reload" : "missing-part.retry");
  // It is there already: the notice comes after the app's first page.
  const run = async () => (await import("../session/startAnew")).startAnew(path);
  const notice = isOutdated ? { type: "app-outdated" } : i18n.get("missing-part.of-app");
  getGrowlAdapter().show(notice, {
    type: isOutdated ? undefined : "error",
    sticky: true,
    action: { text, run },
  });
}
