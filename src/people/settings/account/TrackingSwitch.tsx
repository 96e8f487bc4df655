/** Lets people decide whether their use of the app is recorded. */
import { type ReactNode, useState } from "react";
import { useTranslate } from "../../../core/adapters/i18n";
import { api } from "../../../core/api/api";
import { FeatureFlag, FlagMgr } from "../../../core/config/FlagMgr";
import { authMgr } from "../../../core/session/authMgr";
import { Growl } from "../../../ui-kit/growl/Growl";
import { Icon } from "../../../ui-kit/icons/Icon";
import { SwitchRow } from "../../SwitchRow";
import { saveSettings } from "../saveSettings";
import { useStoredSwitch } from "./useStoredSwitch";

export function TrackingSwitch(): ReactNode {
  const t = useTranslate();
  // Shown as permission but stored as its opposite: a stored `preventTracking` of true gives a
  // switch that is off, and switching on sends `preventTracking: false`.
  const [isAllowed, change] = useStoredSwitch(
    () => !authMgr.hasPreventTracking(),
    async (next) => {
      await saveSettings({ preventTracking: !next });
      new Growl(t("settings.account.tracking.update"), { type: "success" });
      // Belongs to the save: `useStoredSwitch` reads the stored value back after this has ended
      // too, and reports a rejection here like one of the save itself.
      await api.discover();
    },
  );
  // It stays for who has just allowed it again.
  const [isOffered] = useState(
    FlagMgr.has(FeatureFlag.ANALYTICS_OPT_OUT) || FlagMgr.has(FeatureFlag.ANALYTICS_OPT_IN) || !isAllowed,
  );
  // The offer is decided on the first render and kept as state, so allowing again does not take
  // the row away under the user's finger.
  if (!isOffered) return null;

  return (
    <SwitchRow
      className="toggle-push with-details"
      start={<Icon name="lineStatistics" />}
      title={t("settings.account.tracking.activate")}
      text={t("settings.account.tracking.description")}
      status={isAllowed}
      onToggle={(next) => void change(next)}
    />
  );
}
