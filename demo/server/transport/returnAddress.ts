/** Ways back into the app from pages of the platform. They lead to the tenant's own addresses only. */
import type { Platform } from "../platform/Platform";
import { invalid } from "../platform/Refusal";
import { isOwnOrigin } from "./otherOrigins";

/** The address to return to with more parameters in its query, or a refusal for any foreign address. */
export function returnAddress(
  platform: Platform,
  address: string | undefined,
  parameterName: string,
  parameters: Record<string, string>,
): string {
  const target = URL.canParse(address ?? "") ? new URL(address!) : undefined;
  if (!target || !isAllowed(platform, target)) throw invalid(parameterName);
  for (const [name, value] of Object.entries(parameters)) target.searchParams.set(name, value);
  return target.href;
}

function isAllowed(platform: Platform, target: URL): boolean {
  const loggedInPage = platform.state.app.settings?.integrationLoginReturnURL;
  return isOwnOrigin(platform, target.origin) || target.origin + target.pathname === loggedInPage;
}
