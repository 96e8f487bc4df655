/** Gives components and embedded front ends the app's notices, flags, texts and runtime. */
import { containerBridge } from "../../core/adapters/containerBridge";
import { setFeatureFlagAdapter } from "../../core/adapters/featureFlags";
import { setGrowlAdapter } from "../../core/adapters/growl";
import { setI18nAdapter } from "../../core/adapters/i18n";
import { getRuntimeAdapter } from "../../core/adapters/runtime";
import { App } from "../../core/config/App";
import { type FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import { i18n } from "../../core/i18n/i18n";
import { razo } from "../../core/razo";
import { authMgr } from "../../core/session/authMgr";

/**
 * Has to finish before the navigation starts, since pages use these adapters, and needs the texts
 * loaded: initializeApp awaits i18n.loaded first.
 */
export async function connectAdapters(): Promise<void> {
  await containerBridge().initializeRuntime();
  razo.setModule("quillmere.bridge", containerBridge());
  razo.setModule("quillmere.getRuntimeAdapter", getRuntimeAdapter);

  const { Growl } = await import("../../ui-kit/growl/Growl");
  setGrowlAdapter({ show: (message, options) => new Growl(message, options) });
  // Asks FlagMgr at each call, so a flag that changes later is seen. The locales below are read
  // once, here.
  setFeatureFlagAdapter({ has: (flag) => FlagMgr.has(flag as FeatureFlag) });
  setI18nAdapter({
    locale: i18n.getClientLanguage().locale,
    contentLocale: authMgr.getUserConfig("locale"),
    useInformalTranslations: Boolean(App.getWhitelabelOption("useInformalLanguage")),
    // Callers pass values one by one, i18n.get takes them as one array: get("k", "a", "b") hands
    // on ["a", "b"].
    get: (key, ...values) => i18n.get(key, values, undefined, true),
  });
}
