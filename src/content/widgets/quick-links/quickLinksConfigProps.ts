/*
 * Types what the forms for link lists and link tiles edit and receive. The values for tiles extend
 * those for lists, so code that handles the links of a list also takes tiles.
 */
import type { WidgetConfigValues } from "../../../ui-kit/form-kit/WidgetConfigSchema";
import type { BrandingColorsProps } from "../../config/brandingColors";
import type { CommonConfigProps } from "../../config/commonConfig";
import type { QuickLinkItem } from "./quickLinkItems";

export interface LinkListConfigValues extends WidgetConfigValues {
  links: QuickLinkItem[];
}

export type LinkListWidgetConfigProps = CommonConfigProps<LinkListConfigValues>;

/**
 * QuickLinks fills a missing colour with an empty string, and reads an empty one as no colour.
 */
export interface LinkTilesConfigValues extends LinkListConfigValues {
  bgColor?: string;
  textColor?: string;
}

export type LinkTilesWidgetConfigProps = CommonConfigProps<LinkTilesConfigValues> & BrandingColorsProps;
