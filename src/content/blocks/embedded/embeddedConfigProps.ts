import type { WidgetConfigValues } from "../../../ui-kit/form-kit/WidgetConfigSchema";
import type { CommonConfigProps } from "../../config/commonConfig";

export interface EmbeddedConfigValues extends WidgetConfigValues {
  url?: string;
  /** In px. An emptied field holds the empty text. */
  height?: number | "";
  heightMobile?: number | "";
  enableInteraction: boolean;
  enableScrolling: boolean;
}

export type EmbeddedBlockFormProps = CommonConfigProps<EmbeddedConfigValues>;
