/** Stands where a part of a screen could not be loaded. */
import type { ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import "./missing-part.css";
import { retryMissingParts } from "./retries";

export function MissingPart(): ReactNode {
  const t = useTranslate();
  return (
    <div className="missing-part" role="status">
      <p>{t("missing-part")}</p>
      <button type="button" title={t("missing-part")} onClick={retryMissingParts}>
        {t("missing-part.retry")}
      </button>
    </div>
  );
}
