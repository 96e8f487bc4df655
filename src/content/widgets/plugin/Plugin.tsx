/** One installation of a plugin within a page. */
import type { ReactNode } from "react";
import type { Id } from "../../../core/api/records";
import { PLUGIN_BLOCK_TAG } from "../../blocks/plugin/pluginBlock";
import {
  loadInstallationOptions,
  loadPluginTypeOptions,
  pluginConfigMessages,
  readInstallationChoice,
} from "../../blocks/plugin/pluginConfig";
import type { PluginConfigValues, PluginTypeOption } from "../../blocks/plugin/pluginConfigProps";
import { PLUGIN_BLOCK_DEFAULT_HEIGHT } from "../../blocks/plugin/readPlugin";
import type { CommonConfigProps } from "../../config/commonConfig";
import { ConfigForm } from "../../config/ConfigForm";
import { BlockBackedWidget } from "../BlockBackedWidget";
import type { WidgetConfig, WidgetValues } from "../manager/LegacyWidget";
import { registerWidget } from "../manager/registerWidget";
import { writePlaceholder } from "../placeholder";

const id = "quillmere.content.widgets.Plugin";

/**
 * Values read from a placeholder are texts, those from the form are numbers and booleans; the
 * types allow both.
 */
interface PluginValues extends WidgetValues {
  installationId?: Id;
  height?: string | number;
  heightMobile?: string | number;
  disableInteraction?: string | boolean;
  disableScrolling?: string | boolean;
}

/**
 * Takes the stored text "true" as well as the boolean. Everything else, undefined included, counts
 * as off.
 */
const isOn = (value?: string | boolean) => String(value) === "true";

/**
 * Stored values say what is disabled, the form asks what is enabled. _prepareInitialValues turns
 * them round when the dialog opens and readForm turns them back, so a new switch needs both
 * directions, as well as readValues, readBlockAttributes and getCode.
 */
export default class Plugin extends BlockBackedWidget<PluginValues, PluginConfigValues> {
  protected override readonly id = id;
  protected override readonly tag = PLUGIN_BLOCK_TAG;
  protected override readonly kind = "plugin";
  protected override readonly messages = pluginConfigMessages;
  /**
   * Filled by _prepareInitialValues and read by renderForm, so the values have to be prepared
   * before the form is rendered.
   */
  #pluginTypes: PluginTypeOption[] = [];

  protected override readBlockAttributes(config: WidgetConfig) {
    const { installationId, height, heightMobile, disableInteraction, disableScrolling } =
      this.readValues(config);
    // Both switches are written out as "true" or "false", even when the placeholder has no such
    // attribute.
    return {
      "installation-id": installationId,
      height,
      "height-mobile": heightMobile,
      "disable-interaction": String(isOn(disableInteraction)),
      "disable-scrolling": String(isOn(disableScrolling)),
    };
  }

  protected override readValues(config: WidgetConfig) {
    return {
      installationId: config["installation-id"],
      height: config.height as string | undefined,
      heightMobile: config["height-mobile"],
      disableInteraction: config["disable-interaction"],
      disableScrolling: config["disable-scrolling"],
    };
  }

  /** What nobody can use, nobody can scroll. */
  getCode(values: PluginValues): string {
    const { installationId, height, heightMobile, disableInteraction, disableScrolling } = values;
    // Disabled interaction forces disabled scrolling here. Otherwise the scrolling value is
    // written as it came, and undefined leaves the attribute out.
    return writePlaceholder(id, values, {
      "data-widget-conf-installation-id": installationId,
      "data-widget-conf-height": height,
      "data-widget-conf-height-mobile": heightMobile,
      "data-widget-conf-disable-interaction": disableInteraction,
      "data-widget-conf-disable-scrolling": isOn(disableInteraction) || disableScrolling,
    });
  }

  override async _prepareInitialValues(values?: PluginValues): Promise<Partial<PluginConfigValues>> {
    // This has to finish first: readInstallationChoice below needs the list to find the stored
    // installation.
    this.#pluginTypes = await loadPluginTypeOptions();
    const standard = PLUGIN_BLOCK_DEFAULT_HEIGHT;
    // A new widget starts with everything enabled and the standard height on both kinds of device.
    if (!values) {
      return { enableInteraction: true, enableScrolling: true, height: standard, heightMobile: standard };
    }
    const { installationId, disableInteraction, disableScrolling, ...rest } = values;
    // A height that is missing, zero or no number becomes the standard one, while "400px" is read
    // as 400.
    const height = Number.parseInt(String(values.height), 10) || standard;
    const [common, choice] = await Promise.all([
      super._prepareInitialValues(rest),
      readInstallationChoice(this.#pluginTypes, installationId),
    ]);
    // The heights come after the common values, which still carry the stored texts. With a height
    // of "400" and none for mobile, both fields show 400. Scrolling is shown as enabled only if
    // interaction is enabled too.
    return {
      ...common,
      ...choice,
      height,
      heightMobile: Number.parseInt(String(values.heightMobile), 10) || height,
      enableInteraction: !isOn(disableInteraction),
      enableScrolling: !isOn(disableInteraction) && !isOn(disableScrolling),
    };
  }

  protected override renderForm(form: CommonConfigProps<PluginConfigValues>): ReactNode {
    return (
      <ConfigForm
        form="PluginWidgetConfig"
        {...form}
        pluginTypes={this.#pluginTypes}
        loadInstallationOptions={loadInstallationOptions}
      />
    );
  }

  protected override readForm(form: PluginConfigValues): PluginValues {
    const { installationId, height, heightMobile, enableInteraction, enableScrolling } = form;
    // The form holds the whole chosen option, of which only the value is stored.
    return {
      installationId: installationId?.value,
      // An emptied field is no height.
      height: height || undefined,
      heightMobile: heightMobile || undefined,
      disableInteraction: !enableInteraction,
      disableScrolling: !enableScrolling,
    };
  }
}

registerWidget(id, Plugin);
