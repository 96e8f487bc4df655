/** The app's version, to be read out or copied. */
import type { ReactNode } from "react";
import { App } from "../../../core/config/App";

export function AppVersion(): ReactNode {
  return <p>{App.version}</p>;
}
