/** Somebody who is spoken of in a text. */
import { contentBlock } from "../base/definitions";

export const MENTION_BLOCK_TAG = "mention-block";

export const mentionBlock = contentBlock({
  name: MENTION_BLOCK_TAG,
  attributes: ["user-id", "label"],
  isInline: true,
  load: () => import("./mentionDrawing"),
});
