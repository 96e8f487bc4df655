/** The avatar of a user of whom only the id is known. */
import type { ReactNode } from "react";

export interface UserAvatarByIdProps {
  userId?: string;
  size?: number;
}

export function UserAvatarById(_props: UserAvatarByIdProps): ReactNode {
  return null;
}
