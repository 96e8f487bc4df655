/** Tells a code file that could not be fetched from other failures, and tells the user. */
import { getGrowlAdapter } from "../adapters/growl";
import { getI18nAdapter } from "../adapters/i18n";
import { yq } from "../yq";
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
  if (hasPage) void tellWhy();
  else showFailedStart(error);
}

async function tellWhy(): Promise<void> {
  if (!(await tellIfOutdated())) getGrowlAdapter().show({ type: "req-abort-bad-connection" });
}

/**
 * Who keeps the app open for weeks asks for files of a version that the server no longer has. Then only a new start
 * helps, which the user is offered. Answers whether that is so.
 */
export async function tellIfOutdated(): Promise<boolean> {
  if (!(await isOutdated())) return false;
  const text = getI18nAdapter().get("error.app-outdated.reload");
  // It is there already: the notice comes after the app's first page.
  const run = async () => (await import("../session/reload")).reload();
  getGrowlAdapter().show({ type: "app-outdated" }, { sticky: true, action: { text, run } });
  return true;
}

async function isOutdated(): Promise<boolean> {
  try {
    const startPage = await fetch("/", { cache: "no-cache", signal: AbortSignal.timeout(3000) });
    const [, commitHash] = /commitHash: "(\w+)"/.exec(await startPage.text()) ?? [];
    return commitHash !== undefined && commitHash !== yq.commitHash;
  } catch {
    return false;
  }
}
