/** The outside services at which people can have an account. */
import type { ReactNode } from "react";
import { containerBridge } from "../../../core/adapters/containerBridge";
import "../settings.css";

/**
 * Keyed by integration target. A further service needs its name here and a logo file called after
 * its key, such as `ms365.svg`.
 */
const names: Record<string, string | undefined> = { ms365: "Microsoft 365" };

export const getIntegrationDisplayName = (target: string): string => names[target] ?? "";

export function IntegrationLogo({ target }: { target: string }): ReactNode {
  // Without a name there is no logo either, so no file is asked for.
  if (!names[target]) return null;
  const logo = containerBridge().getMutableStaticFilePath(`${target}.svg`);
  return <img className="service-logo" src={logo} alt="" />;
}
