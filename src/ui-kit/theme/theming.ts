/** Writes the tenant's look and the device's safe area into the page's style elements. */
import type { BranchRecord } from "../../core/api/records";

export interface Theming {
  branchID?: string;
  css: string;
}

export async function applyTheming(
  _branch: BranchRecord | null | undefined,
  _initial?: boolean,
): Promise<void> {}

/** What `applyTheming` applied last. */
export function getCurrentTheming(): Theming | undefined {
  return undefined;
}

export function applySafeAreaInsets(): void {}
