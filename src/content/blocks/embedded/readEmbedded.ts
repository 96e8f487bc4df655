/*
 * Reads the settings of an embedded page from its element and picks the height to show. The
 * attribute table feeds readEmbedded, whose result shownHeight then takes.
 */
import { App } from "../../../core/config/App";
import { BlockUtil } from "../base/BlockUtil";

/** In px. */
export const EMBEDDED_BLOCK_DEFAULT_HEIGHT = 600;
export const EMBEDDED_BLOCK_DEFAULT_MOBILE_HEIGHT = 400;

const EMBEDDED_BLOCK_ATTRIBUTES = [
  { name: "url", attr: "url", type: "string" },
  { name: "height", attr: "height", type: "number", defaultValue: EMBEDDED_BLOCK_DEFAULT_HEIGHT },
  {
    name: "heightMobile",
    attr: "height-mobile",
    type: "number",
    defaultValue: EMBEDDED_BLOCK_DEFAULT_MOBILE_HEIGHT,
  },
  { name: "enableInteraction", attr: "enable-interaction", type: "boolean", defaultValue: true },
  { name: "enableScrolling", attr: "enable-scrolling", type: "boolean", defaultValue: true },
] as const;

export const readEmbedded = (block: Element) => BlockUtil.parseAttributes(block, EMBEDDED_BLOCK_ATTRIBUTES);

type EmbeddedSettings = ReturnType<typeof readEmbedded>;

/**
 * Each device has its own fallback, and 0 counts as not set: on mobile, heightMobile 0 with height
 * 900 gives 400, not 900.
 */
export const shownHeight = ({ height, heightMobile }: EmbeddedSettings): number =>
  App.isMobile
    ? heightMobile || EMBEDDED_BLOCK_DEFAULT_MOBILE_HEIGHT
    : height || EMBEDDED_BLOCK_DEFAULT_HEIGHT;
