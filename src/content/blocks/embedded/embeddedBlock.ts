/** A page from outside within a text. */
import { widgetBlock } from "../base/definitions";

export const EMBEDDED_BLOCK_TAG = "embedded-block";

export const embeddedBlock = widgetBlock({
  name: EMBEDDED_BLOCK_TAG,
  attributes: ["url", "height", "height-mobile", "enable-interaction", "enable-scrolling"],
  load: () => import("./embeddedDrawing"),
});
