/** People under the letters of their names. More of them come when the reader nears the end. */
import { type ReactNode, useEffect, useMemo } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import type { UserRecord } from "../../core/api/records";
import { countedText } from "../../core/i18n/numbers";
import type { Members } from "../../core/people/memberQueries";
import { useOwnUser } from "../../core/people/useOwnUser";
import { ErrorBlankSlate } from "../../ui-kit/blank-slate/ErrorBlankSlate";
import { announce } from "../../ui-kit/focus/announce";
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
  /** Whether somebody asked for certain people, and waits to hear how many there are. */
  isSearch: boolean;
}

export function MemberGroups({ members, infoOf, size, isSearch }: MemberGroupsProps): ReactNode {
  const t = useTranslate();
  const { users, total, error, isLoading, isLoadingMore, hasMore, loadMore } = members;
  const own = useOwnUser();
  const groups = useMemo(
    // What somebody has just changed about themselves is newer than the list.
    () => [...usersByFirstLetterMap(users.map((user) => (user.id === own?.id ? own : user)))],
    [users, own],
  );
  const found = isSearch && !isLoading && !error && countedText("network.found", total);
  useEffect(() => {
    if (found) announce(found);
  }, [found]);

  if (users.length === 0) {
    if (error) return <ErrorBlankSlate errorMessage={t("network.error")} onReloadClick={loadMore} />;
    if (isLoading) return <SectionSpinner />;
    return (
      <EmptyState
        icon="directory"
        text={t(isSearch ? "network.blank-slate.search" : "network.blank-slate")}
      />
    );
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
