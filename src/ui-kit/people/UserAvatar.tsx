/** The avatar of a user record, with its picture fetched at the size shown. */
import type { ReactNode } from "react";
import type { Images } from "../../core/api/records";
import { useOwnUser } from "../../core/people/useOwnUser";
import { plainText } from "../html/sanitize";
import { ImageUtil } from "../images/ImageUtil";
import { Avatar } from "./Avatar";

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
  /** false: takes the stored rendition that comes closest. */
  resizeImage?: boolean;
}

export function UserAvatar({ user, size = 24, resizeImage = true }: UserAvatarProps): ReactNode {
  const { id, profile, source, enabled, pending } = user;
  // A new picture of one's own shows at once wherever one has written before.
  const own = useOwnUser();
  const { avatar = profile?.avatar } = own && own.id === id ? own : user;
  const text = (field: "firstName" | "lastName" | "publicEmailAddress") => {
    const value = user[field] || profile?.[field];
    return value ? plainText(value) : undefined;
  };
  return (
    <Avatar
      id={id}
      firstName={text("firstName")}
      lastName={text("lastName")}
      email={text("publicEmailAddress")}
      sourceName={source?.name}
      status={enabled ? "active" : pending ? "pending" : "deactivated"}
      avatarURL={pictureURL(avatar, size, resizeImage)}
      size={size}
    />
  );
}

function pictureURL(avatar: Images | undefined, size: number, resizes: boolean): string | undefined {
  if (!resizes) return (size > 24 ? avatar?.thumb : avatar?.icon)?.url;
  const url = avatar?.thumb?.url;
  return (
    url && ImageUtil.resizeImage(url, { cMode: "limit", width: size, height: size, adjustToRetina: true })
  );
}
