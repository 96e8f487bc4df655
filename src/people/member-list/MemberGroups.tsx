/** People under the letters of their names. More of them come when the reader nears the end. */
import { type ReactNode, useMemo } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import type { UserRecord } from "../../core/api/records";
import type { Members } from "../../core/people/memberQueries";
import { useOwnUser } from "../../core/people/useOwnUser";
import { ErrorBlankSlate } from "../../ui-kit/blank-slate/ErrorBlankSlate";
import { EmptyState } from "../../ui-kit/layout/EmptyState";
import { SectionSpinner } from "../../ui-kit/spinner/LoaderSpinner";
import { usersByFirstLetterMap } from "./letterGroups";
import "./member-list.css";
import { UserLetterGroup } from "./UserLetterGroup";
import { ListEnd } from "../../ui-kit/scroll-end/ListEnd";

export interface MemberGroupsProps {
  members: Members;
  infoOf: (user: UserRecord) => string;
  /** Of the portraits, in px. */
  size: number;
  /** Says that there is nobody. */
  emptyText: string;
}

export function MemberGroups({ members, infoOf, size, emptyText }: MemberGroupsProps): ReactNode {
  const t = useTranslate();
  const { users, error, isLoading, isLoadingMore, hasMore, loadMore } = members;
  const own = useOwnUser();
  const groups = useMemo(
    // What somebody has just changed about themselves is newer than the list.
    () => [...usersByFirstLetterMap(users.map((user) => (user.id === own?.id ? own : user)))],
    [users, own],
  );

  if (users.length === 0) {
    if (error) return <ErrorBlankSlate errorMessage={t("network.error")} onReloadClick={loadMore} />;
    return isLoading ? <SectionSpinner /> : <EmptyState icon="directory" text={emptyText} />;
  }
  return (
    <>
      <div className="letter-groups" aria-busy={isLoading}>
        {groups.map(([letter, group]) => (
          <UserLetterGroup key={letter} letter={letter} users={group} {...{ infoOf, size }} />
        ))}
      </div>
      <ListEnd isLoading={isLoadingMore} {...{ hasMore, error, loadMore }} />
    </>
  );
}
