/** The newest posts of a channel under its name, and the way to the older ones. */
import { useTranslate } from "../../../core/adapters/i18n";
import { type ReactNode, useContext, useId, useMemo } from "react";
import type { Channel } from "../../../core/api/records";
import { i18n } from "../../../core/i18n/i18n";
import { NewsChannel } from "../models/NewsChannel";
import { Html } from "../../../ui-kit/html/writeHtml";
import type { FeedItemProps } from "./FeedItem";
import { FeedOptionsContext } from "./FeedOptionsContext";
import { handleContentLinkClick } from "../../../navigation/links/handleContentLinkClick";
import { PostItem } from "./PostItem";

export interface ChannelGroupProps extends Pick<FeedItemProps, "isFirst" | "isLast" | "isBeginning"> {
  channel: Channel;
}

/**
 * While isBeginning holds, only the first post is built and the archive link waits. That post
 * counts as last only if the channel has no other, because the comparison uses the full number of
 * posts; so its mark stays right when the others follow. Positions count within the channel, not
 * within the feed.
 */
export function ChannelGroup(props: ChannelGroupProps): ReactNode {
  const t = useTranslate();
  const { channel: record, isFirst, isLast, isBeginning } = props;
  // The cards below get a copy of these options. It is memoized because a new object on each
  // render would make every reader of the context render again; without headlines the same object
  // is passed on.
  const options = useContext(FeedOptionsContext);
  const { channelHeadlines, showArchiveLink } = options;
  // The headline names the channel for all of them.
  const cardOptions = useMemo(
    () => (channelHeadlines ? { ...options, perPostChannelLinks: false } : options),
    [options, channelHeadlines],
  );
  // Hooks have to stay above the return for an empty channel: React needs the same calls on every
  // render, and a channel may get its first post later.
  const headlineId = useId();
  const channel = new NewsChannel(record);
  const posts = record.articles?.data ?? [];
  // An empty channel shows neither headline nor archive link.
  if (posts.length === 0) return null;
  // The label depends on the content type, with a key such as feed.archive.articles; the general
  // label is handed over as well.
  const older = i18n.get(`feed.archive.${channel.contentType}`, [], t("feed.archive"));
  return (
    // A feed may hold nothing but articles, and those may hold others.
    <div
      role="article"
      className="news-feed-channel"
      data-channel-id={channel.id}
      aria-labelledby={channelHeadlines ? headlineId : undefined}
    >
      {channelHeadlines && (
        <h2 id={headlineId} className="news-feed-channel-headline">
          <a className="internal-link" href={channel.link} onClick={handleContentLinkClick}>
            <Html as="span" html={channel.title} />
          </a>
        </h2>
      )}
      <FeedOptionsContext value={cardOptions}>
        {(isBeginning ? posts.slice(0, 1) : posts).map((post, index) => (
          <PostItem
            key={post.id}
            data={post}
            idx={index}
            isFirst={isFirst && index === 0}
            isLast={isLast && index === posts.length - 1}
            heading={channelHeadlines ? "h3" : "h2"}
          />
        ))}
      </FeedOptionsContext>
      {showArchiveLink && !isBeginning && (
        <a
          className="news-feed-archive-link internal-link"
          href={channel.link}
          onClick={handleContentLinkClick}
        >
          {older}
        </a>
      )}
    </div>
  );
}
