/** A person's picture or, without one, the initials on a coloured circle. */
import type { HTMLAttributes, MouseEventHandler, ReactNode } from "react";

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

export function AvatarInitials(_props: AvatarInitialsProps): ReactNode {
  return null;
}

export function Avatar(_props: AvatarProps): ReactNode {
  return null;
}
