/** One colleague in a list, who leads to the profile. */
import { memo } from "react";
import type { UserRecord } from "../../core/api/records";
import { App } from "../../core/config/App";
import { plainText } from "../../ui-kit/html/sanitize";
import { ListRow } from "../../ui-kit/layout/ListRow";
import { UserAvatar } from "../../ui-kit/people/UserAvatar";
import { plainName } from "../../ui-kit/people/userNames";
import { openInApp } from "../../navigation/links/openInApp";

export interface UserProps {
  user: UserRecord;
  /** What stands below the name. */
  info: string;
  /** Of the portrait, in px. */
  size: number;
}

export const User = memo(function User({ user, info, size }: UserProps) {
  const hasProfile = !App.getWhitelabelOption("disableProfile");
  return (
    <ListRow
      className="user-item"
      start={<UserAvatar user={user} size={size} />}
      title={plainName(user, "-", { skipExternalID: true, skipVerificationEmail: true })}
      text={info}
      {...(hasProfile && { href: `/profile/${user.id}`, onClick: openInApp })}
    />
  );
});

/** Where somebody works, and as what. */
export const getUserInfo = ({ location, department, position }: UserRecord): string =>
  [location, department, position].map(plainText).filter(Boolean).join(" - ");
