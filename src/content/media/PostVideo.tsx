/** The video of a post. Its player loads once there is one to show. */
import { css } from "@emotion/react";
import type { ReactNode } from "react";
import { sanitizeURL } from "../../ui-kit/html/sanitize";
import { getMaxImagePreviewDimensions } from "../../ui-kit/images/imageSizes";
import { ImageUtil } from "../../ui-kit/images/ImageUtil";
import { lazyPart } from "../../ui-kit/lazy/lazyPart";
import { tokens } from "../../ui-kit/theme/tokens";
import { MediaStyling } from "./MediaStyling";

/**
 * Made once for the module: a lazy component created while rendering would be a new type each
 * time, and React would throw the player's state away.
 */
const Video = lazyPart(async () => (await import("../../ui-kit/media/video/Video")).Video);

export interface PostVideoProps {
  video: { url: string; title?: string; thumbnail?: { url: string } };
  /** Small beside a text, else as wide as its place. */
  styling?: MediaStyling;
  autoPlay?: boolean;
  onPlayVideo?: () => unknown;
  /**
   * Reaches the player as its onEndVideo.
   */
  onStopVideo?: () => unknown;
}

export function PostVideo(props: PostVideoProps): ReactNode {
  const { video, styling = MediaStyling.SMALL, autoPlay, onPlayVideo, onStopVideo } = props;
  // Two independent choices: DETAIL alone changes the class name, SMALL alone sets the fixed
  // width. LARGE therefore has the class of the feed and the full width.
  const className = styling === MediaStyling.DETAIL ? "news-detail-post-video" : "news-feed-post-video";
  const isSmall = styling === MediaStyling.SMALL;
  // Serves as the background of the frame and as the player's thumbnail, so the picture can
  // already be seen while the player's code loads. Without one the plain background colour
  // remains.
  const picture = video.thumbnail && sized(video.thumbnail.url);
  return (
    <div
      className={className}
      css={[frame, isSmall && small]}
      style={picture ? { backgroundImage: `url("${picture}")` } : undefined}
      title={video.title}
    >
      <Video
        url={sanitizeURL(video.url)}
        thumbnailUrl={picture}
        small={isSmall}
        autoplay={autoPlay}
        onPlayVideo={onPlayVideo}
        onEndVideo={onStopVideo}
      />
    </div>
  );
}

/**
 * Resizes first and sanitizes the result, which may be undefined; the frame then gets no
 * background image.
 */
function sized(url: string): string | undefined {
  const { width } = getMaxImagePreviewDimensions();
  return sanitizeURL(ImageUtil.resizeImage(url, { cMode: "limit", width, adjustToRetina: true }));
}

const frame = css`
  position: relative;
  aspect-ratio: 16 / 9;
  overflow: hidden;
  background: ${tokens.color.text} center / cover no-repeat;
`;

/**
 * The ratio of the frame makes this about 100px high.
 */
const small = css`
  width: 178px;
`;
