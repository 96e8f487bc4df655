/** A call to action: a link, an e-mail address or a phone number behind a coloured label. */
import { widgetBlock } from "../base/definitions";

export const BUTTON_BLOCK_TAG = "button-block";

export const buttonBlock = widgetBlock({
  name: BUTTON_BLOCK_TAG,
  attributes: ["link", "background-color", "text-color"],
  allowAlign: true,
  load: () => import("./buttonDrawing"),
});
