/** Finds colleagues by their names, and by what their profiles say. */
import { type ReactNode, useState } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import type { Id } from "../../core/api/records";
import { App } from "../../core/config/App";
import { useMembers } from "../../core/people/memberQueries";
import { authMgr } from "../../core/session/authMgr";
import { SearchInput } from "../../ui-kit/search-field/SearchInput";
import { MemberGroups } from "../member-list/MemberGroups";
import { useFailureNotice } from "../../ui-kit/errors/useFailureNotice";
import "./directory.css";
import { buildProfileFieldFilter, countValues, readFilter, toggleValue } from "./directoryFilter";
import { readUrlParameter, useFilterUrlMirror } from "./filterAddress";
import { type DirectoryFilterProps, FilterBar } from "./FilterBar";
import { FilterLayer } from "./FilterLayer";
import { getUserInfo } from "./getUserInfo";

export interface EmployeeDirectoryProps {
  installationID: Id;
  /** What the people are called: "Colleagues". */
  title: string;
}

/**
 * Holds the search text and the filter for both layouts. The address supplies their first values,
 * and afterwards each change goes to the query and back into the address.
 */
export function EmployeeDirectory({ installationID, title }: EmployeeDirectoryProps): ReactNode {
  const t = useTranslate();
  const fields = authMgr.getSortedBranchProfileFields();
  // Read once, on the first render. A parameter that is not a string counts as no search.
  const [query, setQuery] = useState(() => {
    const asked = readUrlParameter("search");
    return typeof asked === "string" ? asked : "";
  });
  // Gets all the profile fields, not just those offered in the panel below.
  const [filter, setFilter] = useState(() => readFilter(readUrlParameter("filter"), fields));
  const hasFilter = countValues(filter) > 0;
  // An empty filter is handed over as false rather than as an empty object, just as the chosen
  // values go in as they are otherwise.
  useFilterUrlMirror({
    items: [
      { key: "search", value: query },
      { key: "filter", value: hasFilter && filter },
    ],
  });
  // A text of blanks alone becomes undefined, so "  " asks for the same people as no text, and "
  // Ann " asks for "Ann".
  const members = useMembers({
    installationID,
    query: query.trim() || undefined,
    ...buildProfileFieldFilter(filter),
  });
  useFailureNotice(members.error);

  // The bar and the layer share these props. Only primary text fields are offered as filters,
  // while getUserInfo below still gets the full list.
  const panel: DirectoryFilterProps = {
    fields: fields.filter(({ type, primary }) => type === "string" && primary),
    filter,
    // Builds on the latest state rather than on the filter of this render, so that two quick
    // choices do not overwrite each other.
    onChange: (slug, value) => setFilter((state) => toggleValue(state, slug, value)),
    onClear: () => setFilter({}),
  };
  return (
    <>
      <div className="directory-search">
        <SearchInput
          placeholder={App.isMobile ? t("Search.placeholder") : t("search.placeholder", title)}
          height={44}
          enableDebounce
          externalValue={query}
          onQuery={setQuery}
          onClear={() => setQuery("")}
        />
        {App.isMobile ? <FilterLayer {...panel} total={members.total} /> : <FilterBar {...panel} />}
      </div>
      <div className="section-card">
        <MemberGroups
          members={members}
          infoOf={(user) => getUserInfo(user, fields)}
          size={60}
          isSearch={query !== "" || hasFilter}
        />
      </div>
    </>
  );
}
