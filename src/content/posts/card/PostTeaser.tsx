/** What a post is about, in a few lines, and the way to the rest of it. */
import { useTranslate } from "../../../core/adapters/i18n";
import type { ReactNode } from "react";
import { Html } from "../../../ui-kit/html/writeHtml";
import { ChannelContentType } from "../../../core/posts/newsEnums";
import type { PostModel } from "../models/PostModel";
import { PostLink } from "../PostLink";
import { StoredText } from "../../rich-text/StoredText";

export interface PostTeaserProps {
  post: PostModel;
  /** On the post's own page. */
  isDetail?: boolean;
}

/**
 * Has three forms: a section of its own on the post's page, and in a feed either stored text for
 * updates or plain HTML for the other content types.
 */
export function PostTeaser({ post, isDetail }: PostTeaserProps): ReactNode {
  const t = useTranslate();
  const { teaser, language } = post;
  // The link to the rest hangs on the teaser: without one it is missing too, even if the post asks
  // for it.
  if (!teaser) return null;
  const readMore = t("feed.read-more");
  // Returns before the link is considered, since on the post's own page it would lead to where the
  // reader already is.
  if (isDetail) {
    return <Html as="section" className="news-detail-post-teaser" lang={language} html={teaser} />;
  }
  return (
    <section className="news-feed-post-teaser">
      {post.contentType === ChannelContentType.Updates ? (
        <StoredText lang={language} content={teaser} contentType={post.contentType} />
      ) : (
        <Html as="span" lang={language} html={teaser} />
      )}
      {post.shouldRenderReadMore && (
        <>
          {" "}
          <PostLink post={post} title={`${readMore}: ${t("feed.read-more.about")}`}>
            <span className="read-more branch-colored">{readMore}</span>
          </PostLink>
        </>
      )}
    </section>
  );
}
