/** The launchpad's place in the header bar. */
import { type ReactNode, useEffect, useState } from "react";
import type { LaunchpadApp } from "../../core/api/records";
import { Launchpad } from "./Launchpad";
import { fetchLaunchpadApps } from "./launchpadApps";

export function LaunchpadHeaderButton(): ReactNode {
  const [apps, setApps] = useState<LaunchpadApp[]>([]);
  useEffect(() => void fetchLaunchpadApps().then(setApps), []);
  return <Launchpad apps={apps} />;
}
