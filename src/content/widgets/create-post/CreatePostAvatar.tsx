/*
 * Draws a user's picture at size 40: the avatar's thumbnail when it has an address, else the
 * user's initials.
 */
import type { ReactNode } from "react";
import type { UserRecord } from "../../../core/api/records";
import { getUserImageCharacters, plainName } from "../../../ui-kit/people/userNames";
import { UserPicImage, UserPicInitials } from "../../../ui-kit/people/UserPic";

export function CreatePostAvatar({ user }: { user: UserRecord }): ReactNode {
  // An empty address counts as none, like a gap anywhere in the chain.
  const picture = user.profile?.avatar?.thumb?.url;
  if (!picture)
    return <UserPicInitials size={40} userInitials={getUserImageCharacters(user)} userID={user.id} />;
  return <UserPicImage size={40} avatarURL={picture} avatarAlt={plainName(user)} userID={user.id} />;
}
