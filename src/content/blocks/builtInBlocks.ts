/**
 * The directory of the app's own content blocks, one line each. It is part of every start: a block's folder offers a
 * small `BlockDefinition`, and everything else only when the block is drawn.
 */
import type { BlockDefinition } from "./base/BlockDefinition";
import { accordionBlock } from "./accordion/accordionBlock";
import { buttonBlock } from "./button/buttonBlock";
import { fileListBlock } from "./file-list/fileListBlock";
import { hashtagBlock } from "./hashtag/hashtagBlock";
import { infoboxBlock } from "./infobox/infoboxBlock";
import { mentionBlock } from "./mention/mentionBlock";

/** In this order the editor lists them. */
export const builtInBlocks: BlockDefinition[] = [
  mentionBlock,
  accordionBlock,
  buttonBlock,
  fileListBlock,
  hashtagBlock,
  infoboxBlock,
];
