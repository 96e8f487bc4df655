/** The apps of the company's launchpad. */
import type { LaunchpadApp } from "../api/records";

export function isLaunchpadEnabled(): boolean {
  return false;
}

/** An empty list when the apps cannot be loaded. */
export async function fetchLaunchpadApps(): Promise<LaunchpadApp[]> {
  return [];
}
