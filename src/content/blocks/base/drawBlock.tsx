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
  // Reads the block now: its drawing is about to change.
  const content = block.isInEditor ? block.renderContentInEditor() : block.renderContent();
  const framed = isWidgetBlock(block) ? (
    <WidgetBlockFrame block={block}>{content}</WidgetBlockFrame>
  ) : (
    content
  );
  renderInto(
    block,
    <AppProviders>
      {block.isInEditor ? <EditorSurroundings block={block}>{framed}</EditorSurroundings> : framed}
    </AppProviders>,
  );
  // A drawing that fails, as that of a script from outside may, takes the frame with it.
  if (isWidgetBlock(block) && !block.hasChildNodes()) throw new Error(`${block.blockName} cannot be drawn`);
}

const isWidgetBlock = (block: ContentBlock): block is WidgetBlock => "isOnCard" in block;

interface EditorSurroundingsProps {
  block: ContentBlock;
  children: ReactNode;
}

/** The tenant's colours whatever surrounds the editor, styles in the editor's document, and the block's menu. */
function EditorSurroundings({ block, children }: EditorSurroundingsProps): ReactNode {
  const hasMenu = isWidgetBlock(block) && !App.isMobile && !BlockUtil.isLegacyWrapped(block);
  return (
    <CacheProvider value={getStylesCache(block)}>
      <ClientThemeProvider forceClientTheme>
        {children}
        {hasMenu && <BlockContextMenu block={block} />}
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
