/** The orders in which the launchpad shows its apps. */
import type { LaunchpadApp } from "../../core/api/records";

export enum LaunchpadSortMode {
  MOST_USED = "mostUsed",
  ALPHABETICAL = "alphabetical",
}

/** Apps that are used alike keep the tenant's order. */
export function sortApps(apps: LaunchpadApp[], mode: LaunchpadSortMode): LaunchpadApp[] {
  return mode === LaunchpadSortMode.ALPHABETICAL
    ? apps.toSorted((a, b) => a.label.localeCompare(b.label))
    : apps.toSorted((a, b) => (b.usageCount ?? 0) - (a.usageCount ?? 0));
}
