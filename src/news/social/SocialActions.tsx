/** The end of a card and of a post's own page: how many like it and talk about it, and the buttons to join in. */
import type { ReactNode } from "react";
import type { PostModel } from "../models/PostModel";

export interface SocialActionsProps {
  post: PostModel;
  /** On the post's own page. */
  isDetail?: boolean;
  /** false: icons only. */
  showLabel?: boolean;
}

export function SocialActions(_props: SocialActionsProps): ReactNode {
  return null;
}
