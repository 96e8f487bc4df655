/** The app's version, with everything the support may ask for at one press. */
import type { ReactNode } from "react";
import { useTranslate } from "../../../core/adapters/i18n";
import { App } from "../../../core/config/App";
import { defaultOnError } from "../../../ui-kit/errors/defaultOnError";
import { Growl } from "../../../ui-kit/growl/Growl";
import { ListRow } from "../../../ui-kit/layout/ListRow";
import { buildSupportMailBody } from "../../../content/support/buildSupportMailBody";
import { useSupportInfo } from "../../../content/support/useSupportInfo";
import { CopyButton } from "./CopyButton";

/**
 * Shows the version number in a row that ends in a button for copying the support details.
 * CopyButton does the copying and calls back: success brings up a growl, a failure goes to
 * defaultOnError.
 */
export function AppVersion(): ReactNode {
  const t = useTranslate();
  // Built on each render, so a press copies what useSupportInfo had answered by the last one.
  const details = buildSupportMailBody(useSupportInfo());
  return (
    <ListRow
      className="item"
      title={t("version.number", App.version)}
      end={
        <CopyButton
          text={details.trim()}
          onSuccess={() => new Growl(t("version.copied-to-clipboard"), { type: "success" })}
          onError={defaultOnError}
        />
      }
    />
  );
}
