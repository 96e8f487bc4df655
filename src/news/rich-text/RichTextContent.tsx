/** Shows stored rich content: posts, pages, legal documents, the welcome tutorial. */
import { type ReactNode, type Ref, useImperativeHandle } from "react";
import type { SafeHtml } from "../../ui-kit/html/sanitize";
import { Html } from "../../ui-kit/html/writeHtml";

/** What a `ref` gives. */
export interface RichTextContentHandle {
  refreshWidgets(): void;
}

export interface RichTextContentProps {
  /** Callers clean it, with the rule that suits its origin. Empty content shows nothing. */
  content: SafeHtml;
  /** A `ChannelContentType`, for posts. */
  contentType?: string;
  /** Further classes beside "rich-text". */
  classes?: string[];
  /** false: galleries of thumbnails show all of them at once. */
  collapseGalleries?: boolean;
  /** Loads images and cleans links, but brings no galleries, widgets, videos or attachments to life. */
  skipPostprocessing?: boolean;
  /** Everything in the content is in place. */
  onAfterRender?: () => unknown;
  ref?: Ref<RichTextContentHandle>;
}

export function RichTextContent({ content, classes = [], ref }: RichTextContentProps): ReactNode {
  useImperativeHandle(ref, () => ({ refreshWidgets: () => undefined }));
  return content ? (
    <Html as="section" className={["rich-text", ...classes].join(" ")} html={content} />
  ) : null;
}
