/** The field in the header of the phone's search. What it holds is shared with the results below. */
import { type ReactNode, useState } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import {
  selectActiveTab,
  selectSearchQuery,
  setActiveTab,
  setSearchQuery,
} from "../../core/state/mobileSearchSlice";
import { store, useStore } from "../../core/state/store";
import { decodeHTML } from "../../ui-kit/html/sanitize";
import { SearchInput } from "../../ui-kit/search-field/SearchInput";
import { toSearchTerm } from "../../ui-kit/search-field/searchTerm";
import { everything } from "../lists/useSearchResults";
import { trackSearch } from "../../core/reporting/trackSearch";

/**
 * The search term lives in the store, while the text as typed stays in the input. Debounced typing
 * and Enter both go through search, and clear empties the query by itself.
 */
export function MobileSearchField(): ReactNode {
  const t = useTranslate();
  const query = useStore(selectSearchQuery);
  /** What was typed here stays as it was typed. */
  const [typed, setTyped] = useState<string>();

  const search = (text: string) => {
    const term = toSearchTerm(text);
    // Non-blank text of which toSearchTerm leaves nothing is ignored, and the earlier query stays.
    // Blank text is not caught here, so it can empty the query.
    const isOnlyMarkup = text.trim() !== "" && term === "";
    // Reads the store at the time of the call, so Enter after the debounce has fired neither
    // tracks nor dispatches the same term twice.
    if (isOnlyMarkup || term === selectSearchQuery(store.getState())) return;
    trackSearch("SEARCH_BAR_TYPED", term, { source: "MobileSearchField" });
    // While the query equals this term, externalValue is undefined and the input keeps its own
    // text. A query set elsewhere differs and is written into it.
    setTyped(term);
    store.dispatch(setSearchQuery(term));
  };
  const clear = () => {
    store.dispatch(setSearchQuery(""));
    if (selectActiveTab(store.getState()) !== everything.key) store.dispatch(setActiveTab(everything.key));
  };
  return (
    <SearchInput
      id="app-search-input"
      height={32}
      placeholder={t("search.placeholder", t("app.title"))}
      externalValue={query === typed ? undefined : decodeHTML(query)}
      enableDebounce
      onQuery={search}
      onClear={clear}
      onEnter={({ currentTarget }) => {
        search(currentTarget.value);
        currentTarget.blur();
      }}
    />
  );
}
