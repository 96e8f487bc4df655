/** The player for a post's video. */
import type { ReactNode } from "react";
import { MediaStyling } from "./MediaStyling";

export interface PostVideoProps {
  video: { url: string; thumbnail?: { url: string } };
  styling?: MediaStyling;
  autoPlay?: boolean;
  onPlayVideo?: () => unknown;
  onStopVideo?: () => unknown;
}

export function PostVideo({ styling }: PostVideoProps): ReactNode {
  return (
    <div className={styling === MediaStyling.DETAIL ? "news-detail-post-video" : "news-feed-post-video"} />
  );
}
