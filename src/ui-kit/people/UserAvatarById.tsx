/** The avatar of a user of whom only the id is known. */
import type { ReactNode } from "react";
import { useUserQuery } from "../../core/people/useUserQuery";
import { IconName } from "../icons/IconName";
import { IconAvatar } from "./IconAvatar";
import { getUserImageCharacters, plainName } from "./userNames";
import { UserPicImage, UserPicInitials } from "./UserPic";

export interface UserAvatarByIdProps {
  userId?: string;
  size?: number;
}

/**
 * The user comes from a query by id, and what is drawn depends on how much of the record is there:
 * nothing, a record without a picture, or one with it.
 */
export function UserAvatarById({ userId, size = 36 }: UserAvatarByIdProps): ReactNode {
  const { data: user } = useUserQuery(userId);
  if (!user) return <IconAvatar char={IconName.person} />;
  const picture = user.profile?.avatar?.thumb?.url;
  if (!picture) {
    return <UserPicInitials size={size} userInitials={getUserImageCharacters(user)} userID={user.id} />;
  }
  // The name is more than the alternative text: if the picture fails to load, `UserPicImage` takes
  // its initial from it.
  return <UserPicImage size={size} avatarURL={picture} avatarAlt={plainName(user, "")} userID={user.id} />;
}
