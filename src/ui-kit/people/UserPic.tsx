/** The two halves of an avatar for callers that know which one they need: the picture and the initials. */
import type { ReactNode } from "react";

export interface UserPicImageProps {
  avatarURL: string;
  avatarAlt?: string;
  userID?: string;
  size?: number;
}

export function UserPicImage(_props: UserPicImageProps): ReactNode {
  return null;
}

export interface UserPicInitialsProps {
  userInitials: string;
  userID?: string;
  type?: string;
  size?: number;
}

export function UserPicInitials(_props: UserPicInitialsProps): ReactNode {
  return null;
}
