/** Stands where a part of a screen could not be loaded. */
import type { ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import "./missing-part.css";

const retries = new Set<() => void>();

/** What one missing part is asked for again, the others are, too: they mostly share the reason. */
export function onRetry(retry: () => void): () => void {
  retries.add(retry);
  return () => void retries.delete(retry);
}

const retryAll = () => retries.forEach((retry) => retry());
window.addEventListener("online", retryAll);

export function MissingPart(): ReactNode {
  const t = useTranslate();
  return (
    <div className="missing-part" role="status">
      <p>{t("missing-part")}</p>
      <button type="button" title={t("missing-part")} onClick={retryAll}>
        {t("missing-part.retry")}
      </button>
    </div>
  );
}
