/** Opens the filter box, and takes all filters away again. */
import type { ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { CountBadge } from "../../ui-kit/filters/CountBadge";
import { Icon } from "../../ui-kit/icons/Icon";

export interface FilterToggleProps {
  /** How many values are chosen. */
  count: number;
  /** Whether the box is open. */
  active: boolean;
  onToggle: () => void;
  onClear: () => void;
}

export function FilterToggle({ count, active, onToggle, onClear }: FilterToggleProps): ReactNode {
  const t = useTranslate();
  return (
    <div>
      <button type="button" className="button" aria-expanded={active} onClick={onToggle}>
        <CountBadge amount={count}>
          <Icon name="settings" />
        </CountBadge>
        {t("searchResult.filtering.label")}
      </button>
      {count > 0 && (
        <button type="button" className="light" onClick={onClear}>
          {t("searchResult.filtering.clear")}
        </button>
      )}
    </div>
  );
}
