/** Tells a code file that could not be fetched from other failures, and tells the user. */
import { getGrowlAdapter } from "../adapters/growl";

/** The chunk loader's failures begin with these words; a later try of the same import may succeed. */
export function isChunkFailure(error: unknown): boolean {
  const message = (error as { message?: unknown } | null | undefined)?.message;
  return typeof message === "string" && message.startsWith("Loading chunk");
}

/** Shows nothing before the start has brought up the notices. */
export function showChunkFailure(): void {
  getGrowlAdapter().show({ type: "req-abort-bad-connection" });
}
