/** What readers and editors see of a plugin within a text. */
import { lazyPart } from "../../../ui-kit/lazy/lazyPart";
import type { WidgetBlockDrawing } from "../base/BlockKind";
import { PluginBlockContent } from "./PluginBlockContent";
import { readPlugin } from "./readPlugin";

/**
 * The dialog has its own dynamic import, so showing a plugin does not load the code that sets one
 * up.
 */
const PluginBlockConfigDialog = lazyPart(
  async () => (await import("./PluginBlockConfigDialog")).PluginBlockConfigDialog,
);

export const drawing: WidgetBlockDrawing = {
  renderContent: (block) => <PluginBlockContent {...readPlugin(block)} />,
  // `isEditor` makes a framed plugin static and replaces a web component by a note.
  renderContentInEditor: (block) => <PluginBlockContent {...readPlugin(block)} isEditor />,
  renderConfig: (block, close) => (
    <PluginBlockConfigDialog block={block} editor={block.editor} closeModal={close} />
  ),
};
