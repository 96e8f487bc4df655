/** A person's picture or, without one, the initials on a coloured circle. */
import { type HTMLAttributes, type MouseEventHandler, type ReactNode, useState } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { avatarColor } from "./avatarColor";
import { firstLetter } from "./userNames";
import "./user-pic.css";

/**
 * Names, e-mail, source and fallback feed both the title and the initials. `status` has a say only
 * when neither first nor last name is given.
 */
export interface AvatarProps {
  id?: string;
  firstName?: string;
  lastName?: string;
  email?: string;
  sourceName?: string;
  fallbackName?: string;
  status?: "active" | "pending" | "deactivated";
  avatarURL?: string;
  /** In px. */
  size?: number;
  onClick?: MouseEventHandler<HTMLElement>;
}

export interface AvatarInitialsProps extends HTMLAttributes<HTMLElement> {
  size?: number;
  /** Chooses the colour. */
  bgSeed?: string;
}

/** Initials on their colour; a caller's `style` may bring another one. */
export function AvatarInitials({
  size = 24,
  bgSeed = "",
  className = "",
  style,
  ...rest
}: AvatarInitialsProps): ReactNode {
  // The line is as high as the circle, which centres the letters vertically. Font sizes are
  // rounded down to whole pixels: 40 gives 19.2, so 19.
  const measures = { width: size, height: size, fontSize: Math.floor(0.48 * size), lineHeight: `${size}px` };
  // The caller's `style` is spread last, so it can override the measures as well as the colour.
  const look = { ...measures, backgroundColor: avatarColor(bgSeed), ...style };
  return <div {...rest} className={`avatar-initials ${className}`} style={look} />;
}

/** Initials take the place of a picture that does not come. */
export function usePicture(url?: string): { isThere: boolean; onError: () => void } {
  // Keeps the address that failed instead of a flag, so a different address is tried again without
  // any reset.
  const [missing, setMissing] = useState<string>();
  return { isThere: Boolean(url) && url !== missing, onError: () => setMissing(url) };
}

/** The name usually stands beside the avatar, so screen readers skip it. */
export function Avatar(props: AvatarProps): ReactNode {
  const { id, avatarURL, size = 24, onClick } = props;
  const t = useTranslate();
  const { isThere, onError } = usePicture(avatarURL);
  const displayName = nameOf(props) ?? t("someone");
  const common = {
    className: "user-pic",
    title: displayName,
    "data-user-id": id,
    "data-size": size,
    "aria-hidden": true,
    onClick,
  };
  if (isThere)
    return <img {...common} src={avatarURL} alt={displayName} width={size} height={size} onError={onError} />;
  const initials = initialsOf(props);
  // The id is preferred as seed, so a user's colour survives a change of name. Without an id,
  // equal initials share a colour.
  return (
    <AvatarInitials {...common} size={size} bgSeed={id ?? initials}>
      {initials}
    </AvatarInitials>
  );
}

/**
 * Empty strings count as missing at every step, and a single name gets no stray space. The result
 * is undefined, never empty, so that the caller's `??` can bring in the translated text.
 */
function nameOf({ firstName, lastName, email, sourceName, fallbackName }: AvatarProps): string | undefined {
  const fullName = [firstName, lastName].filter(Boolean).join(" ");
  return fullName || email || sourceName || fallbackName || undefined;
}

/**
 * Names win over the status, and the status wins over e-mail, source and fallback: a pending user
 * known by e-mail alone gets "...", not the first letter of the address.
 */
function initialsOf(props: AvatarProps): string {
  const { firstName, lastName, status } = props;
  if (firstName || lastName) return firstLetter(firstName) + firstLetter(lastName);
  if (status === "deactivated") return "?";
  if (status === "pending") return "...";
  return firstLetter(nameOf(props)) || "?";
}
