/** Stable ids: the same name always gives the same id, so links in texts and tests keep working. */
import { createHash } from "node:crypto";
import type { Id } from "../../src/core/api/records";

export function idOf(kind: string, name: string): Id {
  return createHash("sha256").update(`${kind}:${name}`).digest("hex").slice(0, 24);
}
