/** The picture or video that a post begins with. */
import type { ReactNode } from "react";
import { ActivityTracker } from "../../../core/reporting/ActivityTracker";
import { MediaStyling } from "../../media/MediaStyling";
import { PostVideo } from "../../media/PostVideo";
import type { PostModel } from "../models/PostModel";
import { PostImage, type PostImageProps } from "./PostImage";

export interface PostMediaProps extends Pick<PostImageProps, "noCaption" | "isVideoThumbnail" | "isUrgent"> {
  post: PostModel;
  layout?: MediaStyling;
  /** Keeps the room where there is neither picture nor video. */
  renderDummyIfEmpty?: boolean;
  autoPlay?: boolean;
  onPlayVideo?: () => unknown;
  onStopVideo?: () => unknown;
}

/**
 * Without video and picture it shows the placeholder or nothing. The picture comes next, and the
 * player only where a video meets a layout other than minimal.
 */
export function PostMedia(props: PostMediaProps): ReactNode {
  const { post, layout = MediaStyling.SMALL, renderDummyIfEmpty, autoPlay, onStopVideo, ...image } = props;
  const { video } = post;
  if (!video && !post.image) {
    return renderDummyIfEmpty && <div className={`news-feed-post-media-dummy media-frame ${layout}`} />;
  }
  // A minimal frame has no player: a post with a video goes to its picture there, just as a post
  // without one does.
  if (!video || layout === MediaStyling.MINIMAL) {
    return <PostImage {...image} post={post} styling={layout} blurfill={renderDummyIfEmpty} />;
  }
  // Reports the start before it passes it on, so the report does not depend on the caller giving a
  // handler. The caller's own is read from props, as this one has the same name.
  const onPlayVideo = () => {
    trackPlaying(post);
    props.onPlayVideo?.();
  };
  const player = { video, autoPlay, onPlayVideo, onStopVideo };
  // Small is also the default layout. There the surrounding box sets the frame and the player
  // comes without styling of its own; every other layout goes to the player as it is.
  if (layout !== MediaStyling.SMALL) return <PostVideo {...player} styling={layout} />;
  return (
    <div className="small-video">
      <PostVideo {...player} styling={MediaStyling.NAKED} />
    </div>
  );
}

function trackPlaying({ id, channelId, video }: PostModel): void {
  ActivityTracker.trackActivity("PRIMARY_VIDEO_PLAYED", {
    channelId,
    postId: id,
    videoUrl: video?.url,
    videoTitle: video?.title,
    videoFormat: video?.format,
    videoDuration: video?.duration,
    videoPublicId: video?.publicId,
    videoSize: video?.size,
    videoThumbnailUrl: video?.thumbnail?.url,
  });
}
