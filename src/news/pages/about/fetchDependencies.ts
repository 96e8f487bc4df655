/** Reads which libraries the app contains, from a file that lies beside it. */
import { containerBridge } from "../../../core/adapters/containerBridge";

export interface Dependency {
  name: string;
  licenseText?: string;
}

/** Without the file there is nothing to tell. */
export async function fetchDependencies(signal: AbortSignal): Promise<Dependency[]> {
  const response = await fetch(containerBridge().getMutableStaticFilePath("dependencies.json"), { signal });
  return response.ok ? ((await response.json()) as Dependency[]) : [];
}
