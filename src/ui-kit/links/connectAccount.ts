/**
 * Leads to the sign-in of an outside service. A browser goes there and comes back to the same page; a native shell opens
 * a tab, after which the account may have changed.
 */
import { getRuntimeAdapter } from "../../core/adapters/runtime";
import type { ConnectedAccount } from "../../core/api/records";
import { App } from "../../core/config/App";
import { i18n } from "../../core/i18n/i18n";
import { integrationsClient, integrationsKey } from "../../core/integrations/useIntegrations";
import { navigationMgr } from "../../core/page/navigationMgr";
import { inFrame } from "../../core/session/embedMode";
import { queryCache } from "../../core/state/queryCache";
import { defaultOnError } from "../errors/defaultOnError";
import { leaveFor } from "./leaveFor";
import { settings } from "./settings";

export async function connectAccount(target: ConnectedAccount["target"], title: string): Promise<void> {
  if (!App.isNative) {
    leaveFor(integrationsClient.createLoginUrl(target, currentAddress()));
    return;
  }
  const returnURL = settings().integrationLoginReturnURL ?? "";
  const url = integrationsClient.createLoginUrl(target, returnURL);
  try {
    const tab = await getRuntimeAdapter().openTab({ url, title, pattern: `${returnURL}*` });
    tab.addListener("closed", () => void queryCache.invalidateQueries({ queryKey: integrationsKey }));
  } catch {
    defaultOnError(i18n.get("settings.account.connected-accounts.detail.login.error"));
  }
}

/** Phones do not show where they are in the address bar. */
function currentAddress(): string {
  const path = App.isMobile && navigationMgr()?.getCurrentURL();
  return path ? new URL(inFrame(`/${path}`), location.origin).href : location.href;
}
