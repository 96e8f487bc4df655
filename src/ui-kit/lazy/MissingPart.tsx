/** Stands where a part of a screen could not be loaded. */
import type { ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import "./missing-part.css";
import { startAnew } from "../../core/session/startAnew";

export interface MissingPartProps {
  /** For what another request may bring. Lost code only comes with a new start. */
  onRetry?: () => void;
}

export function MissingPart({ onRetry = () => void startAnew() }: MissingPartProps): ReactNode {
  const t = useTranslate();
  return (
    <div className="missing-part" role="status">
      <p>{t("missing-part")}</p>
      <button type="button" title={t("missing-part")} onClick={onRetry}>
        {t("missing-part.retry")}
      </button>
    </div>
  );
}
