/** Tells what the company wants to be read, and whether the reader has confirmed it. */
import type { ReactNode } from "react";
import { i18n } from "../../../core/i18n/i18n";
import { Icon } from "../../../ui-kit/icons/Icon";
import type { PostModel } from "../models/PostModel";

export function PostBadges({ post }: { post: PostModel }): ReactNode {
  if (!post.hasBadges) return null;
  return (
    <div className="news-feed-post-badges">
      {post.isHighlighted && (
        <span className="badge highlighted">
          <Icon name="attention" />
          {i18n.get("post.highlighted.badge")}
        </span>
      )}
      {post.canAcknowledge && !post.isAcknowledged && (
        <span className="badge acknowledge">{i18n.get("post.acknowledge.badge")}</span>
      )}
      {post.isAcknowledged && (
        <span className="badge acknowledged">
          <Icon name="checkmark" />
          {i18n.get("post.acknowledge.badge.done")}
        </span>
      )}
    </div>
  );
}
