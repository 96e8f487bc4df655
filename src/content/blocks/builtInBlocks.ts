/**
 * The directory of the app's own content blocks, one line each. It is part of every start: a block's folder offers a
 * small `BlockDefinition`, and everything else only when the block is drawn.
 */
import type { BlockDefinition } from "./base/BlockDefinition";
import { accordionBlock } from "./accordion/accordionBlock";
import { animationBlock } from "./animation/animationBlock";
import { buttonBlock } from "./button/buttonBlock";
import { embeddedBlock } from "./embedded/embeddedBlock";
import { fileListBlock } from "./file-list/fileListBlock";
import { groupSubscriptionBlock } from "./group-subscription/groupSubscriptionBlock";
import { hashtagBlock } from "./hashtag/hashtagBlock";
import { infoboxBlock } from "./infobox/infoboxBlock";
import { mentionBlock } from "./mention/mentionBlock";
import { newsSliderBlock } from "./news-slider/newsSliderBlock";
import { pluginBlock } from "./plugin/pluginBlock";
import { userProfileBlock } from "./user-profile/userProfileBlock";

/** In this order the editor lists them. */
export const builtInBlocks: BlockDefinition[] = [
  newsSliderBlock,
  mentionBlock,
  animationBlock,
  accordionBlock,
  buttonBlock,
  fileListBlock,
  groupSubscriptionBlock,
  hashtagBlock,
  userProfileBlock,
  embeddedBlock,
  infoboxBlock,
  pluginBlock,
];
