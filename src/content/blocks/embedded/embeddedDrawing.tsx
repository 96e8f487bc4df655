/** How a page from outside stands in a text. */
import type { ReactNode } from "react";
import { useTranslate } from "../../../core/adapters/i18n";
import { webAddress } from "../../../core/common/webAddress";
import { lazyContent } from "../../../ui-kit/modal/lateContent";
import { OutsideFrame } from "../../plugins/OutsideFrame";
import { sandboxTokens } from "../../plugins/PluginUtil";
import type { WidgetBlockDrawing } from "../base/BlockKind";
import type { WidgetBlock } from "../base/WidgetBlockElement";
import { readEmbedded, shownHeight } from "./readEmbedded";

/**
 * Imported by a function, so that drawing a block does not need the form's module; the import
 * belongs to renderConfig.
 */
const EmbeddedBlockConfigDialog = lazyContent(
  async () => (await import("./EmbeddedBlockConfigDialog")).EmbeddedBlockConfigDialog,
);

export const drawing: WidgetBlockDrawing = {
  renderContent: (block) => <EmbeddedBlockContent {...contentOf(block)} />,
  renderContentInEditor: (block) => <EmbeddedBlockContent {...contentOf(block)} isEditor />,
  renderConfig: (block, close) => (
    <EmbeddedBlockConfigDialog block={block} editor={block.editor} closeModal={close} />
  ),
};

/**
 * Joins the parsed attributes with the title, which the attribute table does not contain.
 */
const contentOf = (block: WidgetBlock) => ({ ...readEmbedded(block), title: block.widgetTitle });

interface EmbeddedBlockContentProps extends ReturnType<typeof readEmbedded> {
  title: string;
  isEditor?: boolean;
}

function EmbeddedBlockContent(props: EmbeddedBlockContentProps): ReactNode {
  const { url, title, enableInteraction, enableScrolling, isEditor } = props;
  const t = useTranslate();
  const address = webAddress(url);
  // Without a usable address readers get nothing, while editors get a hint. TinyMCE leaves
  // elements marked data-mce-bogus="all" out of the content it saves, so the hint does not become
  // part of the text.
  if (!address) return isEditor && <p data-mce-bogus="all">{t("widgets.embedded.no-address")}</p>;
  // In the editor the frame is static whatever the block's setting; elsewhere enableInteraction
  // decides. A block without a title is named by the host of its address.
  return (
    <OutsideFrame
      address={address.href}
      sandbox={sandboxTokens("embed")}
      title={title || address.hostname}
      height={shownHeight(props)}
      isStatic={isEditor || !enableInteraction}
      isScrollable={enableScrolling}
    />
  );
}
