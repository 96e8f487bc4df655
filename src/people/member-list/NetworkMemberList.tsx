/** Everybody who belongs to a page of the menu, to be leafed through or searched. */
import { type ReactNode, useState } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import type { Id } from "../../core/api/records";
import { App } from "../../core/config/App";
import { useMembers } from "../../core/people/memberQueries";
import { SearchInput } from "../../ui-kit/search-field/SearchInput";
import { useFailureNotice } from "../../ui-kit/errors/useFailureNotice";
import { MemberGroups } from "./MemberGroups";
import { getUserInfo } from "./User";

export interface NetworkMemberListProps {
  installationId?: Id;
  /** false: without those who have not signed in yet. */
  withPendingUsers?: boolean;
  /**
   * Left out, it counts as true; only an explicit false hides the field.
   */
  withSearch?: boolean;
}

/**
 * What is typed becomes the `query` state, which `useMembers` turns into a list for
 * `MemberGroups`. The hook's result is handed on whole, because `MemberGroups` also needs its
 * error, its loading states and `loadMore`.
 */
export default function NetworkMemberList(props: NetworkMemberListProps): ReactNode {
  const { installationId, withPendingUsers, withSearch = true } = props;
  const t = useTranslate();
  const [query, setQuery] = useState("");
  // Spaces around the words do not count: " Anna " asks for "Anna", and blanks alone become
  // undefined, just as if nothing had been typed.
  const members = useMembers({
    installationID: installationId,
    query: query.trim() || undefined,
    pending: withPendingUsers,
  });
  // The same error reaches `MemberGroups`, which puts it in place of the list only if there are no
  // people to show, and otherwise hands it to the end of the list.
  useFailureNotice(members.error);
  return (
    <>
      {withSearch && (
        <div className="member-search search-subheader">
          <SearchInput
            placeholder={t("search.user.search")}
            height={44}
            enableDebounce
            onQuery={setQuery}
            onClear={() => setQuery("")}
          />
        </div>
      )}
      <div className="section-card">
        <MemberGroups
          members={members}
          infoOf={getUserInfo}
          size={App.isCompact ? 65 : 80}
          isSearch={query !== ""}
        />
      </div>
    </>
  );
}
