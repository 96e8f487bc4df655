/** What a comment says, with its picture. */
import type { ReactNode } from "react";
import { Html } from "../../ui-kit/html/writeHtml";
import { GridGallery } from "../gallery/GridGallery";
import { handleContentLinkClick } from "../../navigation/links/handleContentLinkClick";
import type { CommentModel } from "./CommentModel";
import { FullscreenPreviewWrapper } from "../preview/FullscreenPreviewWrapper";

/**
 * Clicks on links in the text bubble up to one handler on the paragraph. The picture is left out
 * when it has no address.
 */
export function CommentContent({ comment }: { comment: CommentModel }): ReactNode {
  const picture = comment.image?.original;
  // The sizes default to 0 so that the ratio can be computed: 800 by 600 gives 1.33, while two
  // missing sizes give 0 / 0, which is NaN and falls back to 16 / 9.
  const { url, width = 0, height = 0 } = picture ?? {};
  return (
    <>
      <Html as="p" className="comment-content" html={comment.content} onClick={handleContentLinkClick} />
      {url && (
        <div className="comment-image-container">
          <FullscreenPreviewWrapper>
            <GridGallery
              full
              data={[{ type: "image", filename: url, aspectRatio: width / height || 16 / 9, width, height }]}
            />
          </FullscreenPreviewWrapper>
        </div>
      )}
    </>
  );
}
