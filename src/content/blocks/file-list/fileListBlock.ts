/** Files to download, stored as a plain list of links. */
import { widgetBlock } from "../base/definitions";

export const FILE_LIST_BLOCK_TAG = "file-list-block";

export const fileListBlock = widgetBlock({
  name: FILE_LIST_BLOCK_TAG,
  attributes: ["show-heading"],
  defaultOnCard: true,
  load: () => import("./fileListDrawing"),
});
