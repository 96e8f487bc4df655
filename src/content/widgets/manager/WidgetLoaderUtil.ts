/** Whether a widget may be shown: on this device, and to this user. Blocks have rules of their own. */
import { App } from "../../../core/config/App";
import { Deferred, type DeferredPromise } from "../../../core/deferred";
import type { UserRecord } from "../../../core/api/records";
import { razo } from "../../../core/razo";
import { yq } from "../../../core/yq";
import type { Condition, WidgetVisibility } from "./LegacyWidget";

export interface VisibilityVariables {
  user?: Pick<UserRecord, "groupIDs">;
}

interface VisibilityCheck {
  opts: WidgetVisibility;
  variables: VisibilityVariables;
  isEditor?: boolean;
  deviceVisibility?: string;
}

const environments = new Map([
  ["android", () => App.isAndroid],
  ["ios", () => App.isIOS],
  // Also on phones, whose platform is their own.
  ["web", () => !App.isNative],
  ["compact", () => yq.compact],
  ["wide", () => !yq.compact],
  ["mobile", () => App.isMobile],
  ["native", () => App.isNative],
  ["production", () => App.isProduction],
]);

/**
 * "never" has no entry among the environments, so its test fails everywhere and "none" hides the
 * widget on all devices.
 */
const environmentOfDevices = new Map([
  ["desktop", "web"],
  ["mobile", "mobile"],
  ["none", "never"],
]);

export const WidgetLoaderUtil = {
  // The result is settled before it is returned, which lets removeHidden read its state at once.
  // In the editor everything is shown and no condition is looked at.
  checkWidgetVisibility({
    opts,
    variables,
    isEditor,
    deviceVisibility,
  }: VisibilityCheck): DeferredPromise<void> {
    const result = new Deferred<void>();
    if (isEditor) return result.resolve();
    const { environment, groups } = opts;
    // The device setting counts only where the widget has no environment condition of its own. It
    // is written into the caller's object and stays there. A value that the map doesn't know
    // leaves the condition empty, which means no limit.
    if (!environment.onlyif && !environment.unless) {
      environment.onlyif = environmentOfDevices.get(deviceVisibility ?? "");
    }
    // Both conditions have to hold. Without a user there are no group ids, so a widget limited to
    // certain groups stays hidden.
    const isVisible =
      evaluateCondition(environment, (word) => environments.get(word)?.() === true) &&
      evaluateCondition(groups, (list) => isInGroup(list, variables));
    return isVisible ? result.resolve() : result.reject(new Error("visibility conditions not matched"));
  },
};

/**
 * A missing or blank part sets no limit. " Mobile " is tested as "mobile"; an unknown word fails
 * as onlyif and hides nothing as unless.
 */
function evaluateCondition({ onlyif, unless }: Condition, test: (condition: string) => boolean): boolean {
  const [wanted, unwanted] = [onlyif, unless].map((text) => text?.trim().toLowerCase());
  return (!wanted || test(wanted)) && !(unwanted && test(unwanted));
}

/** The list has lost its capitals, so the user's ids lose theirs, too. */
function isInGroup(list: string, { user }: VisibilityVariables): boolean {
  const ids = user?.groupIDs?.map((id) => id.toLowerCase()) ?? [];
  return list.split(",").some((id) => ids.includes(id));
}

razo.setModule("quillmere.content.loader.util", WidgetLoaderUtil);
