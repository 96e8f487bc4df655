/** What one can do with a chosen picture: cut it, or take it away. */
import { Fragment, type ReactNode, useState } from "react";
import type { PictureFormProps } from "../../content/config/pictureForm";
import { useTranslate } from "../../core/adapters/i18n";
import { CropIcon, DeleteIcon } from "../../ui-kit/form-kit/icons/UiCommonsIcons";
import { ImageCropDialog, type ImageCropDialogProps } from "./ImageCropDialog";
import "./picture-buttons.css";

export interface PictureButtonsProps
  extends Omit<ImageCropDialogProps, "onCancel" | "onSave">, Pick<PictureFormProps, "renderCropModal"> {
  onCrop: ImageCropDialogProps["onSave"];
  onRemove: () => void;
}

export function PictureButtons({
  renderCropModal,
  onCrop,
  onRemove,
  ...crop
}: PictureButtonsProps): ReactNode {
  const t = useTranslate();
  // The media server does not cut them.
  const isDrawing = /\.svg$/i.test(crop.fileUrl);
  // Each opening has a modal of its own, as people leave it in more ways than by its buttons.
  const [openings, setOpenings] = useState(0);
  const renderDialog = (close: () => void) => (
    <ImageCropDialog
      {...crop}
      onCancel={close}
      onSave={(area) => {
        onCrop(area);
        close();
      }}
    />
  );
  return (
    <div className="picture-buttons">
      {!isDrawing && (
        <button type="button" aria-label={t("picture-field.crop")} onClick={() => setOpenings(openings + 1)}>
          <CropIcon width={16} height={16} />
        </button>
      )}
      <button type="button" aria-label={t("picture-field.remove")} onClick={onRemove}>
        <DeleteIcon width={18} height={18} />
      </button>
      {openings > 0 && <Fragment key={openings}>{renderCropModal(renderDialog)}</Fragment>}
    </div>
  );
}
