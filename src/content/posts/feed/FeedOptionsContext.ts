/** How a feed shows its posts, from the feed down to each card. */
import { createContext } from "react";
import type { MediaLayout } from "../../../core/posts/newsEnums";

export interface FeedOptions {
  /** Cards name the channel of their post. */
  perPostChannelLinks: boolean;
  /** Groups of posts stand under the name of their channel. */
  channelHeadlines: boolean;
  /** Groups of posts lead to the older ones of their channel. */
  showArchiveLink: boolean;
  /** Missing: each post has its own layout. "hidden" and "minimal" give small cards, without and with picture. */
  primaryMediaLayout?: MediaLayout | "hidden" | "minimal";
}

export const feedOptionsDefaults: FeedOptions = {
  perPostChannelLinks: true,
  channelHeadlines: true,
  showArchiveLink: true,
};

export const FeedOptionsContext = createContext(feedOptionsDefaults);
