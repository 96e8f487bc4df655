import type { WidgetConfigValues } from "../../../ui-kit/form-kit/WidgetConfigSchema";
import type { CommonConfigProps } from "../../config/commonConfig";

export interface AccordionConfigValues extends WidgetConfigValues {
  /** The form changes titles, which are markup, and the order; contents travel along. */
  panels: { id: string; title?: string; content?: string }[];
}

export type AccordionWidgetConfigProps = CommonConfigProps<AccordionConfigValues>;
