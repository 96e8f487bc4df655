/** Front ends of other makers that run inside the app, by name. */
import type { Settings } from "../core/api/records";
import { App } from "../core/config/App";

export function getMicroFrontendRegistry(): NonNullable<Settings["microFrontends"]> {
  return App.appConfig.settings?.microFrontends ?? {};
}
