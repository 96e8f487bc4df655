/** The libraries in the app, with their licences. */
import type { ReactNode } from "react";

export function DependenciesRoute(): ReactNode {
  return null;
}
