/*
 * Describes the attributes of a news slider and reads them into typed settings. The table is the
 * single source: the type NewsSliderSettings is derived from it, and readNewsSlider parses by it.
 */
import { type BlockAttributes, BlockUtil } from "../base/BlockUtil";

const standardLimit = 5;

/**
 * `as const` keeps the names and types literal, which the derived type needs. An attribute added
 * here belongs into the list of newsSliderBlock, too.
 */
const NEWS_SLIDER_BLOCK_ATTRIBUTES = [
  { name: "newspageId", attr: "newspage-id", type: "string" },
  { name: "channelId", attr: "channel-id", type: "string" },
  { name: "limit", attr: "limit", type: "number", defaultValue: standardLimit },
  { name: "layout", attr: "layout", type: "string" },
  { name: "effect", attr: "effect", type: "string" },
  { name: "showDots", attr: "show-dots", type: "boolean", defaultValue: true },
  { name: "showArrows", attr: "show-arrows", type: "boolean", defaultValue: true },
  { name: "showChannelNames", attr: "show-channel-names", type: "boolean", defaultValue: false },
  { name: "showKicker", attr: "show-kicker", type: "boolean", defaultValue: false },
  { name: "showTeaser", attr: "show-teaser", type: "boolean", defaultValue: false },
  { name: "showSocialActions", attr: "show-social-actions", type: "boolean", defaultValue: false },
  { name: "autoplay", attr: "autoplay", type: "boolean", defaultValue: true },
] as const;

export type NewsSliderSettings = BlockAttributes<typeof NEWS_SLIDER_BLOCK_ATTRIBUTES>;

export function readNewsSlider(block: Element): NewsSliderSettings {
  const settings = BlockUtil.parseAttributes(block, NEWS_SLIDER_BLOCK_ATTRIBUTES);
  // The default covers a missing limit only. This also catches zero, negative values and NaN: "-3"
  // gives 5, "8" stays 8.
  return { ...settings, limit: settings.limit > 0 ? settings.limit : standardLimit };
}
