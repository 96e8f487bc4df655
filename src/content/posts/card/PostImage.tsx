/** The picture of a post. Its frame has its size before the picture arrives, so that no text moves. */
import { useTranslate } from "../../../core/adapters/i18n";
import type { CSSProperties, ReactNode } from "react";
import { Icon } from "../../../ui-kit/icons/Icon";
import { ImageUtil } from "../../../ui-kit/images/ImageUtil";
import { MediaStyling } from "../../media/MediaStyling";
import type { PostModel } from "../models/PostModel";
import { PostLink } from "../PostLink";
import { choosePicture, type Picture } from "./choosePicture";

export interface PostImageProps {
  post: PostModel;
  styling?: MediaStyling;
  /** The frame is 16:9 whatever the picture's form. */
  blurfill?: boolean;
  /**
   * Matters in the detail layout alone, as the others show no caption.
   */
  noCaption?: boolean;
  /** Stands for a video. */
  isVideoThumbnail?: boolean;
  /** Seen at once: loads before everything else. */
  isUrgent?: boolean;
}

export function PostImage(props: PostImageProps): ReactNode {
  const t = useTranslate();
  const { post, styling = MediaStyling.SMALL, blurfill, noCaption, isVideoThumbnail, isUrgent } = props;
  const { contentType, imageCaption } = post;
  const picture = choosePicture(post.image, { contentType, styling, blurfill });
  // Without a usable picture nothing is left behind, not even an empty frame or a link.
  if (!picture) return null;
  // Shared by both layouts below. An empty caption counts as none, so the alternative text falls
  // back to the title. The preview's address and size travel as data attributes on the image.
  const frame = (
    <div className={`media-frame ${styling}`} style={frameSize(picture, styling, blurfill)}>
      {picture.backdrop && (
        <div className="blurry" style={{ backgroundImage: `url("${picture.backdrop}")` }} />
      )}
      <img
        src={picture.src}
        width={picture.width}
        height={picture.height}
        alt={imageCaption || post.title}
        loading={isUrgent ? "eager" : "lazy"}
        fetchPriority={isUrgent ? "high" : undefined}
        decoding="async"
        data-preview-src={picture.preview.src}
        data-preview-width={picture.preview.width}
        data-preview-height={picture.preview.height}
      />
      {isVideoThumbnail && (
        <Icon
          name="play"
          className="play"
          label={t("feed.minimal-post.video-thumbnail")}
          data-testid="playbutton"
        />
      )}
    </div>
  );
  // On the post's own page the picture does not link to the post again; it becomes a figure with
  // its caption.
  if (styling === MediaStyling.DETAIL) {
    return (
      <figure className="news-detail-post-image-wrapper with-preview">
        <div className="news-detail-post-image">{frame}</div>
        {!noCaption && imageCaption && (
          <figcaption className="news-feed-post-image-caption">{imageCaption}</figcaption>
        )}
      </figure>
    );
  }
  // Only the compact row asks for autoplay, and only for a post with a video.
  const startsVideo = styling === MediaStyling.MINIMAL && post.video;
  return (
    <div className={`news-feed-post-image ${styling}`} data-testid={testIds[styling]}>
      <PostLink post={post} queryParams={startsVideo ? { autoplay: "true" } : undefined}>
        {frame}
      </PostLink>
    </div>
  );
}

/**
 * Layouts that are not listed yield undefined, and React then leaves the attribute out.
 */
const testIds: Partial<Record<MediaStyling, string>> = {
  [MediaStyling.MINIMAL]: "minimal-post-image-wrapper",
  [MediaStyling.NAKED]: "naked-styled-news-image",
};

/** Across the card, a picture takes its own form, but never more room than 16:9. */
function frameSize(
  { width, height }: Picture,
  styling: MediaStyling,
  blurfill?: boolean,
): CSSProperties | undefined {
  // In the other layouts no ratio is set here.
  if (styling !== MediaStyling.LARGE && styling !== MediaStyling.DETAIL) return undefined;
  // The larger ratio is the flatter frame. A 4:3 picture has 1.33, less than 1.78, and gets a 16:9
  // frame; a 3:1 panorama keeps its 3. With blurfill the picture's own form is ignored.
  return { aspectRatio: blurfill ? ImageUtil.RATIO_16_9 : Math.max(ImageUtil.RATIO_16_9, width / height) };
}
