/** The player for a post's video. */
import { css } from "@emotion/react";
import type { ReactNode } from "react";
import { sanitizeURL } from "../../ui-kit/html/sanitize";
import { tokens } from "../../ui-kit/theme/tokens";
import { MediaStyling } from "./MediaStyling";

/**
 * Draws the browser's own video element in a 16:9 frame, with the addresses of video and poster
 * passed through sanitizeURL. Nothing is preloaded, and the callbacks hang directly on the
 * element's events.
 */
export interface PostVideoProps {
  video: { url: string; title?: string; thumbnail?: { url: string } };
  /** Small beside a text, else as wide as its place. */
  styling?: MediaStyling;
  /**
   * Also mutes the video, since browsers commonly block playback with sound that no user action
   * started.
   */
  autoPlay?: boolean;
  /**
   * Runs on each play event, so also when the reader resumes after a pause.
   */
  onPlayVideo?: () => unknown;
  /**
   * Runs when the video reaches its end, not when it is paused.
   */
  onStopVideo?: () => unknown;
}

export function PostVideo(props: PostVideoProps): ReactNode {
  const { video, styling = MediaStyling.SMALL, autoPlay, onPlayVideo, onStopVideo } = props;
  // Only DETAIL changes the class and only SMALL adds the fixed width, so any other styling has
  // the feed's class at full width.
  const className = styling === MediaStyling.DETAIL ? "news-detail-post-video" : "news-feed-post-video";
  return (
    <div className={className} css={[frame, styling === MediaStyling.SMALL && small]}>
      <video
        src={sanitizeURL(video.url)}
        poster={sanitizeURL(video.thumbnail?.url)}
        title={video.title}
        controls
        playsInline
        preload="none"
        autoPlay={autoPlay}
        muted={autoPlay}
        onPlay={onPlayVideo}
        onEnded={onStopVideo}
      />
    </div>
  );
}

const frame = css`
  position: relative;
  aspect-ratio: 16 / 9;
  overflow: hidden;
  background: ${tokens.color.text};

  video {
    width: 100%;
    height: 100%;
    object-fit: contain;
  }
`;

/**
 * With the frame's ratio of 16:9, this width gives a height of about 100 pixels.
 */
const small = css`
  width: 178px;
`;
