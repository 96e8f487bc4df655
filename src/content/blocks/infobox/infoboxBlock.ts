/** A short note that stands out: something to know, to beware of, or to try. */
import { widgetBlock } from "../base/definitions";

export const INFOBOX_BLOCK_TAG = "infobox-block";

export const infoboxBlock = widgetBlock({
  name: INFOBOX_BLOCK_TAG,
  attributes: ["type"],
  defaultOnCard: true,
  load: () => import("./infoboxDrawing"),
});
