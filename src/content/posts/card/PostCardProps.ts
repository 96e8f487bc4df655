/** What the card of every kind of post receives. */
import type { PostTeaserModel } from "../models/PostTeaserModel";

export interface PostCardProps {
  post: PostTeaserModel;
  /** Position in the feed, from 0. */
  idx: number;
  isFirst: boolean;
  isLast: boolean;
  /** The picture or video stands across the card instead of beside the text. */
  useBigMedia?: boolean;
  /** The level of its title. */
  heading?: "h2" | "h3";
  onPlayVideo?: () => unknown;
}
