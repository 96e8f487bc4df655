/** What readers and editors see of a plugin within a text. */
import { lazyContent } from "../../../ui-kit/modal/lateContent";
import { WhenNear } from "../../../ui-kit/lazy/WhenNear";
import type { WidgetBlockDrawing } from "../base/BlockKind";
import { PluginBlockContent, PluginPlace } from "./PluginBlockContent";
import { readPlugin, shownHeight } from "./readPlugin";

/**
 * The dynamic import keeps the dialog out of what is loaded for drawing a block.
 */
const PluginBlockConfigDialog = lazyContent(
  async () => (await import("./PluginBlockConfigDialog")).PluginBlockConfigDialog,
);

export const drawing: WidgetBlockDrawing = {
  renderContent: (block) => {
    // The settings are read before the content is near, so that the placeholder already has the
    // height of the plugin and the text below it need not jump.
    const settings = readPlugin(block);
    return (
      <WhenNear waiting={<PluginPlace height={shownHeight(settings)} />}>
        <PluginBlockContent {...settings} />
      </WhenNear>
    );
  },
  // Editors get the content at once, without waiting for it to come near.
  renderContentInEditor: (block) => <PluginBlockContent {...readPlugin(block)} isEditor />,
  renderConfig: (block, close) => (
    <PluginBlockConfigDialog block={block} editor={block.editor} closeModal={close} />
  ),
};
