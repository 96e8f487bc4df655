import type { WidgetConfigValues } from "../../../ui-kit/form-kit/WidgetConfigSchema";
import type { CommonConfigProps } from "../../config/commonConfig";
import type { PictureFormProps } from "../../config/pictureForm";
import type { CropInfo } from "../cropImage";

export interface HeroImageConfigValues extends WidgetConfigValues {
  fileUrl?: string;
  cropInfo?: CropInfo;
  /** What stays in view on narrow screens, in percent from the left edge. */
  mobileZonePercentage: number;
  overlayColor?: string;
  /** Only stored content says how much of the colour is seen. */
  overlayOpacity?: number;
}

export interface HeroImageWidgetConfigProps
  extends CommonConfigProps<HeroImageConfigValues>, PictureFormProps {
  presetColors?: string[];
}
