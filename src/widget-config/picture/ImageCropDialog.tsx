/** Moves and zooms a picture until the frame shows the wanted part of it. */
import { type ReactNode, useRef } from "react";
import type { CropInfo } from "../../content/widgets/cropImage";
import { useTranslate } from "../../core/adapters/i18n";
import { useConfigText } from "../../ui-kit/form-kit/ConfigI18nProvider";
import {
  BaseActionButton,
  BaseConfigFooter,
  BaseConfigTitle,
  BaseConfigWrapper,
} from "../../ui-kit/form-kit/WidgetConfigLayout";
import { PictureCropper } from "../../ui-kit/media/crop/PictureCropper";

/**
 * The dialog changes nothing by itself: the caller gets the area through `onSave` and has to close
 * the dialog and keep the result.
 */
export interface ImageCropDialogProps {
  fileUrl: string;
  /** Width by height. */
  aspectRatio: number;
  /** Where to start; without it, with as much as fits. */
  cropInfo?: CropInfo;
  onSave: (area: CropInfo) => void;
  onCancel: () => void;
}

/**
 * The cropper reports each new area, and the latest is kept in a ref, not in state, because
 * nothing drawn here depends on it. "OK" does nothing as long as there is no area.
 */
export function ImageCropDialog(props: ImageCropDialogProps): ReactNode {
  const { fileUrl, aspectRatio, cropInfo, onSave, onCancel } = props;
  const text = useConfigText();
  const t = useTranslate();
  // Nothing until the picture has loaded.
  const area = useRef<CropInfo>(undefined);
  // At most 400, less in a narrow window: 375 gives 263. With an aspect ratio of 2, a width of 400
  // makes the frame 200 high.
  const width = Math.min(400, window.innerWidth - 112);
  return (
    <BaseConfigWrapper>
      <BaseConfigTitle className="visually-hidden">{t("picture-field.crop")}</BaseConfigTitle>
      <PictureCropper
        src={fileUrl}
        frame={{ width, height: width / aspectRatio }}
        initialArea={cropInfo}
        zoomLimit={3}
        zoomStep={0.2}
        onChange={(next) => {
          // Replaces the area before, so `onSave` gets the last one reported; "Cancel" drops it.
          area.current = next;
        }}
      />
      <BaseConfigFooter>
        <BaseActionButton type="button" onClick={onCancel}>
          {text("Cancel")}
        </BaseActionButton>
        <BaseActionButton type="button" primary onClick={() => area.current && onSave(area.current)}>
          {text("OK")}
        </BaseActionButton>
      </BaseConfigFooter>
    </BaseConfigWrapper>
  );
}
