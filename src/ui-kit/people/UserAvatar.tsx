/** The avatar of a user record, with its picture fetched at the size shown. */
import type { ReactNode } from "react";
import type { Images } from "../../core/api/records";

/** What is read of a user; names and picture may stand in the profile instead. */
export interface AvatarUser {
  id?: string;
  firstName?: string;
  lastName?: string;
  publicEmailAddress?: string;
  avatar?: Images;
  enabled?: boolean;
  pending?: boolean;
  source?: { name?: string };
  profile?: { avatar?: Images; [slug: string]: unknown };
}

export interface UserAvatarProps {
  user: AvatarUser;
  /** In px. */
  size?: number;
  resizeImage?: boolean;
}

export function UserAvatar(_props: UserAvatarProps): ReactNode {
  return null;
}
