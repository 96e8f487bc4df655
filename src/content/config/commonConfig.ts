/** What all forms of widgets and blocks are opened with. */
import { i18n } from "../../core/i18n/i18n";
import { authMgr } from "../../core/session/authMgr";
import type { ConfigMessages } from "../../ui-kit/form-kit/ConfigI18nProvider";
import { loadGroupOptions } from "./WidgetVisibilityValues";

export type { CommonConfigProps } from "../../ui-kit/form-kit/config-form/WidgetConfigForm";

/** From the English text that a form writes to the key of the text that the user reads. */
export type ConfigMessageKeys = Record<string, string>;

const common = (name: string) => `widgets.config.common.${name}`;

const commonConfigMessageKeys: ConfigMessageKeys = {
  General: common("general"),
  Title: common("title"),
  "Device visibility": common("device-visibility"),
  "Set on which devices <0/>this widget should be visible.": common("device-visibility.label"),
  "Hint: Set on which devices this widget should be visible.": common("device-visibility.aria-label"),
  Desktop: common("device-visibility.desktop"),
  Mobile: common("device-visibility.mobile"),
  "Visibility in the app": common("group-visibility"),
  "For all users": common("group-visibility.type.all"),
  "For selected groups": common("group-visibility.type.selected"),
  "Search groups...": common("group-visibility.placeholder"),
  "Loading groups...": common("group-visibility.loading"),
  "No groups found.": common("group-visibility.no-options"),
  "Remove group from selection": common("group-visibility.remove-item"),
  True: common("true"),
  False: common("false"),
  Cancel: common("cancel-button"),
  OK: common("ok-button"),
};

/** The catalogue of a form: the texts that all forms share, and its own. */
export const configMessages = (own: ConfigMessageKeys = {}): ConfigMessages =>
  Object.fromEntries(
    Object.entries({ ...commonConfigMessageKeys, ...own }).map(([text, key]) => [
      text,
      i18n.get(key, null, text),
    ]),
  );

/** Whether the user may choose the groups that see a widget. */
export function isWidgetAdmin(): boolean {
  if (/^(?:admin|editor)$/.test(authMgr.getUser()?.role?.type ?? "")) return true;
  return authMgr.hasRight("ACCESS_ADMIN") && authMgr.hasRight("CREATE_INSTALLATION");
}

export const commonConfigProps = () => ({ isAdmin: isWidgetAdmin(), loadGroups: loadGroupOptions });
