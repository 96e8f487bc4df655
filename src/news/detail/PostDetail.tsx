/** A whole post on its own page. Comments follow below, from the page. */
import { memo, useContext, useMemo } from "react";
import type { Post } from "../../core/api/records";
import { replacePost } from "../../core/posts/postWrites";
import { getQueryParam } from "../../navigation/urls/UrlPathUtil";
import { PostBadges } from "../../content/posts/card/PostBadges";
import { PostByline } from "../../content/posts/card/PostByline";
import { PostKicker } from "../../content/posts/card/PostKicker";
import { PostMedia } from "../../content/posts/card/PostMedia";
import { PostTeaser } from "../../content/posts/card/PostTeaser";
import { useStoredPost } from "../../content/posts/card/useStoredPost";
import { GridGallery } from "../../content/gallery/GridGallery";
import { MediaStyling } from "../../content/media/MediaStyling";
import { PostModel } from "../../content/posts/models/PostModel";
import { PageContext } from "../../navigation/page-host/PageContext";
import { useValueStore } from "../../core/adapters/adapterStore";
import { sanitizationRules } from "../../ui-kit/html/sanitize";
import { FullscreenPreviewWrapper } from "../../content/preview/FullscreenPreviewWrapper";
import { RichTextContent } from "../../content/rich-text/RichTextContent";
import { SocialActions } from "../../content/posts/social/SocialActions";
import { ContentTranslationToggle } from "../../content/translation/ContentTranslationToggle";
import { AcknowledgeButton } from "./AcknowledgeButton";
import "./detail.css";

/**
 * Renders one post in full, from its current record instead of the one passed in. The record is
 * wrapped in a model that feeds the header, the media, the content and the actions below.
 * Translation alone works on the plain record. Title and teaser depend on the type of content, and
 * the page's address decides whether media start to play by themselves.
 */
export interface PostDetailProps {
  /** The store's record of the same id comes before it. */
  data: Post;
  /** What the navigation to the classic page carried for the post. */
  options?: Record<string, unknown>;
}

/**
 * With unchanged props, a new render of the parent is skipped. Changes of the stored post, the
 * sanitization rules or the page context still come through, as the hooks below listen to them.
 */
export const PostDetail = memo(function PostDetail({ data }: PostDetailProps) {
  const record = useStoredPost(data);
  // The model is built again only for another record, so the parts below get the same object in
  // renders between.
  const post = useMemo(() => new PostModel(record), [record]);
  // A script may bring blocks that this post has waited for.
  useValueStore(sanitizationRules);
  // The search part comes from the page's context, not from the window. Only the exact value
  // counts: "autoplay=true" starts the media, "autoplay=1" does not.
  const { locationSearch } = useContext(PageContext);
  const { contentType, mediaBox } = post;
  // Updates go without title and teaser, as pictures do. Their text still shows, because the
  // content below is rendered for each type.
  const isUpdate = contentType === "updates";
  // A picture's one line of text is both its title and its content.
  const showsTitle = contentType !== "pictures" && !isUpdate;
  // The class "feed-post-detail" is more than styling: the classic post page and the comment form
  // look for the comment button inside it. The preview wrapper holds the header, media, content
  // and gallery, while translation, confirmation and social actions stay outside.
  return (
    <article className={`feed-post-detail type-${contentType}`}>
      <FullscreenPreviewWrapper>
        <header>
          <div className="news-feed-post-eyebrow">
            <PostBadges post={post} />
            <PostKicker post={post} />
          </div>
          {showsTitle && post.title && (
            <h2 className="news-detail-post-title" lang={post.language}>
              {post.title}
            </h2>
          )}
          {showsTitle && <PostTeaser post={post} isDetail />}
          <PostByline post={post} />
        </header>
        <PostMedia
          post={post}
          layout={MediaStyling.DETAIL}
          autoPlay={getQueryParam("autoplay", locationSearch) === "true"}
          isUrgent
        />
        <RichTextContent
          lang={post.language}
          content={post.content}
          contentType={contentType}
          classes={["news-detail-post-content"]}
        />
        {mediaBox && <GridGallery data={mediaBox} full />}
      </FullscreenPreviewWrapper>
      <ContentTranslationToggle data={record} onRefresh={replacePost} />
      <AcknowledgeButton post={post} />
      <SocialActions post={post} isDetail />
    </article>
  );
});
