/** The address at which a single sign-on starts. It names the address that the provider sends the user back to. */
import type { SSOConfig } from "../../core/api/records";
import { addParameters } from "../../core/common/addParameters";
import { App } from "../../core/config/App";
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import { authMgr } from "../../core/session/authMgr";
import { yq } from "../../core/yq";
import { sanitizeURL } from "../../ui-kit/html/sanitize";
import { settings } from "../../ui-kit/links/settings";
import { startParameters } from "../../core/session/startParameters";

/** A provider, or the complete start address of one. */
export type SSOProvider = Partial<SSOConfig>;

/** Inside a native shell the sign-on ends on a page that the shell recognises. */
export const integrationLoginReturnURL = (): string => settings().integrationLoginReturnURL ?? "";

/** An embedding page lets nobody sign in inside its frame. */
export function opensInPopup(): boolean {
  const { embedMode, openSSOFlowInPopup } = startParameters;
  return (
    openSSOFlowInPopup || (embedMode !== "" && FlagMgr.has(FeatureFlag.START_EMBEDDED_SSO_FLOW_IN_POPUP))
  );
}

export function startAddress({ baseURL, type = "", id = "" }: SSOProvider): string {
  const start =
    sanitizeURL(baseURL) ?? `${App.system.baseURL}/auth/${type.toLowerCase()}/${encodeURIComponent(id)}`;
  return addParameters(start, {
    deployedSlug: App.branchSlug ?? "",
    returnURL: returnAddress(),
    clientVersion: yq.version,
    osVersion: App.osVersion,
    platform: yq.platform,
  });
}

function returnAddress(): string {
  if (App.isNative) return integrationLoginReturnURL();
  const area = authMgr.isControlPanel() ? "/control" : authMgr.isPrivilegedArea() ? "/admin" : "";
  return addParameters(location.origin + area + (yq.simulated ?? ""), {
    embedMode: startParameters.embedMode || undefined,
    SSOFlowInPopup: opensInPopup() ? "true" : undefined,
    SSOFlowInTeamsPopup: startParameters.openSSOFlowInTeamsPopup ? "true" : undefined,
  });
}
