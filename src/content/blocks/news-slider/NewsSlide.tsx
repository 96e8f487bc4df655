/** A post as one slide: its picture, and in front of it what it is about. */
import { type ReactNode, useMemo } from "react";
import type { Post } from "../../../core/api/records";
import { ChannelContentType } from "../../../core/posts/newsEnums";
import { handleContentLinkClick } from "../../../navigation/links/handleContentLinkClick";
import { MediaStyling } from "../../media/MediaStyling";
import { PostMedia } from "../../posts/card/PostMedia";
import { PostTeaser } from "../../posts/card/PostTeaser";
import { PostTitle } from "../../posts/card/PostTitle";
import { useStoredPost } from "../../posts/card/useStoredPost";
import { PostTeaserModel } from "../../posts/models/PostTeaserModel";
import { SocialActions } from "../../posts/social/SocialActions";
import "../../posts/card/card.css";
import type { NewsSliderSettings } from "./newsSliderAttributes";

/**
 * The settings only switch parts on; whether a part appears also depends on what the post has.
 */
interface NewsSlideProps {
  post: Post;
  settings: NewsSliderSettings;
}

export function NewsSlide({ post: given, settings }: NewsSlideProps): ReactNode {
  // The post handed in is only the start: what is drawn comes from the record that useStoredPost
  // returns for it.
  const record = useStoredPost(given);
  // The model is built again only when the record is another object, so a change made within the
  // same record would not show.
  const post = useMemo(() => new PostTeaserModel(record), [record]);
  // This and the next line hold a text or a falsy value, not strictly a boolean, and serve only as
  // conditions. An empty title or kicker counts as absent.
  const showsChannel = settings.showChannelNames && post.channelTitle;
  const showsKicker = settings.showKicker && post.kicker;
  // The sentence below a picture is its title, too.
  const showsTeaser = settings.showTeaser && post.contentType !== ChannelContentType.Pictures;
  // The origin line is left out when both of its parts are missing, and the dash stands only
  // between two: channel "News" with kicker "Sport" gives "News - Sport", the kicker alone just
  // "Sport".
  return (
    <article>
      <PostMedia post={post} layout={MediaStyling.LARGE} renderDummyIfEmpty />
      <div className="news-slider-text">
        {(showsChannel || showsKicker) && (
          <p className="news-slider-origin">
            {showsChannel && (
              <a
                className="feed-post-channel-link internal-link"
                href={post.channelLink}
                onClick={handleContentLinkClick}
              >
                {post.channelTitle}
              </a>
            )}
            {showsChannel && showsKicker && " - "}
            {showsKicker && <span className="news-feed-post-kicker">{post.kicker}</span>}
          </p>
        )}
        <PostTitle post={post} />
        {showsTeaser && <PostTeaser post={post} />}
        {settings.showSocialActions && <SocialActions post={post} showLabel={false} />}
      </div>
    </article>
  );
}
