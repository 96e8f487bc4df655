/** The picture of a portfolio's panel: taken in, shown, cut and taken away. */
import type { ReactNode } from "react";
import type { PictureFormProps } from "../../content/config/pictureForm";
import type { PortfolioPanel } from "../../content/widgets/portfolio/portfolioPanels";
import { useTranslate } from "../../core/adapters/i18n";
import { useConfigText } from "../../ui-kit/form-kit/ConfigI18nProvider";
import { DropZone } from "../../ui-kit/form-kit/drop-zone/DropZone";
import { ZoomInIcon } from "../../ui-kit/form-kit/icons/UiCommonsIcons";
import { ErrorText } from "../../ui-kit/form-kit/KitStyles";
import { useConfigField } from "../../ui-kit/form-kit/useConfigField";
import { PictureButtons } from "../picture/PictureButtons";
import { PictureOnItsWay } from "../picture/PictureOnItsWay";
import { usePictureUpload } from "../picture/usePictureUpload";
import "./portfolio-form.css";

const aspectRatio = 16 / 9;

/**
 * `name` is the path of a whole panel, such as `panels.0`, not of its picture. The panel is drawn
 * in one of three states: a running upload, an empty drop zone, or the picture with its buttons.
 */
export function PanelPicture({ name, ...form }: PictureFormProps & { name: string }): ReactNode {
  const { uploadFile, urlTransform, renderCropModal, LoadingComponent } = form;
  const text = useConfigText();
  const t = useTranslate();
  const { value: panel, setValue } = useConfigField<PortfolioPanel>(name);
  // `setValue` replaces the panel, so the spread is what keeps its id, title and address. The
  // upload hook calls the callback of the latest render, so a title typed while the picture is
  // uploading is kept as well.
  const change = (picture: Partial<PortfolioPanel>) => setValue({ ...panel, ...picture });
  const { take, problem, isUploading, giveUp } = usePictureUpload({
    uploadFile,
    aspectRatio,
    // Address and crop are written in one step, as a crop fits just the picture it was measured
    // on.
    onUploaded: (imageUrl, cropInfo) => change({ imageUrl, cropInfo }),
  });
  const { imageUrl, cropInfo } = panel ?? {};
  // Asked before the address, because the panel has none yet while its first picture is on the
  // way. Giving up leads back to the drop zone.
  if (isUploading) {
    return (
      <div className="portfolio-form-picture">
        <PictureOnItsWay height={101} LoadingComponent={LoadingComponent} onGiveUp={giveUp} />
      </div>
    );
  }
  if (!imageUrl) {
    return (
      <div className="portfolio-form-picture">
        <DropZone accept="image/*" onFiles={take}>
          <ZoomInIcon width={24} height={24} color="currentColor" />
          {text("Add image")}
        </DropZone>
        {problem === "failed" && (
          <ErrorText role="alert">{t("widgets.config.file-item.upload-error")}</ErrorText>
        )}
      </div>
    );
  }
  // The image shows the cut version if there is a crop and a transform that returns an address,
  // and the whole picture otherwise. The buttons get the uncut address, so that a new crop can
  // again use all of the picture.
  return (
    <div className="portfolio-form-picture">
      <img src={(cropInfo && urlTransform?.(cropInfo, imageUrl)) ?? imageUrl} alt="" />
      <PictureButtons
        fileUrl={imageUrl}
        cropInfo={cropInfo ?? undefined}
        {...{ aspectRatio, renderCropModal }}
        onCrop={(area) => change({ cropInfo: area })}
        onRemove={() => change({ imageUrl: undefined, cropInfo: undefined })}
      />
    </div>
  );
}
