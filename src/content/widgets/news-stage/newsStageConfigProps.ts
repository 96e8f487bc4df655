/*
 * Describes what the settings form of a news stage works with. The values join the shared widget
 * settings and the choice of news source with the stage's own switches. The props add the loaders
 * for that source and optional flags for the stage's abilities.
 */
import type { WidgetConfigValues } from "../../../ui-kit/form-kit/WidgetConfigSchema";
import type { CommonConfigProps } from "../../config/commonConfig";
import type { NewsSourceLoaders, NewsSourceValues } from "../../config/newsSource";

export interface NewsStageConfigValues extends WidgetConfigValues, NewsSourceValues {
  postCount: number;
  layout: "gradient" | "overlay";
  effect: "slide" | "fade" | "coverflow";
  showDots: boolean;
  showChannelNames: boolean;
  showArrows: boolean;
  showKicker: boolean;
  showTeaser: boolean;
  showSocialActions: boolean;
  autoplay: boolean;
}

/** What the stage that will show the posts can do. */
export interface NewsStageOptions {
  supportsNewsSlider?: boolean;
  supportsKickerField?: boolean;
}

export interface NewsStageWidgetConfigProps
  extends CommonConfigProps<NewsStageConfigValues>, NewsSourceLoaders {
  options?: NewsStageOptions;
}
