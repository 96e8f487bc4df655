/** Attaches one picture to a comment, shows it, and takes it away again. */
import { useTranslate } from "../../../core/adapters/i18n";
import type { ReactNode } from "react";
import { getRuntimeAdapter } from "../../../core/adapters/runtime";
import type { Images } from "../../../core/api/records";
import { Icon } from "../../../ui-kit/icons/Icon";
import { ImageUtil } from "../../../ui-kit/images/ImageUtil";
import { LoaderSpinner } from "../../../ui-kit/spinner/LoaderSpinner";
import type { CommentImageUpload } from "./useCommentImage";

export interface CommentImagePickerProps {
  image?: Images;
  /**
   * Brings the running state, a preview of the chosen file and the function that uploads it. The
   * form owns it, since its submit has to wait for the upload.
   */
  upload: CommentImageUpload;
  /** A comment that is on its way is not changed any more. */
  isDisabled: boolean;
  /**
   * Only reports the press; the form takes the picture out of its draft, and the new image prop
   * clears the display.
   */
  onRemove: () => unknown;
}

/**
 * Holds no state: image comes from the draft, progress from upload. While a file uploads, a
 * spinner takes the place of the remove button, even if there is no picture to show yet.
 */
export function CommentImagePicker({
  image,
  upload,
  isDisabled,
  onRemove,
}: CommentImagePickerProps): ReactNode {
  const t = useTranslate();
  const { isUploading, preview } = upload;
  // The preview of the upload wins over the attached picture, so a replacement is seen before the
  // draft has it.
  const url = preview ?? previewOf(image);
  const label = t("rendering.comments.compose.upload");
  const removeLabel = t("rendering.comments.compose.upload.remove");
  // Files picked here and files dropped on the form end in the same upload function; the second
  // argument tells the two ways apart.
  const pick = () =>
    getRuntimeAdapter().requestFile({ type: "image" }, (file) => upload.upload(file, "click"));
  return (
    <>
      {(url || isUploading) && (
        <div className="image-upload-preview" aria-busy={isUploading}>
          {url && <img src={url} alt={t("media.image")} />}
          {isUploading ? (
            <LoaderSpinner />
          ) : (
            <button
              type="button"
              className="remove-action"
              title={removeLabel}
              aria-label={removeLabel}
              disabled={isDisabled}
              onClick={onRemove}
            >
              <Icon name="cancel" />
            </button>
          )}
        </div>
      )}
      <button
        type="button"
        className="image-upload-input"
        title={label}
        aria-label={label}
        disabled={isDisabled}
        onClick={pick}
      >
        <Icon name="picture" />
      </button>
    </>
  );
}

/**
 * The first size that exists decides, in the order compact, original_scaled, original: with the
 * last two present, original_scaled is used. Without an image or url the result is falsy, and no
 * picture is drawn.
 */
function previewOf(image?: Images): string | undefined {
  const url = (image?.compact ?? image?.original_scaled ?? image?.original)?.url;
  return url && ImageUtil.resizeImage(url, { cMode: "limit", width: 240, height: 240, adjustToRetina: true });
}
