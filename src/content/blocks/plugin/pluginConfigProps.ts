/*
 * Describes the data that passes between the plugin dialog and its loaders. The form's values hold
 * the chosen options whole, label included, not bare ids. The props add the plugins to choose from
 * and a function that fetches the installations of the chosen one page by page.
 */
import type { OptionPage } from "../../../ui-kit/form-kit/fields/usePagedOptions";
import type { SelectOption } from "../../../ui-kit/form-kit/selects/options";
import type { WidgetConfigValues } from "../../../ui-kit/form-kit/WidgetConfigSchema";
import type { CommonConfigProps } from "../../config/commonConfig";

export interface PluginTypeOption extends SelectOption<string> {
  /** What one installation of the plugin is called. */
  singularLabel: string;
}

export interface PluginConfigValues extends WidgetConfigValues {
  pluginType?: PluginTypeOption;
  installationId?: SelectOption<string>;
  /** In px. An emptied field holds the empty text. */
  height?: number | "";
  heightMobile?: number | "";
  /**
   * The block's attributes say the opposite, disable-interaction and disable-scrolling, so values
   * are negated between form and block.
   */
  enableInteraction: boolean;
  enableScrolling: boolean;
}

export interface PluginWidgetConfigProps extends CommonConfigProps<PluginConfigValues> {
  pluginTypes: PluginTypeOption[];
  loadInstallationOptions: (
    pluginId: string,
    searchText: string,
    loadedOptions: readonly SelectOption<string>[],
    page?: { offset?: number },
  ) => Promise<OptionPage<SelectOption<string>>>;
}
