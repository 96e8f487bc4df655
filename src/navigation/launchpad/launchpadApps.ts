/** The apps of the company's launchpad. */
import { ApiClient } from "../../core/api/ApiClient";
import type { LaunchpadApp } from "../../core/api/records";
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";

export function isLaunchpadEnabled(): boolean {
  return FlagMgr.has(FeatureFlag.LAUNCHPAD);
}

/** An empty list when the apps cannot be loaded: the launchpad is an extra that must not disturb. */
export async function fetchLaunchpadApps(onFailure?: () => void): Promise<LaunchpadApp[]> {
  try {
    const answer = await new ApiClient({ baseUrl: "" }).get<{ data?: LaunchpadApp[] } | null>({
      endpoint: "/api/launchpad/apps",
    });
    return answer?.data?.filter(({ url }) => Boolean(url)) ?? [];
  } catch {
    onFailure?.();
    return [];
  }
}
