/*
 * Sets up a hero image: the picture, its crop, the zone that stays visible on small displays and a
 * colour on top. A file goes from the drop zone to `usePictureUpload`, whose address and crop are
 * written into the form. `HeroPicture` reads them there and shows the running upload, the drop
 * zone or the picture with its slider. The slider and the colour field write their own values by
 * name.
 */
import type { FormikProps } from "formik";
import type { ReactNode } from "react";
import { number, string } from "yup";
import type { PictureFormProps } from "../../content/config/pictureForm";
import type {
  HeroImageConfigValues,
  HeroImageWidgetConfigProps,
} from "../../content/widgets/hero-image/heroImageConfigProps";
import { useTranslate } from "../../core/adapters/i18n";
import { WidgetConfigForm } from "../../ui-kit/form-kit/config-form/WidgetConfigForm";
import { type ConfigTranslate, ConfigText, useConfigText } from "../../ui-kit/form-kit/ConfigI18nProvider";
import { ConfigInputOption } from "../../ui-kit/form-kit/ConfigInputOption";
import { DropZone } from "../../ui-kit/form-kit/drop-zone/DropZone";
import { ColorPickerField } from "../../ui-kit/form-kit/fields/ColorPickerField";
import { FieldFrame } from "../../ui-kit/form-kit/FieldFrame";
import { ErrorText } from "../../ui-kit/form-kit/KitStyles";
import { Tooltip } from "../../ui-kit/form-kit/Tooltip";
import { useConfigField } from "../../ui-kit/form-kit/useConfigField";
import { useHint } from "../../ui-kit/form-kit/useHint";
import { BaseConfigSection, BaseSectionTitle } from "../../ui-kit/form-kit/WidgetConfigLayout";
import { cropRule } from "../picture/cropRule";
import { PictureButtons } from "../picture/PictureButtons";
import { PictureOnItsWay } from "../picture/PictureOnItsWay";
import { usePictureUpload } from "../picture/usePictureUpload";
import { MobileZoneSlider } from "./MobileZoneSlider";

/**
 * Width divided by height, as in the size hint: 910 / 303 is about 3. The upload and the picture
 * buttons get the same number, so a first crop and a later one agree in shape.
 */
const aspectRatio = 3;

/**
 * In a form without initial values the zone is filled by its default of 50, while `fileUrl` has no
 * default and fails until a picture is there.
 */
const rules = (text: ConfigTranslate) => ({
  fileUrl: string().required(text("You have to upload an image")),
  cropInfo: cropRule.label(text("Crop info")),
  mobileZonePercentage: number().required(),
  overlayColor: string(),
});

/**
 * The picture props and the preset colours are taken out, and the rest goes to the form frame. The
 * content is a function because `HeroPicture` needs the form object itself to set several values
 * in one step.
 */
export function HeroImageWidgetConfig(props: HeroImageWidgetConfigProps): ReactNode {
  const { uploadFile, urlTransform, renderCropModal, LoadingComponent, presetColors, ...inputs } = props;
  const text = useConfigText();
  const sizeHint = text("The image should be in 3:1 format with a size of at least 910 x 303 pixels.");
  return (
    <WidgetConfigForm<HeroImageConfigValues>
      {...inputs}
      heading="Hero image widget"
      block="hero-image-widget-config"
      defaults={{ mobileZonePercentage: 50 }}
      rules={rules}
    >
      {(form) => (
        <BaseConfigSection>
          <BaseSectionTitle>
            {text("Image")} <Tooltip content={sizeHint} ariaLabel={sizeHint} />
          </BaseSectionTitle>
          <HeroPicture form={form} {...{ uploadFile, urlTransform, renderCropModal, LoadingComponent }} />
          <ConfigInputOption label={text("Color overlay")}>
            <ColorPickerField name="overlayColor" presetColors={presetColors} />
          </ConfigInputOption>
        </BaseConfigSection>
      )}
    </WidgetConfigForm>
  );
}

/**
 * The order of the returns decides what is shown: a running upload first, then a missing picture,
 * then the slider.
 */
function HeroPicture(props: PictureFormProps & { form: FormikProps<HeroImageConfigValues> }): ReactNode {
  const { form, uploadFile, urlTransform, renderCropModal, LoadingComponent } = props;
  const { fileUrl, cropInfo, overlayColor, overlayOpacity } = form.values;
  const text = useConfigText();
  const hint = useHint();
  // Merges into the values of the current render: `{ cropInfo }` alone keeps the address and the
  // colour. Two calls from one render would start from the same values, and the second would undo
  // the first, so values that belong together have to go into one call.
  const change = (picture: Partial<HeroImageConfigValues>) =>
    void form.setValues({ ...form.values, ...picture });
  const { take, problem, forgetProblem, isUploading, giveUp } = usePictureUpload({
    uploadFile,
    aspectRatio,
    // Removing a picture leaves its crop in the form. Setting both here keeps that old crop from
    // being applied to the new picture.
    onUploaded: (url, crop) => change({ fileUrl: url, cropInfo: crop }),
  });
  // Has to come before the check for an address: during a first upload there is none yet, and the
  // drop zone would appear instead.
  if (isUploading)
    return <PictureOnItsWay height={125} LoadingComponent={LoadingComponent} onGiveUp={giveUp} />;
  // Also reached after a removal, which sets the address to undefined.
  if (!fileUrl) return <PictureDropZone onFiles={take} onOpen={forgetProblem} problem={problem} />;
  // The slider shows the cropped picture if there are both a crop and a `urlTransform`, else the
  // plain one. The buttons get the plain address and the crop separately.
  return (
    <ConfigInputOption
      label={text("Mobile zone")}
      twoLines
      hint={hint(
        "Move the slider to<0/>select the area of the<1/>image that needs to<2/>be visible on all devices,<3/>including small displays",
        {
          label:
            "Hint: Move the slider to select the area of the image that needs to be visible on all devices, including small displays",
          isBold: true,
        },
      )}
    >
      <MobileZoneSlider
        name="mobileZonePercentage"
        label={text("Mobile zone")}
        imageUrl={(cropInfo && urlTransform?.(cropInfo, fileUrl)) ?? fileUrl}
        overlay={{ background: overlayColor, opacity: overlayOpacity }}
      >
        <PictureButtons
          {...{ fileUrl, cropInfo, aspectRatio, renderCropModal }}
          onCrop={(area) => change({ cropInfo: area })}
          onRemove={() => change({ fileUrl: undefined })}
        />
      </MobileZoneSlider>
    </ConfigInputOption>
  );
}

interface PictureDropZoneProps {
  onFiles: (files: File[]) => void;
  onOpen: () => void;
  /**
   * Chooses the message below the drop zone; without it there is none.
   */
  problem?: "unsupported" | "failed";
}

/**
 * The handlers are passed on by spread, so their names have to match the props of `DropZone`. Two
 * kinds of error meet here: a form error on `fileUrl` marks the zone as invalid, while `problem`
 * only adds its text.
 */
function PictureDropZone({ problem, ...handlers }: PictureDropZoneProps): ReactNode {
  const t = useTranslate();
  const { frameProps } = useConfigField("fileUrl");
  return (
    <FieldFrame {...frameProps}>
      <DropZone accept="image/*" {...handlers} isInvalid={Boolean(frameProps.error)}>
        <ConfigText
          id="<0>Drop your image here </0><1>or click here to select one</1>"
          elements={[<b key="0" />, <small key="1" />]}
        />
      </DropZone>
      {problem && (
        <ErrorText role="alert">
          {problem === "failed" ? (
            t("widgets.config.file-item.upload-error")
          ) : (
            <ConfigText
              id="<0>Unsupported file, please select another file</0>"
              elements={[<span key="0" />]}
            />
          )}
        </ErrorText>
      )}
    </FieldFrame>
  );
}
