/** A celebration that plays once over the whole page, shortly after a reader has opened it. */
import { contentBlock } from "../base/definitions";

export const ANIMATION_BLOCK_TAG = "animation-block";

export const animationBlock = contentBlock({
  name: ANIMATION_BLOCK_TAG,
  attributes: ["type"],
  load: () => import("./animationDrawing"),
});
