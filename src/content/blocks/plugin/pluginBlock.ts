/** One installation of a plugin: its page in a frame, or the element that it brings. */
import { widgetBlock } from "../base/definitions";

export const PLUGIN_BLOCK_TAG = "plugin-block";

export const pluginBlock = widgetBlock({
  name: PLUGIN_BLOCK_TAG,
  attributes: ["installation-id", "height", "height-mobile", "disable-interaction", "disable-scrolling"],
  load: () => import("./pluginDrawing"),
});
