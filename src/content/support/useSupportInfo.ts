/** What is known here of the app, the device and the user, for the support. */
import { useI18nAdapter } from "../../core/adapters/i18n";
import { App } from "../../core/config/App";
import { authMgr } from "../../core/session/authMgr";
import type { SupportMailInfo } from "./buildSupportMailBody";

export function useSupportInfo(): SupportMailInfo {
  const { locale: clientLocale, contentLocale } = useI18nAdapter();
  return {
    version: App.version,
    slug: App.branchSlug,
    platform: App.platform ?? "web",
    osVersion: App.osVersion,
    device: App.deviceInfo?.model,
    userAgent: navigator.userAgent,
    user: authMgr.getUser(),
    locale: contentLocale ?? clientLocale,
    clientLocale,
  };
}
