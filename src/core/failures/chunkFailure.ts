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

/** How browsers and the build's loader word it, also when a file that others take something from has come empty. */
const unfetchable =
  /dynamically imported module|Importing a module script failed|Unable to preload CSS|provide an export named|Importing binding name/i;

/** Gives such failures of every later `import()` one wording. */
export function nameChunkFailures(): void {
  Object.assign(globalThis, { refuseEmptyCode });
  window.addEventListener("vite:preloadError", ({ payload }) => {
    if (unfetchable.test(payload.message)) payload.message = `${name} failed. ${payload.message}`;
  });
}

/** The build hands over the module of every `import()` from which something is taken. */
function refuseEmptyCode(module: object): object {
  if (Object.keys(module).length === 0) throw new Error(`${name} failed. It is empty.`);
  return module;
}

export function isChunkFailure(error: unknown): boolean {
  const message = (error as { message?: unknown } | null | undefined)?.message;
  return typeof message === "string" && message.startsWith(name);
}

export interface LostCode {
  /** Of the page that needs it. Default: the one that is open. */
  path?: string;
  /** Every page lacks it, not only the one that is open. */
  isOfShell?: boolean;
}

/** A notice over the page that is shown, with a new start as the way on. A start that has no page yet has failed. */
export function showChunkFailure(error?: unknown, lost: LostCode = {}): void {
  const hasPage = document.getElementById("wrapper")?.hasChildNodes() ?? true;
  if (hasPage) void offerNewStart(lost);
  else showFailedStart(error);
}

/** Whoever keeps the app open for weeks asks for files of a version that the server no longer has. */
async function offerNewStart({ path, isOfShell = false }: LostCode): Promise<void> {
  const version = await servedVersion();
  const isOutdated = version !== undefined && version !== yq.commitHash;
  const i18n = getI18nAdapter();
  const text = i18n.get(isOutdated ? "error.app-outdated.reload" : "missing-part.retry");
  // It is there already: the notice comes after the app's first page.
  const run = async () => (await import("../session/startAnew")).startAnew(path);
  let notice: string | { type: string } = i18n.get("missing-part.of-app");
  if (isOutdated) notice = { type: "app-outdated" };
  else if (version === undefined) notice = { type: "req-abort-bad-connection" };
  getGrowlAdapter().show(notice, {
    type: isOutdated ? undefined : "error",
    sticky: true,
    endsWithPage: !isOfShell,
    action: { text, run },
  });
}
