import type { WidgetConfigValues } from "../../../ui-kit/form-kit/WidgetConfigSchema";
import type { CommonConfigProps } from "../../config/commonConfig";
import type { NewsSourceLoaders, NewsSourceValues } from "../../config/newsSource";

export interface CreatePostConfigValues extends WidgetConfigValues, NewsSourceValues {
  /** On phones: a line in the page, or a round button above it. */
  type: "field" | "fab" | null;
  /** Empty for the widget's own text. */
  promptText: string | null;
}

export type CreatePostWidgetConfigProps = CommonConfigProps<CreatePostConfigValues> & NewsSourceLoaders;
