/** Stands where a feed has no posts yet. */
import type { ReactNode } from "react";
import { useTranslate } from "../../../core/adapters/i18n";
import { EmptyState } from "../../../ui-kit/layout/EmptyState";

export interface EmptyFeedProps {
  /** The newest posts are left out, and there are no others. */
  isPastEnd?: boolean;
  onReload: () => unknown;
}

export function EmptyFeed({ isPastEnd = false, onReload }: EmptyFeedProps): ReactNode {
  const t = useTranslate();
  if (isPastEnd) {
    return (
      <EmptyState
        icon="article"
        title={t("archive.end.title")}
        text={t("archive.end")}
        className="blank-slate"
      />
    );
  }
  return (
    <EmptyState icon="article" title={t("feed.empty.title")} text={t("feed.empty")} className="blank-slate">
      <button type="button" className="button" onClick={() => void onReload()}>
        {t("feed.error.reload")}
      </button>
    </EmptyState>
  );
}
