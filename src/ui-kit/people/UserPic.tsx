/** The two halves of an avatar for callers that know which one they need: the picture and the initials. */
import type { ReactNode } from "react";
import { AvatarInitials, usePicture } from "./Avatar";
import { firstLetter } from "./userNames";

export interface UserPicImageProps {
  avatarURL: string;
  avatarAlt?: string;
  userID?: string;
  size?: number;
}

/**
 * Starts with the picture and changes to initials once loading fails. An empty address goes
 * straight to the initials.
 */
export function UserPicImage({ avatarURL, avatarAlt = "", userID, size = 24 }: UserPicImageProps): ReactNode {
  const { isThere, onError } = usePicture(avatarURL);
  // The alternative text is the one name known here, so a single letter stands in, or "?" when
  // that text is empty.
  if (!isThere) return <UserPicInitials {...{ userID, size }} userInitials={firstLetter(avatarAlt) || "?"} />;
  return (
    <img
      className="user-pic"
      src={avatarURL}
      alt={avatarAlt}
      width={size}
      height={size}
      data-user-id={userID}
      data-size={size}
      aria-hidden
      onError={onError}
    />
  );
}

export interface UserPicInitialsProps {
  userInitials: string;
  userID?: string;
  type?: string;
  size?: number;
}

/**
 * The colour follows the user id, or the initials where there is none. `type` does not change the
 * look here; it is passed on as a data attribute.
 */
export function UserPicInitials({
  userInitials,
  userID,
  type = "icon",
  size = 24,
}: UserPicInitialsProps): ReactNode {
  return (
    <AvatarInitials
      className="user-pic"
      size={size}
      bgSeed={userID ?? userInitials}
      data-user-id={userID}
      data-type={type}
      data-size={size}
      aria-hidden
    >
      {userInitials}
    </AvatarInitials>
  );
}
