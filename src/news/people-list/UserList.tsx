/** One row for everybody who has reacted. It leads to the profile. */
import type { ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import type { Id, UserRecord } from "../../core/api/records";
import { withoutRepeats } from "../../core/common/withoutRepeats";
import { App } from "../../core/config/App";
import { type ReactionType, useReactions } from "../../core/people/reactionQueries";
import { openInApp } from "../../navigation/links/openInApp";
import { ErrorBlankSlate } from "../../ui-kit/blank-slate/ErrorBlankSlate";
import { useFailureNotice } from "../../ui-kit/errors/useFailureNotice";
import { EmptyState } from "../../ui-kit/layout/EmptyState";
import { ListRow } from "../../ui-kit/layout/ListRow";
import { UserAvatar } from "../../ui-kit/people/UserAvatar";
import { plainName } from "../../ui-kit/people/userNames";
import { ListEnd } from "../../ui-kit/scroll-end/ListEnd";
import { SectionSpinner } from "../../ui-kit/spinner/LoaderSpinner";
import "./user-list.css";

export interface UserListProps {
  type: ReactionType;
  /** Of the post or the comment. */
  id: Id;
}

export function UserList({ type, id }: UserListProps): ReactNode {
  const t = useTranslate();
  // `entries` is taken out so that the rest of the result can go to `ListEnd` as it is, while
  // `error`, `isLoading`, `hasMore` and `loadMore` are also read here.
  const { entries, ...list } = useReactions(type, id);
  useFailureNotice(list.error);
  // Only a list without any entries gives way to the spinner or the error page. If a later load
  // fails while entries are there, the rows stay and the failure goes to `useFailureNotice` alone.
  if (!entries) {
    if (list.isLoading) return <SectionSpinner />;
    return <ErrorBlankSlate errorMessage={t(`userList.${type}.error`)} onReloadClick={list.loadMore} />;
  }
  if (entries.length === 0) return <EmptyState icon="person" text={t("userList.empty")} />;
  // The user's id is both what repeats are found by and the React key, so a person listed twice
  // would otherwise give two rows the same key. Entries without a user take their index as key
  // instead.
  return (
    <>
      <ul className={`list-rows ${list.hasMore ? "more" : ""}`}>
        {withoutRepeats(entries, ({ user }) => user?.id).map(({ user }, index) => (
          <UserRow key={user?.id ?? index} user={user} />
        ))}
      </ul>
      <ListEnd {...list} />
    </>
  );
}

/**
 * An entry may lack its user. The row then gets an empty record for the picture and the text for a
 * deleted user as its name.
 */
function UserRow({ user }: { user?: UserRecord }): ReactNode {
  const t = useTranslate();
  // Without a user, or with profiles switched off, the row gets neither the link class nor `href`
  // and `onClick`: spreading undefined or false adds no props.
  const hasProfile = user && !App.getWhitelabelOption("disableProfile");
  return (
    <ListRow
      className={`user-list-item ${hasProfile ? "internal-link" : ""}`}
      start={<UserAvatar user={user ?? {}} size={App.isMobile ? 32 : 28} />}
      title={user ? plainName(user) : t("user.deleted")}
      {...(hasProfile && { href: `/profile/${user.id}`, onClick: openInApp })}
    />
  );
}
