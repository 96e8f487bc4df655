/*
 * Shows the row for signing out and calls api.logout, with a busy flag that guards against a
 * second request and shows the spinner.
 */
import { type ReactNode, useState } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { api } from "../../core/api/api";
import { inTime } from "../../core/api/inTime";
import { App } from "../../core/config/App";
import { defaultOnError } from "../../ui-kit/errors/defaultOnError";
import { Icon } from "../../ui-kit/icons/Icon";
import { ListRow } from "../../ui-kit/layout/ListRow";
import { LoaderSpinner } from "../../ui-kit/spinner/LoaderSpinner";

/** Ends the session on this device. The app then starts anew. */
export function SignOutRow(): ReactNode {
  const t = useTranslate();
  const [isBusy, setBusy] = useState(false);
  const signOut = async () => {
    if (isBusy) return;
    // Leaves before the busy flag is set, so the row stays usable and no request goes out.
    if (App.isInPublicSimulationMode) {
      defaultOnError({ type: "callNotAllowedInSimulatedMode" });
      return;
    }
    setBusy(true);
    try {
      await inTime(api.logout("settings: normal logout"));
    } catch (error) {
      // Reset after a failure alone, to allow another try. After success the row keeps its spinner
      // and ignores further clicks.
      setBusy(false);
      defaultOnError(error);
    }
  };
  return (
    <ListRow
      start={<Icon name="logout" />}
      title={t("settings.account.logout")}
      end={isBusy && <LoaderSpinner asRelative />}
      onClick={() => void signOut()}
    />
  );
}
