import type { WidgetConfigValues } from "../../../ui-kit/form-kit/WidgetConfigSchema";
import type { CommonConfigProps } from "../../config/commonConfig";

export interface NavigationConfigValues extends WidgetConfigValues {
  /** Whose children are shown; empty for the whole menu. */
  folderId?: string;
  highlightCurrentPage: boolean;
  showIcons: boolean;
  expandableFolders: boolean;
}

export type NavigationWidgetConfigProps = CommonConfigProps<NavigationConfigValues>;
