/** The search field of the header bar. Enter shows everything that was found on a page of its own. */
import type { KeyboardEvent, ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { navigationMgr } from "../../core/page/navigationMgr";
import { SearchInput } from "../../ui-kit/search-field/SearchInput";

export function HeaderSearch(): ReactNode {
  const t = useTranslate();
  return (
    <div className="search-container" data-menu-item-id="search">
      <SearchInput
        placeholder={t("search.placeholder", t("app.title"))}
        height={32}
        tabIndex={0}
        onEnter={showResults}
      />
    </div>
  );
}

function showResults({ currentTarget }: KeyboardEvent<HTMLInputElement>): void {
  const term = currentTarget.value.trim();
  if (term) navigationMgr()?.goTo(`/search/${encodeURIComponent(term)}`);
}
