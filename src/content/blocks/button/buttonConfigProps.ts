import type { BrandingColorsProps } from "../../config/brandingColors";
import type { CommonConfigProps } from "../../config/commonConfig";
import type { LinkTargetType } from "../../config/LinkTargetTypes";
import type { WidgetConfigValues } from "../../../ui-kit/form-kit/WidgetConfigSchema";

export interface ButtonConfigValues extends WidgetConfigValues {
  /** Markup. */
  label: string;
  targetType: LinkTargetType;
  /** Without "mailto:" or "tel:". */
  targetUrl: string;
  /** Without a colour the button has those of the tenant. */
  bgColor?: string;
  textColor?: string;
}

export interface ButtonWidgetConfigProps extends CommonConfigProps<ButtonConfigValues>, BrandingColorsProps {
  targetUrlPlaceholders: Record<LinkTargetType, string>;
}
