/** Marks a row behind which a newer version of the app waits. */
import type { ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import "./settings.css";

export function UpdateMarker(): ReactNode {
  const t = useTranslate();
  return (
    <span className="update-marker" role="img" aria-label={t("about.apps.directDownloadPage.update.ios")} />
  );
}
