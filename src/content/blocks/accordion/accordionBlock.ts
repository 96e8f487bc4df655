/** Panels that open and close. Editors write their titles and contents in place. */
import { widgetBlock } from "../base/definitions";

export const ACCORDION_BLOCK_TAG = "accordion-block";

export const accordionBlock = widgetBlock({
  name: ACCORDION_BLOCK_TAG,
  attributes: ["auto-collapse", "expand-first-by-default"],
  hasNestedEditables: true,
  load: () => import("./accordionDrawing"),
});
