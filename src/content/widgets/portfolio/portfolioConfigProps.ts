/*
 * Types the portfolio's form. Its panels are the stored ones plus an id, which Portfolio adds on
 * opening and removes on submitting.
 */
import type { WidgetConfigValues } from "../../../ui-kit/form-kit/WidgetConfigSchema";
import type { CommonConfigProps } from "../../config/commonConfig";
import type { PictureFormProps } from "../../config/pictureForm";
import type { PortfolioPanel } from "./portfolioPanels";

export interface PortfolioConfigValues extends WidgetConfigValues {
  panels: (PortfolioPanel & { id: string })[];
}

export type PortfolioWidgetConfigProps = CommonConfigProps<PortfolioConfigValues> & PictureFormProps;
