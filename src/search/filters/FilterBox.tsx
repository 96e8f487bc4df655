/** The filters of a list, one column for each. */
import type { ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import type { SearchType } from "../../core/api/records";
import { FilterOption } from "../../ui-kit/filters/FilterOption";
import type { ChosenFilters, SearchList } from "../lists/useSearchList";
import { type DateSide, mergeDateFilter, toggleListFilter } from "./changeFilters";
import { DatePicker } from "./DatePicker";
import { FILTER_DEFINITIONS, type FilterKey } from "./filterDefinitions";
import { mergeFilterSuggestions } from "./filterOptions";
import "./filter-box.css";

/**
 * `keys` sets which columns appear and in what order. `list` brings both the chosen filters and
 * the values on offer. `onFilter` gets the whole new set of filters, not just the change.
 */
export interface FilterBoxProps {
  type: SearchType;
  keys: FilterKey[];
  list: SearchList;
  onFilter: (filters: ChosenFilters) => void;
}

/**
 * Nothing is kept here. Each tick or date is worked out from `list.filters` and handed up, so a
 * box changes its tick only when `list` comes back with the new filters. Taking away the last
 * value of a filter drops its key, which is why reading a filter must cope with its absence.
 */
export function FilterBox({ type, keys, list, onFilter }: FilterBoxProps): ReactNode {
  const t = useTranslate();
  const { filters } = list;
  // Chosen values are merged in, so that somebody can untick a value that the service no longer
  // suggests. A key without any choices shows the text for an empty filter.
  const options = mergeFilterSuggestions(list);
  return (
    <div className="section-card search-filter-box">
      {keys.map((key) => (
        <fieldset key={key}>
          <legend>{t(FILTER_DEFINITIONS[type]?.[key] ?? key)}:</legend>
          {key === "updatedAt" ? (
            (["from", "to"] satisfies DateSide[]).map((side) => (
              <DatePicker
                key={side}
                label={t(`searchResult.filtering.date.${side}`)}
                value={filters.updatedAt?.[side]}
                onChange={(date) => onFilter(mergeDateFilter(filters, side, date))}
              />
            ))
          ) : options[key]?.length ? (
            <div className="search-filter-options">
              {options[key].map(({ id, title }) => (
                <FilterOption
                  key={id}
                  title={title}
                  checked={filters[key]?.includes(id) ?? false}
                  onChange={() => onFilter(toggleListFilter(filters, key, id))}
                />
              ))}
            </div>
          ) : (
            <p>{t("searchResult.filtering.empty")}</p>
          )}
        </fieldset>
      ))}
    </div>
  );
}
