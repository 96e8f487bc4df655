import type { WidgetConfigValues } from "../../../ui-kit/form-kit/WidgetConfigSchema";
import type { CommonConfigProps } from "../../config/commonConfig";
import type { QuickLinkItem } from "./quickLinkItems";

export interface LinkListConfigValues extends WidgetConfigValues {
  links: QuickLinkItem[];
}

export type LinkListWidgetConfigProps = CommonConfigProps<LinkListConfigValues>;

export interface LinkTilesConfigValues extends LinkListConfigValues {
  bgColor?: string;
  textColor?: string;
}

export interface LinkTilesWidgetConfigProps extends CommonConfigProps<LinkTilesConfigValues> {
  defaultBgColor?: string;
  defaultBgColorPlaceholder: string;
  defaultBgColorText: string;
  defaultTextColor?: string;
  defaultTextColorPlaceholder: string;
  defaultTextColorText: string;
}
