/** Stands behind the tab that shows a plugin, for people who have closed it. */
import type { ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { EmptyState } from "../../ui-kit/layout/EmptyState";

export interface PluginInTabProps {
  title: string;
  onOpen: () => unknown;
}

export function PluginInTab({ title, onOpen }: PluginInTabProps): ReactNode {
  const t = useTranslate();
  return (
    <EmptyState icon="embeddedPage" title={title} text={t("plugin.in-tab")}>
      <button type="button" className="positive" onClick={() => void onOpen()}>
        {t("plugin.in-tab.open")}
      </button>
    </EmptyState>
  );
}
