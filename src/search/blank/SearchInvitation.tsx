/** Stands where nobody has searched for anything yet. */
import type { ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { EmptyState } from "../../ui-kit/layout/EmptyState";

export function SearchInvitation(): ReactNode {
  const t = useTranslate();
  return (
    <EmptyState icon="search" title={t("search.empty-state-title")} text={t("search.empty-state-subtitle")} />
  );
}
