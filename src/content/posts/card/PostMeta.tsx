/** The quiet line that says when a post appeared, and in which channel. */
import { type ReactNode, useContext } from "react";
import { dateUtil } from "../../../ui-kit/date/dateUtil";
import { formatDate } from "../../../ui-kit/date/formatDate";
import type { PostModel } from "../models/PostModel";
import { FeedOptionsContext } from "../feed/FeedOptionsContext";
import { handleContentLinkClick } from "../../../navigation/links/handleContentLinkClick";

export function PostMeta({ post }: { post: PostModel }): ReactNode {
  // The nearest provider decides: a channel group with a headline switches the links off for the
  // cards below it, while the rest of the feed keeps them.
  const { perPostChannelLinks } = useContext(FeedOptionsContext);
  const { published, channelTitle, channelLink } = post;
  // Holds the title itself when there is one to show, so it serves only as a condition below.
  const showsChannel = perPostChannelLinks && channelTitle;
  // Either part can stand alone, and the dash appears only between two. With neither, the line is
  // left out instead of taking up room empty.
  if (!published && !showsChannel) return null;
  return (
    <div className="news-feed-post-meta">
      {published && (
        <time dateTime={published} title={formatDate(published, { showYear: true })}>
          {/* After two days nobody asks for the hour. */}
          {formatDate(published, { relative: true, includeTime: new Date(published) >= dateUtil.daysAgo(1) })}
        </time>
      )}
      {published && showsChannel && <span aria-hidden> - </span>}
      {showsChannel && (
        <a
          className="feed-post-channel-link internal-link"
          href={channelLink}
          onClick={handleContentLinkClick}
        >
          {channelTitle}
        </a>
      )}
    </div>
  );
}
