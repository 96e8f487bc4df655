/** Above the hits of one kind: how many there are or how to narrow them down, and their order. */
import { type ReactNode, useState } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { lazyPart } from "../../ui-kit/lazy/lazyPart";
import { countChoices } from "../filters/changeFilters";
import { filtersOf } from "../filters/filterDefinitions";
import { FilterToggle } from "../filters/FilterToggle";
import { useDiscovery } from "../filters/useDiscovery";
import type { SearchTab } from "../lists/useSearchResults";
import type { ChosenFilters, SearchList } from "../lists/useSearchList";
import { SortingDropdown } from "./SortingDropdown";
import "./list-toolbar.css";

/**
 * Shows a row above the hits of one kind, and below it the filter box once it is opened, whose
 * code is loaded separately. The type decides which filters exist: with some there is a toggle,
 * with none a plain count. Chosen filters leave through onFilter, while a new order goes straight
 * to the list through SortingDropdown.
 */
const FilterBox = lazyPart(async () => (await import("../filters/FilterBox")).FilterBox);

export interface ListToolbarProps {
  tab: SearchTab;
  list: SearchList;
  searchTerm: string;
  onFilter: (filters: ChosenFilters) => void;
}

export function ListToolbar({ tab: { type }, list, searchTerm, onFilter }: ListToolbarProps): ReactNode {
  const t = useTranslate();
  // TabbedSearchResults keys this component by tab, so the box is closed again after a change of
  // tab.
  const [isOpen, setIsOpen] = useState(false);
  const keys = filtersOf(type, useDiscovery());
  const count = Object.values(countChoices(list.filters)).reduce((sum, choices) => sum + choices, 0);
  // The tab for all kinds has no type and gets no toolbar. The hooks stand above because they must
  // run in each render.
  if (!type) return null;
  // Chosen filters keep the row even at a total of 0; otherwise the toggle that clears them would
  // vanish with the hits.
  return (
    <>
      {(list.total > 0 || count > 0) && (
        <div className="search-list-toolbar">
          {keys.length > 0 ? (
            <FilterToggle
              {...{ count }}
              active={isOpen}
              onToggle={() => setIsOpen(!isOpen)}
              onClear={() => onFilter({})}
            />
          ) : (
            <p>{t("pagination.showing", list.entries.length, list.total)}</p>
          )}
          <SortingDropdown {...{ type, list, searchTerm }} />
        </div>
      )}
      {isOpen && <FilterBox {...{ type, keys, list, onFilter }} />}
    </>
  );
}
