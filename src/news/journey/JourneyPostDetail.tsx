/** What a journey's message says, and when it came. */
import { type ReactNode, useState } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import type { JourneyPost } from "../../core/api/records";
import { FullscreenPreviewWrapper } from "../../content/preview/FullscreenPreviewWrapper";
import { RichTextContent } from "../../content/rich-text/RichTextContent";
import { formatDate } from "../../ui-kit/date/formatDate";
import { sanitize, sanitizeStored } from "../../ui-kit/html/sanitize";
import { Html } from "../../ui-kit/html/writeHtml";
import { DetailStyledMeta } from "../post/DetailStyledMeta";
import { StyledPost } from "../post/StyledPost";
import { StyledPostHeadline } from "../post/StyledPostHeadline";
import "./journey-post.css";

/**
 * Sanitizes the title and the content, each in its own way, before they are drawn as HTML, and
 * puts the time of receipt in the footer. A preview shows the time at which it was opened instead,
 * because the visible date then comes from the component's state and not from the post.
 */
export interface JourneyPostDetailProps {
  post: JourneyPost;
  isPreview: boolean;
}

export function JourneyPostDetail({ post, isPreview }: JourneyPostDetailProps): ReactNode {
  const t = useTranslate();
  // Sanitized before the check below, so a title of which nothing remains leaves out the whole
  // header instead of drawing an empty headline.
  const title = sanitize(post.title, "flat");
  // Kept in state so that the time stays that of the first render; a date made in the render
  // itself would move on with each new one.
  const [now] = useState(() => new Date());
  return (
    <FullscreenPreviewWrapper>
      <StyledPost className="journey-post-detail" tabIndex={0}>
        {title && (
          <header>
            <StyledPostHeadline className="journey-post-headline">
              <Html as="span" html={title} />
            </StyledPostHeadline>
          </header>
        )}
        <RichTextContent content={sanitizeStored(post.content)} />
        <footer>
          <DetailStyledMeta className="journey-post-meta">
            <p>
              {t("journeys.post.meta.received")}
              <time dateTime={post.receivedAt}>
                {formatDate(isPreview ? now : post.receivedAt, { dateTimeSeparator: t("post.meta.date.at") })}
              </time>
            </p>
          </DetailStyledMeta>
        </footer>
      </StyledPost>
    </FullscreenPreviewWrapper>
  );
}
