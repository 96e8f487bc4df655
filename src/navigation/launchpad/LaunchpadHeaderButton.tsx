/** The launchpad's place in the header bar. */
import { type ReactNode, useEffect, useState } from "react";
import type { LaunchpadApp } from "../../core/api/records";
import { authMgr } from "../../core/session/authMgr";
import { Launchpad } from "./Launchpad";
import { fetchLaunchpadApps } from "./launchpadApps";

export function LaunchpadHeaderButton(): ReactNode {
  const [apps, setApps] = useState<LaunchpadApp[]>([]);
  useEffect(() => {
    // A failed load registers itself for the next `menuRefreshed`, and `once` limits that to one
    // retry per failure. After a success nothing is registered. Meanwhile the launchpad has an
    // empty list.
    const load = () => void fetchLaunchpadApps(() => authMgr.once("menuRefreshed", load)).then(setApps);
    load();
  }, []);
  return <Launchpad apps={apps} />;
}
