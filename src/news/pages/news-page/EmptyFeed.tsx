/** Stands where a feed has no posts yet. */
import type { ReactNode } from "react";
import { useTranslate } from "../../../core/adapters/i18n";
import { EmptyState } from "../../../ui-kit/layout/EmptyState";

export function EmptyFeed({ onReload }: { onReload: () => unknown }): ReactNode {
  const t = useTranslate();
  return (
    <EmptyState icon="article" title={t("feed.empty.title")} text={t("feed.empty")} className="blank-slate">
      <button type="button" className="button" onClick={() => void onReload()}>
        {t("feed.error.reload")}
      </button>
    </EmptyState>
  );
}
