import type { StoredUser } from "../../state";

/** Whoever has left the company is found by nobody, cannot sign in, and is signed out everywhere. */
export function isActive({ enabled, deactivatedAt }: StoredUser): boolean {
  return enabled !== false && !deactivatedAt;
}
