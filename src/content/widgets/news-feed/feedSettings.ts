/** What a news feed's placeholder says, of this design and of the one before. */
import { type SafeHtml, sanitize } from "../../../ui-kit/html/sanitize";
import { readNewsSource } from "../../config/newsSourceConfig";
import type { FeedOptions } from "../../posts/feed/FeedOptionsContext";
import type { FeedRequest } from "../../posts/feed/loadFeed";
import type { WidgetConfig } from "../manager/LegacyWidget";

/**
 * The request for loadFeed together with what only the display needs, so one object serves both.
 */
export interface FeedSettings extends FeedRequest {
  showChannelNames: boolean;
  endlessScrolling: boolean;
  /** As it is stored. */
  primaryMediaLayout?: string;
  /** The text of the link to the whole source, if there is one. */
  showAllLink?: SafeHtml;
  /**
   * May be empty but not undefined, hence the fallbacks with || where it is used.
   */
  blankslate: SafeHtml;
  errorString: SafeHtml;
}

/**
 * Also stands in for limits of 0, -3 or abc, since count turns all of them into 0.
 */
const standardLimit = 5;

const olderLayouts: Record<string, string> = { first: "big-first", all: "big", none: "small" };

/** What is stored may be anything. */
const count = (text: unknown) => Math.max(Number.parseInt(String(text), 10) || 0, 0);
/**
 * The boolean true does not count, only the text.
 */
const isOn = (text: unknown) => text === "true";
const markup = (text?: unknown) => sanitize(typeof text === "string" ? text : "", "flat");

export function readFeedSettings(config: WidgetConfig): FeedSettings {
  // Asked only if no present layout is stored. "all" gives big, an unknown word small, and no
  // value at all leaves the layout undefined.
  const highlighting = config["post-highlighting"];
  // The older text counts only while its switch is on, and a present link text goes before it.
  const olderLink = isOn(config["show-read-more"]) ? config["read-more-string"] : undefined;
  return {
    ...readNewsSource(config),
    feedType: config["feed-type"] === "dashboard" ? "dashboard" : "posts",
    limit: count(config.limit) || standardLimit,
    offset: count(config.offset),
    showChannelNames: isOn(config["show-channel-names"]),
    endlessScrolling: isOn(config["endless-scrolling"]),
    primaryMediaLayout:
      config["primary-media-layout"]?.trim() ||
      (highlighting ? (olderLayouts[highlighting] ?? "small") : undefined),
    showAllLink: markup(config["show-all-link"]) || markup(olderLink) || undefined,
    blankslate: markup(config.blankslate),
    errorString: markup(config["error-string"]),
  };
}

const layouts = ["big", "big-first", "small", "hidden", "minimal"] as const;

/**
 * An unknown layout is shown as big-first, but the settings keep the stored word so that the
 * dialog can write it back.
 */
export const toFeedOptions = (settings: FeedSettings): FeedOptions => ({
  primaryMediaLayout: layouts.find((layout) => layout === settings.primaryMediaLayout) ?? "big-first",
  perPostChannelLinks: settings.showChannelNames,
  channelHeadlines: settings.feedType === "dashboard",
  showArchiveLink: settings.feedType === "dashboard",
});
