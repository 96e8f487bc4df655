/*
 * Turns the attributes of a plugin block into typed settings and works out the height to draw. The
 * drawing reads the settings first and then passes them to shownHeight for its placeholder.
 */
import { App } from "../../../core/config/App";
import { BlockUtil } from "../base/BlockUtil";

/** In px. */
export const PLUGIN_BLOCK_DEFAULT_HEIGHT = 400;

const PLUGIN_BLOCK_ATTRIBUTES = [
  { name: "installationId", attr: "installation-id", type: "string" },
  { name: "height", attr: "height", type: "number", defaultValue: PLUGIN_BLOCK_DEFAULT_HEIGHT },
  { name: "heightMobile", attr: "height-mobile", type: "number" },
  { name: "disableInteraction", attr: "disable-interaction", type: "boolean", defaultValue: false },
  { name: "disableScrolling", attr: "disable-scrolling", type: "boolean", defaultValue: false },
] as const;

export const readPlugin = (block: Element) => BlockUtil.parseAttributes(block, PLUGIN_BLOCK_ATTRIBUTES);

type PluginSettings = ReturnType<typeof readPlugin>;

/**
 * A missing mobile height falls back to the general one: 300 alone gives "300px" everywhere. A
 * height of 0 falls back to the default, so a mobile height of 0 gives "400px" on phones.
 */
export const shownHeight = ({ height, heightMobile = height }: PluginSettings): string =>
  `${(App.isMobile ? heightMobile : height) || PLUGIN_BLOCK_DEFAULT_HEIGHT}px`;
