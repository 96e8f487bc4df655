/** A circle in the tenant's colour with one icon or character, in place of a person's picture. */
import type { ReactNode } from "react";

export function IconAvatar(_props: { char?: string }): ReactNode {
  return null;
}

export function CharAvatar(_props: { char: string; fontFamily: string }): ReactNode {
  return null;
}
