/** The filters of large screens, side by side. */
import type { ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import type { ProfileField } from "../../core/api/records";
import { getProfileFieldLabel } from "../../core/people/profileFields";
import { plainText } from "../../ui-kit/html/sanitize";
import { countValues, type DirectoryFilterState } from "./directoryFilter";
import { DirectoryFilterItem } from "./DirectoryFilterItem";
import { FilterValueList } from "./FilterValueList";

/**
 * What the bar and the phone layer have in common. Neither keeps the filter itself: they show the
 * one passed in and report changes to its owner.
 */
export interface DirectoryFilterProps {
  /** Those that people can be found by. */
  fields: ProfileField[];
  /**
   * The chosen values by the slug of their field. A field may have no entry, so readers fall back
   * to zero or an empty list.
   */
  filter: DirectoryFilterState;
  /** Chooses a value, or takes it back. */
  onChange: (slug: string, value: string) => void;
  onClear: () => void;
}

/**
 * Reduces the label to plain text, as it also ends up in placeholders, where markup would be shown
 * literally.
 */
export const filterTitle = (field: ProfileField): string => plainText(getProfileFieldLabel(field).title);

/**
 * Every value list gets the whole filter, not just its own part, because the choices in the other
 * fields narrow what it offers.
 */
export function FilterBar({ fields, filter, onChange, onClear }: DirectoryFilterProps): ReactNode {
  const t = useTranslate();
  return (
    <div className="directory-filters" role="group" aria-label={t("network.filters")}>
      {fields.map((field) => {
        const { slug } = field;
        const title = filterTitle(field);
        return (
          <DirectoryFilterItem key={slug} title={title} count={filter[slug]?.length ?? 0}>
            <FilterValueList {...{ slug, title, filter, onChange }} />
          </DirectoryFilterItem>
        );
      })}
      <button type="button" className="light" disabled={countValues(filter) === 0} onClick={onClear}>
        {t("network.clear-all")}
      </button>
    </div>
  );
}
