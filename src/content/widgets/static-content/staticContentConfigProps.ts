import type { CommonConfigProps } from "../../config/commonConfig";
import type { WidgetConfigValues } from "../../../ui-kit/form-kit/WidgetConfigSchema";

export interface StaticContentConfigValues extends WidgetConfigValues {
  /** Shown while the widget is on a card. */
  color?: string;
}

export interface StaticContentWidgetConfigProps extends CommonConfigProps<StaticContentConfigValues> {
  presetColors?: string[];
}
