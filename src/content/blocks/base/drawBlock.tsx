/** Draws a block into itself: its content, within what all blocks have around it. */
import createCache, { type EmotionCache } from "@emotion/cache";
import { CacheProvider } from "@emotion/react";
import type { ReactNode } from "react";
import { renderInto } from "../../../ui-kit/dom/renderToFragment";
import { lazyPart } from "../../../ui-kit/lazy/lazyPart";
import { AppProviders } from "../../../ui-kit/page/AppProviders";
import { ClientThemeProvider } from "../../../ui-kit/theme/clientTheme";
import { BlockUtil } from "./BlockUtil";
import { App } from "../../../core/config/App";
import { writeBlockGlobalStyles } from "./blockGlobalStyles";
import type { ContentBlock } from "./ContentBlockElement";
import type { WidgetBlock } from "./WidgetBlockElement";
import { WidgetBlockFrame } from "./WidgetBlockFrame";

const BlockContextMenu = lazyPart(async () => (await import("./BlockContextMenu")).BlockContextMenu);

export function drawBlock(block: ContentBlock): void {
  writeBlockGlobalStyles(block.ownerDocument, block.blockName, block.globalStyleProps);
  const Block = block.isInEditor ? BlockInEditor : BlockInView;
  renderInto(
    block,
    <AppProviders>
      <Block block={block} />
    </AppProviders>,
  );
}

const isWidgetBlock = (block: ContentBlock): block is WidgetBlock => "isOnCard" in block;

function BlockInView({ block }: { block: ContentBlock }): ReactNode {
  const content = block.renderContent();
  return isWidgetBlock(block) ? <WidgetBlockFrame block={block}>{content}</WidgetBlockFrame> : content;
}

/** Shows the tenant's colours whatever surrounds the editor. Its styles belong to the editor's document. */
function BlockInEditor({ block }: { block: ContentBlock }): ReactNode {
  const content = block.renderContentInEditor();
  return (
    <CacheProvider value={getStylesCache(block)}>
      <ClientThemeProvider forceClientTheme>
        {isWidgetBlock(block) ? (
          <>
            <WidgetBlockFrame block={block}>{content}</WidgetBlockFrame>
            {!App.isMobile && !BlockUtil.isLegacyWrapped(block) && <BlockContextMenu block={block} />}
          </>
        ) : (
          content
        )}
      </ClientThemeProvider>
    </CacheProvider>
  );
}

function getStylesCache(block: ContentBlock): EmotionCache {
  block.stylesCache ??= createCache({
    key: block.blockName.replace(/\d/g, ""),
    container: block.ownerDocument.head,
    // The editor copies the rules as text.
    speedy: false,
  });
  return block.stylesCache;
}
