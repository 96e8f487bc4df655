/** Shows a video from any address: a picture with a play button, and the player that suits the address. */
import type { ReactNode, Ref } from "react";
import { FramedPlayer } from "./FramedPlayer";
import { MovingimagePlayer } from "./MovingimagePlayer";
import { useMovingimageUrl } from "./movingimageQueries";
import { VideoPlaceholder } from "./VideoPlaceholder";
import { VideoPlayer } from "./VideoPlayer";
import { sitePlayer } from "./videoSites";

/** What a `ref` gives. */
export interface VideoHandle {
  /** Stops the video and shows its picture again. */
  pause(): void;
}

export interface VideoPlayerProps {
  url: string;
  /** Shown before the video plays. */
  thumbnailUrl?: string;
  /** The compact form, for small places beside a text. */
  small?: boolean;
  /** Starts at once, without sound. */
  autoplay?: boolean;
  onPlayVideo?: () => unknown;
  onEndVideo?: () => unknown;
  /** Stands in for a video that cannot be played. */
  fallback?: ReactNode;
  ref?: Ref<VideoHandle>;
}

export interface VideoProps extends Omit<VideoPlayerProps, "url"> {
  url?: string | null;
  /** Of the box around the player. */
  width?: number | string;
  height?: number | string;
  className?: string;
  /** Takes the place of that box. */
  customRenderFunc?: (player: ReactNode) => ReactNode;
}

export function Video(props: VideoProps): ReactNode {
  const { url, width = "100%", height = "100%", className, customRenderFunc, ...player } = props;
  const { isMovingimageUrl } = useMovingimageUrl(url);
  const wrap =
    customRenderFunc ??
    ((content: ReactNode) => (
      <div className={className} style={{ position: "relative", width, height }}>
        {content}
      </div>
    ));
  if (!url) {
    const { small, thumbnailUrl, fallback } = player;
    return fallback ?? wrap(<VideoPlaceholder {...{ small, thumbnailUrl }} />);
  }
  const Player = isMovingimageUrl ? MovingimagePlayer : sitePlayer(url) ? FramedPlayer : VideoPlayer;
  return wrap(<Player key={url} url={url} {...player} />);
}
