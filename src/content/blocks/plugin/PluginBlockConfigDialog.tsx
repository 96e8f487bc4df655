/** Sets up a plugin block. */
import { type ReactNode, useState } from "react";
import { commonConfigProps } from "../../config/commonConfig";
import { ConfigForm } from "../../config/configForms";
import {
  type BlockConfigProps,
  BlockConfigForm,
  readCommonValues,
  writeBlock,
} from "../base/BlockConfigForm";
import { BlockUtil } from "../base/BlockUtil";
import type { WidgetBlock } from "../base/WidgetBlockElement";
import { PLUGIN_BLOCK_TAG } from "./pluginBlock";
import {
  loadInstallationOptions,
  loadPluginTypeOptions,
  pluginConfigMessages,
  readInstallationChoice,
} from "./pluginConfig";
import type { PluginConfigValues, PluginTypeOption } from "./pluginConfigProps";
import { PLUGIN_BLOCK_DEFAULT_HEIGHT, readPlugin } from "./readPlugin";

export function PluginBlockConfigDialog({ block, editor, closeModal }: BlockConfigProps): ReactNode {
  const [pluginTypes, setPluginTypes] = useState<PluginTypeOption[]>([]);
  const loadInitialValues = async () => {
    const types = await loadPluginTypeOptions();
    setPluginTypes(types);
    return getPluginBlockInitialValues(block, types);
  };
  const submit = (values: PluginConfigValues, isChanged: boolean) => {
    closeModal();
    writeBlock({ block, editor, isChanged }, PLUGIN_BLOCK_TAG, values, (changed) =>
      writePlugin(changed, values),
    );
  };
  return (
    <BlockConfigForm<PluginConfigValues>
      messages={pluginConfigMessages}
      loadInitialValues={loadInitialValues}
      closeModal={closeModal}
    >
      {(initialValues) => (
        <ConfigForm
          form="PluginWidgetConfig"
          {...commonConfigProps()}
          {...{ initialValues, pluginTypes, loadInstallationOptions }}
          onSubmit={submit}
          onCancel={closeModal}
        />
      )}
    </BlockConfigForm>
  );
}

async function getPluginBlockInitialValues(
  block: WidgetBlock | undefined,
  pluginTypes: PluginTypeOption[],
): Promise<Partial<PluginConfigValues>> {
  if (!block) {
    const height = PLUGIN_BLOCK_DEFAULT_HEIGHT;
    return { height, heightMobile: height, enableInteraction: true, enableScrolling: true };
  }
  const {
    installationId,
    height,
    heightMobile = height,
    disableInteraction,
    disableScrolling,
  } = readPlugin(block);
  const [common, choice] = await Promise.all([
    readCommonValues(block),
    readInstallationChoice(pluginTypes, installationId),
  ]);
  return {
    ...common,
    ...choice,
    height,
    heightMobile,
    enableInteraction: !disableInteraction,
    enableScrolling: !disableInteraction && !disableScrolling,
  };
}

function writePlugin(block: WidgetBlock, values: PluginConfigValues): void {
  const { installationId, height, heightMobile, enableInteraction, enableScrolling } = values;
  const heightText = String(height || PLUGIN_BLOCK_DEFAULT_HEIGHT);
  BlockUtil.updateAttribute(block, "installation-id", installationId?.value);
  BlockUtil.updateAttribute(block, "height", heightText);
  BlockUtil.updateAttribute(block, "height-mobile", heightMobile ? String(heightMobile) : heightText);
  BlockUtil.updateAttribute(block, "disable-interaction", String(!enableInteraction));
  BlockUtil.updateAttribute(block, "disable-scrolling", String(!enableScrolling));
}
