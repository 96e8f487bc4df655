/** What a folder says of its block. What draws it is loaded when the first one appears. */
import type { ReactNode } from "react";
import type { ContentBlock } from "./ContentBlockElement";
import type { WidgetBlock } from "./WidgetBlockElement";

export interface BlockDrawing<Block extends ContentBlock = ContentBlock> {
  renderContent(block: Block): ReactNode;
  renderContentInEditor(block: Block): ReactNode;
  /** For blocks that store something inside: that inner HTML, read from a block that is stored or drawn. */
  readInnerContent?(block: Element): string;
}

export interface WidgetBlockDrawing<Block extends WidgetBlock = WidgetBlock> extends BlockDrawing<Block> {
  /** The dialog in which editors set the block up. It calls `close` when it is done. */
  renderConfig(block: Block, close: () => void): ReactNode;
}

export interface BlockKind<Drawing extends BlockDrawing = BlockDrawing> {
  name: string;
  /** All that the stored form may carry. */
  attributes: string[];
  /** A change of one of these draws the block anew. Default: all that it may carry. */
  observedAttributes?: string[];
  /** Lives within running text. */
  isInline?: boolean;
  /** Parts of the drawing are edited in place. */
  hasNestedEditables?: boolean;
  /** Editors may align it. */
  allowAlign?: boolean;
  /** For widget-like blocks: whether they are on a card unless they say otherwise. */
  defaultOnCard?: boolean;
  /** For widget-like blocks: visitors without an account never see it. */
  needsAccount?: boolean;
  load(): Promise<{ drawing: Drawing }>;
  /** Once it is there. */
  drawing?: Drawing;
}

export async function loadDrawing<Drawing extends BlockDrawing>(kind: BlockKind<Drawing>): Promise<void> {
  kind.drawing ??= (await kind.load()).drawing;
}
