/** Sets up a plugin block. */
import { type ReactNode, useState } from "react";
import { ConfigForm } from "../../config/ConfigForm";
import { type BlockConfigProps, BlockConfigForm } from "../base/BlockConfigForm";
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

export function PluginBlockConfigDialog(props: BlockConfigProps): ReactNode {
  const [pluginTypes, setPluginTypes] = useState<PluginTypeOption[]>([]);
  // Serves existing blocks and new ones alike, as `read` and `readNew`. The types are loaded first
  // because the choice of an installation is read with their help. They are passed on directly, as
  // the state would still hold the old list in this call.
  const read = async (block?: WidgetBlock) => {
    const types = await loadPluginTypeOptions();
    setPluginTypes(types);
    return block ? readValues(block, types) : newPlugin;
  };
  return (
    <BlockConfigForm<PluginConfigValues>
      {...props}
      tag={PLUGIN_BLOCK_TAG}
      messages={pluginConfigMessages}
      read={read}
      readNew={read}
      write={writePlugin}
    >
      {(form) => (
        <ConfigForm form="PluginWidgetConfig" {...form} {...{ pluginTypes, loadInstallationOptions }} />
      )}
    </BlockConfigForm>
  );
}

/**
 * Where a new block starts: everything allowed, and the same height on all devices.
 */
const newPlugin: Partial<PluginConfigValues> = {
  height: PLUGIN_BLOCK_DEFAULT_HEIGHT,
  heightMobile: PLUGIN_BLOCK_DEFAULT_HEIGHT,
  enableInteraction: true,
  enableScrolling: true,
};

/**
 * The form asks what is enabled, the block stores what is disabled, so both flags are turned
 * round. Scrolling counts as enabled only if interaction is, too. A block with height 300 and no
 * mobile height shows 300 for both.
 */
async function readValues(
  block: WidgetBlock,
  pluginTypes: PluginTypeOption[],
): Promise<Partial<PluginConfigValues>> {
  const {
    installationId,
    height,
    heightMobile = height,
    disableInteraction,
    disableScrolling,
  } = readPlugin(block);
  return {
    ...(await readInstallationChoice(pluginTypes, installationId)),
    height,
    heightMobile,
    enableInteraction: !disableInteraction,
    enableScrolling: !disableInteraction && !disableScrolling,
  };
}

function writePlugin(block: WidgetBlock, values: PluginConfigValues): void {
  const { installationId, height, heightMobile, enableInteraction, enableScrolling } = values;
  // An empty height or 0 becomes the default. The mobile height, if empty, follows this result:
  // 400 and nothing are written as "400" twice.
  const heightText = String(height || PLUGIN_BLOCK_DEFAULT_HEIGHT);
  BlockUtil.updateAttribute(block, "installation-id", installationId?.value);
  BlockUtil.updateAttribute(block, "height", heightText);
  BlockUtil.updateAttribute(block, "height-mobile", heightMobile ? String(heightMobile) : heightText);
  BlockUtil.updateAttribute(block, "disable-interaction", String(!enableInteraction));
  BlockUtil.updateAttribute(block, "disable-scrolling", String(!enableScrolling));
}
