/** The values of one profile field, to be chosen from. */
import { type ReactNode, useState } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { useProfileFieldValues } from "../../core/people/useProfileFieldValues";
import { FilterOption } from "../../ui-kit/filters/FilterOption";
import { SearchInput } from "../../ui-kit/search-field/SearchInput";
import { SectionSpinner } from "../../ui-kit/spinner/LoaderSpinner";
import { useLoadMoreAtBottom } from "../../ui-kit/scroll-end/useLoadMoreAtBottom";
import { buildProfileFieldFilter, type DirectoryFilterState } from "./directoryFilter";

/**
 * The slug says which field's values are loaded and reported; the title only serves the
 * placeholder.
 */
export interface FilterValueListProps {
  slug: string;
  title: string;
  filter: DirectoryFilterState;
  onChange: (slug: string, value: string) => void;
}

export function FilterValueList({ slug, title, filter, onChange }: FilterValueListProps): ReactNode {
  const t = useTranslate();
  const [query, setQuery] = useState("");
  // Splits the filter into this field's values and the rest. For "city" in { city: ["Bonn"], team:
  // ["Sales"] }, chosen is ["Bonn"] and others holds just the team.
  const { [slug]: chosen = [], ...others } = filter;
  // The field's own choices are left out of the question. With them, choosing "Bonn" would narrow
  // the list to people in Bonn, and a second city could hardly be added.
  const asked = { query, ...buildProfileFieldFilter(others) };
  const { data = [], isLoading, isError, ...pages } = useProfileFieldValues(slug, asked);
  // False while a page is loading, so that reaching the end does not ask twice, and after an
  // error, so that loading waits for the button instead of repeating by itself.
  const canLoad = pages.hasNextPage && !pages.isFetching && !isError;
  const end = useLoadMoreAtBottom(canLoad, () => void pages.fetchNextPage());
  // What was chosen can be taken back, even if nobody has it together with the other values.
  const missing = query ? [] : chosen.filter((value) => !data.includes(value));
  // Chosen values that are not loaded come first. Once a later page brings one, it drops out of
  // missing and appears at its place in data, so it is not listed twice. During a search just the
  // matches are shown.
  const values = [...missing, ...data];
  return (
    <>
      <SearchInput
        placeholder={t("search.placeholder", title)}
        enableDebounce
        onQuery={setQuery}
        onClear={() => setQuery("")}
      />
      <div className="filter-values">
        {values.map((value) => (
          <FilterOption
            key={value}
            title={value.trim() ? value : t("network.no-data")}
            checked={chosen.includes(value)}
            onChange={() => onChange(slug, value)}
          />
        ))}
        {isLoading && <SectionSpinner />}
        {isError && (
          <button type="button" className="light" onClick={() => void pages.refetch()}>
            {t("feed.error.reload")}
          </button>
        )}
        {values.length === 0 && !isLoading && !isError && <p>{t("network.blank-slate.search")}</p>}
        <div ref={end} />
      </div>
    </>
  );
}
