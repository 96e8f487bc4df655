/**
 * The search field of the header bar. While somebody types, the best hits show below it; Enter opens the page with all
 * of them, and leaves an empty field for the next search.
 */
import { type KeyboardEvent, type ReactNode, useState } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { trackSearch } from "../../core/reporting/trackSearch";
import type { SafeHtml } from "../../ui-kit/html/sanitize";
import { lazyPart } from "../../ui-kit/lazy/lazyPart";
import { SearchInput } from "../../ui-kit/search-field/SearchInput";
import { toSearchTerm } from "../../ui-kit/search-field/searchTerm";
import { shellParts } from "../shellParts";
import { openSearchResults } from "./openSearchResults";
import { useDropdown } from "./useDropdown";

const SearchFlyout = lazyPart(() => shellParts.searchFlyout());

export function HeaderSearch(): ReactNode {
  const t = useTranslate();
  const { isOpen, setIsOpen, container } = useDropdown();
  const [term, setTerm] = useState<SafeHtml>();
  /** The search goes on on its page, until somebody turns to the field again. */
  const [isOnPage, setIsOnPage] = useState(false);

  const search = (text: string) => {
    const typed = toSearchTerm(text);
    setTerm(typed);
    setIsOpen(typed !== "");
    return typed;
  };
  const onQuery = (text: string) => {
    if (isOnPage) return;
    const typed = search(text);
    if (typed) trackSearch("SEARCH_BAR_TYPED", typed, { source: "DesktopAppHeader" });
  };
  const showAll = (event: KeyboardEvent<HTMLInputElement>) => {
    setIsOpen(false);
    const typed = toSearchTerm(event.currentTarget.value);
    if (!typed) return;
    event.stopPropagation();
    setIsOnPage(true);
    openSearchResults(typed, "searchField", "keyboard");
  };
  return (
    <div className="search-container" data-menu-item-id="search" {...container}>
      <SearchInput
        placeholder={t("search.placeholder", t("app.title"))}
        height={32}
        tabIndex={0}
        externalValue={isOnPage ? "" : undefined}
        enableDebounce
        onQuery={onQuery}
        onEnter={showAll}
        onClear={() => setIsOpen(false)}
        onFocus={() => {
          setIsOnPage(false);
          // Comes while the first letters are typed.
          shellParts.searchFlyout().catch(() => undefined);
        }}
        onClick={({ currentTarget }) => {
          setIsOnPage(false);
          search(currentTarget.value);
        }}
      />
      {isOpen && term && <SearchFlyout term={term} close={() => setIsOpen(false)} />}
    </div>
  );
}
